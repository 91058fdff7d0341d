import { ChangeDetectionStrategy, Component, input } from '@angular/core';

export interface KeyValueItem {
  readonly key: string;
  /** Each value has a line of its own. */
  readonly values: readonly string[];
  /** Marks the value that the customer has to see first; it stands above the others. */
  readonly isLoud?: boolean;
}

/** One name with its values. A list may hold nothing but its rows, so the row is no element of its own. */
@Component({
  selector: '[kitKeyValue], [tmq-key-value-list-item], [app-key-value-list-item]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-key-value', '[class.is-loud]': 'listItem()?.isLoud' },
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
})
export class KitKeyValue {
  readonly listItem = input<KeyValueItem | null>();
}

/** Names with their values, as on a receipt; fills a card without padding. */
@Component({
  selector: 'kit-key-values, tmq-key-value-list, app-key-value-list, cx3-key-value-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitKeyValue],
  host: { class: 'kit-key-values' },
  template: `
    <dl [style.background-color]="itemBackgroundColor()">
      @for (item of items(); track $index) {
        <div kitKeyValue [listItem]="item"></div>
      }
    </dl>
  `,
})
export class KitKeyValues {
  readonly items = input<readonly KeyValueItem[] | null>([]);
  readonly itemBackgroundColor = input('white');
}
