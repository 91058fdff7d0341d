import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitLoading, type LoadOnDemandEvent } from '@tx-q7700/kit';
import { DestinationType } from '../destination';
import type { TransactionDetails } from '../gateway/models';
import { GenericErrorComponent } from '../screens/generic-error.component';
import {
  fetchInitialTransactionListView,
  fetchNextTransactionsBatch,
  getAndGoToPreviousDestination,
  removeTransaction,
  selectTransaction,
  submitTransactionIds,
} from '../store/actions';
import { selectTransactionDetails, selectTransactions, selectTransactionsWithSelection } from '../store/selectors';
import { BaseTransactionComponent } from './base-transaction.component';
import { NavigationFooterComponent } from './navigation-footer.component';
import { TransactionListComponent } from './transaction-list.component';

/** Lets the customer add other transactions to the dispute. */
@Component({
  selector: 'card-dispute-transactionlist',
  imports: [
    BaseTransactionComponent,
    GenericErrorComponent,
    KitLoading,
    NavigationFooterComponent,
    TransactionListComponent,
    TranslatePipe,
  ],
  template: `
    @if (transactionDetails(); as details) {
      @let step = this.step();
      @if (step.viewError) {
        <card-dispute-generic-error [request]="step.viewError" />
      } @else {
        <card-dispute-spinner-wrapper [loading]="step.viewLoading">
          <div class="kit-stack">
            <card-dispute-base-transaction [transaction]="details" />
            <div class="texts">
              <h2>{{ step.heading | translate }}</h2>
              <p class="kit-pre-line">{{ step.description | translate }}</p>
            </div>
            @if (!step.viewLoading) {
              <card-dispute-transaction-list
                [transactionsWithSelection]="transactions()"
                [moreTransactionsAvailable]="step.moreTransactionsAvailable"
                [noMoreTransactionsAvailableText]="step.smallText"
                [loadOnDemandEnabled]="step.loadOnDemandEnabled"
                [isLoadingMoreTransactions]="step.transactionsLoading"
                (loadOnDemand)="onLoadDemand($event, details)"
                (checkboxChanged)="checkboxChanged($event)"
              />
            }
          </div>
        </card-dispute-spinner-wrapper>
      }
      <card-dispute-navigation-footer
        [disableNext]="!!step.viewError || step.viewLoading"
        (clickNext)="submitSelection(details)"
        (clickPrevious)="navigatePrevious(details)"
      />
    }
  `,
  styles: `
    .texts {
      display: grid;
      gap: var(--kit-space-xxs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionStepComponent {
  private readonly store = inject(Store);

  protected readonly transactionDetails = this.store.selectSignal(selectTransactionDetails);
  protected readonly step = this.store.selectSignal(selectTransactions);
  protected readonly transactions = this.store.selectSignal(selectTransactionsWithSelection);

  constructor() {
    this.store
      .select(selectTransactionDetails)
      .pipe(takeUntilDestroyed())
      .subscribe((details) => {
        const ids = details && cardIdsOf(details);
        if (ids) this.store.dispatch(fetchInitialTransactionListView(ids));
      });
  }

  checkboxChanged({ checked, transactionId }: { checked: boolean; transactionId: string }): void {
    this.store.dispatch(checked ? selectTransaction({ transactionId }) : removeTransaction({ transactionId }));
  }

  onLoadDemand(event: LoadOnDemandEvent, details: TransactionDetails): void {
    event.complete();
    const ids = cardIdsOf(details);
    if (ids) this.store.dispatch(fetchNextTransactionsBatch(ids));
  }

  submitSelection({ publicId, transactionId }: TransactionDetails): void {
    this.store.dispatch(submitTransactionIds({ publicId, transactionId }));
  }

  navigatePrevious({ publicId, transactionId }: TransactionDetails): void {
    const req = { publicId, transactionId, currentDestination: DestinationType.TRANSACTIONS };
    this.store.dispatch(getAndGoToPreviousDestination({ req }));
  }
}

const cardIdsOf = ({ publicId, transactionId, cardTransactionDetails }: TransactionDetails) =>
  cardTransactionDetails ? { publicId, transactionId, cardLogId: cardTransactionDetails.logId } : undefined;
