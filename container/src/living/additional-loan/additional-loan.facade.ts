/*
 * Gives the components one place to read the state of an additional loan and to dispatch its
 * actions. Calls turn into store actions, and the results come back through the streams, which are
 * derived from the additional loan state and from the loan filter. A calculation takes two steps:
 * the amount and the home are dispatched first, and the filter follows once it is there or is no
 * longer loading. The subscription for that wait is the only thing that the facade itself changes;
 * the rest lives in the store.
 */
import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { combineLatest, filter, map, Subscription, take } from 'rxjs';
import type { ExternalAccount } from '../base/contract';
import {
  AdditionalLoanFilterActions,
  type FilterConfiguration,
  type FilterProps,
  type NewLoan,
  selectFilters,
} from '../loan-options/contract';
import { DEFAULT_TERM, isOfLoanType } from '../loan-options/filter';
import {
  additionalLoanExternalAccountInput,
  additionalLoanFilterUpdate,
  additionalLoanListOptionsCancel,
  additionalLoanListOptionsLoad,
  additionalLoanOrderRequest,
  additionalLoanOrderSeen,
  additionalLoanStartOrderClear,
  additionalLoanStartOrderRequest,
  additionalLoanStateClear,
  disbursementDatesLoad,
  type OrderAdditionalLoanRequest,
  selectAdditionalLoan,
  type StartAdditionalLoanRequest,
} from './contract';

const selectFilter = createSelector(selectFilters, (filters) => filters?.additionalLoan);

/**
 * Combines the filter with the disbursement dates, which live in the other state. The result is
 * undefined as long as there is no current filter.
 */
const selectFilterProps = createSelector(
  selectFilter,
  selectAdditionalLoan,
  (filters, state): FilterProps | undefined => {
    // The property is renamed because default is a reserved word and can't be a variable name.
    const { current, default: first } = filters ?? {};
    return (
      current && {
        defaultTerm: DEFAULT_TERM,
        filterConfig: current,
        defaultFilterConfig: first ?? current,
        disbursementDates: state?.disbursementDates,
      }
    );
  },
);

/** The bank can only calculate its usual loans or all loans, so the chosen loan type is filtered here. */
const selectOptions = createSelector(selectFilter, selectAdditionalLoan, (filters, state) =>
  state?.options?.filter(({ newLoan, productType = '' }) =>
    isOfLoanType(filters?.current?.loanType, { interestRateVariable: newLoan?.interestRateVariable, productType }),
  ),
);

/** State and actions for borrowing more on a home. */
@Injectable({ providedIn: 'root' })
export class AdditionalLoanFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectAdditionalLoan);
  /**
   * A signal, so that loadAdditionalLoanListOptions can read the current value without
   * subscribing.
   */
  private readonly filter = this.store.selectSignal(selectFilter);
  /** The calculation that waits until the filter has loaded. */
  private waiting = Subscription.EMPTY;

  /** Undefined until the loans are calculated. */
  readonly options$ = this.store.select(selectOptions);
  /**
   * A state that does not exist yet counts as not loading.
   */
  readonly isLoading$ = this.state$.pipe(map((state) => !!state?.behaviours.loading));
  readonly errorAdditionalLoan$ = this.state$.pipe(map((state) => state?.behaviours.error ?? undefined));
  /**
   * An error from the bank's check of the loan wins over an error from the order itself.
   */
  readonly errorAdditionalLoanOrder$ = this.state$.pipe(
    map((state) => state?.startOrderBehaviours.error ?? state?.orderBehaviours.error ?? undefined),
  );
  /**
   * If both the calculation and the order have failed, the error of the calculation is the one
   * given.
   */
  readonly error$ = combineLatest([this.errorAdditionalLoan$, this.errorAdditionalLoanOrder$]).pipe(
    map(([error, orderError]) => error ?? orderError),
  );
  /**
   * One closed service is enough: the calculation, the check or the order.
   */
  readonly outOfHours$ = this.state$.pipe(
    map(
      (state) =>
        !!state?.behaviours.outOfHours ||
        !!state?.startOrderBehaviours.outOfHours ||
        !!state?.orderBehaviours.outOfHours,
    ),
  );
  /** The bank's answer after it has checked the loan that the customer wants to order. */
  readonly startedOrder$ = this.state$.pipe(map((state) => state?.startedOrder));
  readonly automationStatus$ = this.startedOrder$.pipe(map((order) => order?.automationStatus));
  readonly automationStatusIsLoading$ = this.state$.pipe(map((state) => !!state?.startOrderBehaviours.loading));
  readonly loanOrderIsPending$ = this.state$.pipe(map((state) => !!state?.orderBehaviours.loading));
  readonly additionalLoanOrderSuccess$ = this.state$.pipe(map((state) => !!state?.isOrdered));
  /**
   * Tells which home the order belongs to, so that a page for home '1' can ignore an order made
   * for home '2'.
   */
  readonly orderPropertyNo$ = this.state$.pipe(map((state) => state?.orderPropertyNo));
  readonly additionalLoanExternalAccountInput$ = this.state$.pipe(map((state) => state?.externalAccount));
  readonly filterConfig$ = this.store.select(selectFilter).pipe(map((filters) => filters?.current));
  /**
   * Holds back undefined, so subscribers get their first value when a current filter exists.
   */
  readonly filterComponentProps$ = this.store.select(selectFilterProps).pipe(filter((props) => !!props));

  /** Calculates the loans once the filter has loaded. If the filter can't be loaded, the bank calculates without it. */
  loadAdditionalLoanListOptions(amount: number, propertyNo: string): void {
    // Ends the wait of an earlier call; otherwise two quick calls could both send their filter
    // update.
    this.waiting.unsubscribe();
    // A failed filter gets a new try with each calculation. This must come before the wait below,
    // which would otherwise see the old failure, take it as finished and go on without the filter.
    if (this.filter()?.behaviours.error) this.store.dispatch(AdditionalLoanFilterActions.load());
    // Comes before the filter update, because that action carries neither the amount nor the home.
    this.store.dispatch(additionalLoanListOptionsLoad({ amount, propertyNo }));
    // Passes when there is a current filter or nothing is loading, so a filter that was never
    // requested does not block the calculation. Without take(1), each later change of the state
    // would send another update.
    this.waiting = combineLatest([this.store.select(selectFilter), this.state$])
      .pipe(
        filter(([filters]) => !!filters?.current || !filters?.behaviours.loading),
        take(1),
      )
      .subscribe(([filters, state]) =>
        this.additionalLoanUpdateFilterConfig(filters?.current, !!state?.forceServerRequest),
      );
  }

  /**
   * Called by the wait above and directly when the customer changes the filter. A configuration
   * marked isUnchanged leads to no new request if forceServerRequest is false.
   */
  additionalLoanUpdateFilterConfig(filterConfig: FilterConfiguration | undefined, forceServerRequest: boolean): void {
    this.store.dispatch(additionalLoanFilterUpdate({ filterConfig, forceServerRequest }));
  }

  /**
   * Ending the wait matters as much as the action: a filter that arrives later would otherwise
   * start a calculation that was already cancelled.
   */
  cancelAdditionalLoanListOptions(): void {
    this.waiting.unsubscribe();
    this.store.dispatch(additionalLoanListOptionsCancel());
  }

  loadDisbursementDates(): void {
    this.store.dispatch(disbursementDatesLoad());
  }

  /**
   * Asks the bank to check the loan, which does not order it. The answer arrives in startedOrder$,
   * and orderAdditionalLoan is a separate call.
   */
  additionalLoanStartOrder(request: StartAdditionalLoanRequest): void {
    this.store.dispatch(additionalLoanStartOrderRequest({ request }));
  }

  /**
   * A second call while an order is still running sends nothing, even if it names another product.
   */
  orderAdditionalLoan(request: OrderAdditionalLoanRequest, newLoan?: NewLoan): void {
    this.store.dispatch(additionalLoanOrderRequest({ request, newLoan }));
  }

  markOrderAsSeen(propertyNo: string): void {
    this.store.dispatch(additionalLoanOrderSeen({ propertyNo }));
  }

  setExternalAccount(externalAccount: ExternalAccount): void {
    this.store.dispatch(additionalLoanExternalAccountInput({ externalAccount }));
  }

  /**
   * An order that is still running survives this: loanOrderIsPending$ stays true and the answer is
   * still received.
   */
  clearState(): void {
    this.store.dispatch(additionalLoanStateClear());
  }

  clearStartOrder(): void {
    this.store.dispatch(additionalLoanStartOrderClear());
  }
}
