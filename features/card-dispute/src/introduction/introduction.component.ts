/*
 * Loads the data for the start of a dispute and chooses between the view for card payments and the
 * one for other payments. The constructor dispatches the fetch, the store's selector delivers the
 * result as a signal, and the template shows an error first, then the loading state, then the
 * content. Events from the child views go straight to the operations service.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { FeatureTogglingService, OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitLoading } from '@tx-q7700/kit';
import { CardDisputeTelemetryService } from '../card-dispute-telemetry.service';
import { GenericErrorComponent } from '../screens/generic-error.component';
import { fetchIntroductionViewBundle } from '../store/actions';
import { selectIntroductionView } from '../store/selectors';
import { CardTransactionMainComponent } from './card-transaction-main.component';
import { IntroductionOperationsService } from './introduction-operations.service';
import { OtherTransactionMainComponent } from './other-transaction-main.component';

/** The first view of a dispute. */
@Component({
  selector: 'card-dispute-introduction',
  imports: [CardTransactionMainComponent, GenericErrorComponent, KitLoading, OtherTransactionMainComponent],
  template: `
    @let view = this.view();
    @if (view.error) {
      <card-dispute-generic-error [request]="view.error" />
    } @else {
      <card-dispute-spinner-wrapper [loading]="view.loading">
        @if (view.transactionDetails?.isCardTransaction) {
          <card-dispute-card-transaction-main
            [createDisputeEnabled]="isCreateDisputeEnabled()"
            [opsToggleEnabled]="isTemporarilyUnavailable()"
            [cardTransactionDetails]="view.transactionDetails?.cardTransactionDetails"
            (clickOpenLink)="operations.openBankUrl(view.url)"
            (clickCreateDispute)="operations.startDisputeFlow(view.displayServiceFeeAlert, view.serviceFeePriceListUrl)"
          />
        } @else {
          <card-dispute-other-transaction-main
            [hotlinePhoneNumber]="view.hotline"
            (clickHotline)="operations.openPhone($event)"
          />
        }
      </card-dispute-spinner-wrapper>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardDisputeIntroductionComponent {
  private readonly store = inject(Store);

  /**
   * Protected rather than private because the template calls its methods.
   */
  protected readonly operations = inject(IntroductionOperationsService);
  protected readonly view = this.store.selectSignal(selectIntroductionView);
  /**
   * False until the toggle's first value arrives, so the button leads to the website until then.
   * `toSignal` and `inject` need an injection context, which field initializers provide.
   */
  protected readonly isCreateDisputeEnabled = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('create-dispute'),
    { initialValue: false },
  );
  /**
   * Has no initial value, so the signal is undefined until the toggle emits.
   */
  private readonly opsToggle = toSignal(inject(OpsTogglingService).getOpsToggle('cdi.create-card-dispute'));
  /**
   * Turns undefined into false: disputes count as available until the toggle says otherwise.
   */
  protected readonly isTemporarilyUnavailable = computed(() => !!this.opsToggle());

  /**
   * Runs once for each instance, so opening the view again dispatches the fetch and tracks the
   * visit again.
   */
  constructor() {
    this.store.dispatch(fetchIntroductionViewBundle());
    inject(CardDisputeTelemetryService).trackUserAction({ type: 'cx2_card_dispute_main_page_enter' });
  }
}
