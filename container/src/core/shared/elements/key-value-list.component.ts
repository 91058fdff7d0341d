/*
 * Draws names and their values as a description list. The list component makes one row per item
 * and passes the item on; the row component sits on a `div` by its attribute and fills it with the
 * name and one line per value. The list is also the container whose width the rows measure: at
 * 15rem or less, the name moves above its values.
 */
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
      padding: var(--kit-space-xs) var(--kit-inset);
      font-size: var(--kit-font-size-sm);
    }
    dt {
      flex: 0 0 40%;
      color: var(--kit-text-color-semi-dark);
    }
    dd {
      flex: 1;
    }
    dt,
    dd {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    div {
      min-height: 1lh;
    }
    /* Large letters leave no room beside each other. */
    @container (max-width: 15rem) {
      :host {
        flex-direction: column;
        gap: 0;
      }
      dt,
      dd {
        flex: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeyValueListItemComponent {
  /**
   * Undefined until the parent sets it; the row stays empty until then. An empty value still takes
   * the height of one line.
   */
  readonly listItem = input<KeyValueListItem>();
}

/** Names with their values, as on a receipt; fills a card without padding. */
@Component({
  selector: 'tmq-key-value-list',
  imports: [KeyValueListItemComponent],
  template: `
    <dl [style.background-color]="itemBackgroundColor()">
      @for (item of items(); track $index) {
        <div tmq-key-value-list-item [listItem]="item"></div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }
    dl {
      padding-block: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeyValueListComponent {
  /**
   * Null gives an empty list. Rows are tracked by position, so equal items may occur more than
   * once.
   */
  readonly items = input<readonly KeyValueListItem[] | null>([]);
  readonly itemBackgroundColor = input('white');
}
