/*
 * Takes receipt rows as input and reshapes them for the kit's key-value list, which gets a list of
 * values for each row.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitCard, KitKeyValues } from '@tx-q7700/kit';
import type { ReceiptRow } from '../contract';

/** Shows the details of a payment, one per row. */
@Component({
  selector: 'app-key-value-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitKeyValues],
  template: `
    <kit-card>
      <kit-key-values data-testid="receipt-key-value-list" [items]="items()" />
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }
  `,
})
export class KeyValueCardComponent {
  readonly data = input<readonly ReceiptRow[]>([]);

  /**
   * 'BANK\nBERLIN\n1' becomes three values, and an empty text becomes one empty value, so its row
   * stays.
   */
  protected readonly items = computed(() =>
    this.data().map(({ value, ...row }) => ({ ...row, values: value.split('\n') })),
  );
}
