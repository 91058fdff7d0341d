import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome, KitPlaceholder } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { DestinationType } from '../destination';
import { InitialDestinationService } from '../gateway/dispute-services';
import { changeView } from '../store/actions';
import { selectTransactionDetails } from '../store/selectors';

/** Signed, but the answer got lost: only the bank knows whether there is a dispute now. */
@Component({
  selector: 'card-dispute-dispute-unknown-state',
  imports: [KitButton, KitOutcome, KitPlaceholder, TranslatePipe],
  template: `
    @if (isLooking()) {
      <kit-placeholder shape="spinner" />
    } @else {
      <kit-outcome
        outcome="unknown"
        [title]="'card-dispute.dispute-unknown-state.title' | translate"
        [subtitle]="'card-dispute.dispute-unknown-state.subtitle' | translate"
      >
        <button kitButton data-testid="look-again" (click)="look()">
          {{ 'card-dispute.dispute-unknown-state.look-again' | translate }}
        </button>
      </kit-outcome>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisputeUnknownStateComponent {
  private readonly destinations = inject(InitialDestinationService);
  private readonly store = inject(Store);
  private readonly transaction = this.store.selectSignal(selectTransactionDetails);

  protected readonly isLooking = signal(false);

  constructor() {
    void this.look();
  }

  protected async look(): Promise<void> {
    const { publicId = '', transactionId = '' } = this.transaction() ?? {};
    this.isLooking.set(true);
    try {
      const answer = await firstValueFrom(this.destinations.getInitialDestination(publicId, transactionId));
      const nextView = DestinationType.DISPUTE_COMPLETED;
      if (answer.initialDestination === nextView) this.store.dispatch(changeView({ nextView }));
    } catch {
      // It stays unknown.
    }
    this.isLooking.set(false);
  }
}
