/*
 * Shows a payment as a card of labelled rows. The rows are computed again when the `payment` input
 * changes; while it is null or undefined, the card gets an empty list instead of calling the
 * service.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Payment } from '../contract';
import { KeyValueCardComponent } from './key-value-card.component';
import { ReceiptService } from './receipt.service';

@Component({
  selector: 'app-receipt-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KeyValueCardComponent],
  template: `<app-key-value-card [data]="rows()" />`,
})
export class ReceiptCardComponent {
  private readonly receipts = inject(ReceiptService);

  readonly payment = input<Payment | null>();

  protected readonly rows = computed(() => {
    const payment = this.payment();
    return payment ? this.receipts.generateReceiptKeyValue(payment) : [];
  });
}
