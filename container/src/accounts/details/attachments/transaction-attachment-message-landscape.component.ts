/*
 * Covers the viewport with the message attached to the transaction whose details are in the store.
 * It has no inputs: the text comes from the details selector and goes to the message component,
 * which lays it out.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitCard } from '@tx-q7700/kit';
import { getTransactionDetails } from '../selectors';
import { TransactionAttachmentMessageComponent } from './transaction-attachment-message.component';

/** Shows the attached text over the whole screen of a turned phone. */
@Component({
  selector: 'tmq-transaction-attachment-message-landscape',
  imports: [KitCard, TransactionAttachmentMessageComponent],
  template: `<kit-card><tmq-transaction-attachment-message [message]="message()" /></kit-card>`,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: 100000;
      overflow-y: auto;
      padding: 24px 40px;
      background: var(--kit-background-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAttachmentMessageLandscapeComponent {
  private readonly details = inject(Store).selectSignal(getTransactionDetails);
  /**
   * Falls back to an empty text while the details, the attachment or the message is absent,
   * because the child's input takes a string.
   */
  protected readonly message = computed(() => this.details()?.attachment?.message ?? '');
}
