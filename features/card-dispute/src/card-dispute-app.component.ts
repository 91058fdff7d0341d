/*
 * Asks the service for the modal while the component is being constructed, so creating the element
 * is enough to open it; nothing here waits for the modal to close.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CardDisputeApiService } from './card-dispute-api.service';

/** Opens a dispute when this application runs alone, during development. */
@Component({
  selector: 'card-dispute-app',
  template: `Use the runner to serve the micro frontend!`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardDisputeAppComponent {
  constructor() {
    void inject(CardDisputeApiService).openModal({ publicId: '1', transactionId: '2', menigaTransactionId: '3' });
  }
}
