import { ChangeDetectionStrategy, Component, input } from '@angular/core';

export interface KeyValueItem {
  readonly key: string;
  /** Each value gets its own line. */
  readonly values: readonly string[];
  /** Shows this value larger and above the others. */
  readonly isLoud?: boolean;
}

/**
 * A name with its values. An attribute, not an element of its own, because a `dl` may contain only certain elements.
 */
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

/** A list of names and values, as on a receipt. Use it in a card without padding. */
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
