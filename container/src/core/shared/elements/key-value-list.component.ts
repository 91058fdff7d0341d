import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { KeyValueListItem } from '../contract';

/** One name with its values. A list may hold nothing but its rows, so the row is no element of its own. */
@Component({
  selector: '[tmq-key-value-list-item]',
  template: `
    @if (listItem(); as item) {
      <dt>{{ item.key }}</dt>
      <dd>
        @for (value of item.values; track $index) {
          <div>{{ value }}</div>
        }
      </dd>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--kit-space-xs);
      padding-block: var(--kit-space-xs);
      font-size: var(--kit-font-size-sm);
    }
    dt {
      flex: 0 0 40%;
      font-weight: 300;
    }
    dd {
      flex: 1;
      margin: 0;
    }
    dt,
    dd {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    div {
      min-height: 1lh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeyValueListItemComponent {
  readonly listItem = input<KeyValueListItem>();
}

/** Names with their values, as on a receipt. */
@Component({
  selector: 'tmq-key-value-list',
  imports: [KeyValueListItemComponent],
  template: `
    <dl>
      @for (item of items(); track $index) {
        <div tmq-key-value-list-item [listItem]="item" [style.background-color]="itemBackgroundColor()"></div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
    }
    dl {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeyValueListComponent {
  readonly items = input<readonly KeyValueListItem[] | null>([]);
  readonly itemBackgroundColor = input('white');
}
