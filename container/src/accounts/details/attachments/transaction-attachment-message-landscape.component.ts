import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitCard } from '@tx-q7700/kit';
import { getTransactionDetails } from '../selectors';
import { TransactionAttachmentMessageComponent } from './transaction-attachment-message.component';

/** The attached text as wide as the turned phone. */
@Component({
  selector: 'tmq-transaction-attachment-message-landscape',
  imports: [KitCard, TransactionAttachmentMessageComponent],
  template: `<kit-card><tmq-transaction-attachment-message [message]="message()" /></kit-card>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAttachmentMessageLandscapeComponent {
  private readonly details = inject(Store).selectSignal(getTransactionDetails);
  protected readonly message = computed(() => this.details()?.attachment?.message ?? '');
}
