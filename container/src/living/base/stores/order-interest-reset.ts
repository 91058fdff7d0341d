/*
 * Places an order for an interest reset and remembers its outcome until the customer has seen the
 * receipt. The orderInterestReset action makes the reducer store the loan and mark it as loading,
 * while an effect sends the order through LoanChangesService. The success or error action that
 * follows updates the state, and a second effect shows an alert for errors. The facade exposes the
 * state and passes actions on.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, on, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { filter, map, mergeMap } from 'rxjs';
import { AlertConfigBuilder, showConfiguredAlert } from '../../../core';
import {
  createInitialState,
  failedBehaviours,
  initializeOrderInterestReset,
  isUnanswered,
  loadedBehaviours,
  loadingBehaviours,
  loanReceiptSeen,
  orderInterestReset,
  orderInterestResetError,
  type OrderInterestResetState,
  orderInterestResetSuccess,
  selectOrderInterestReset,
} from '../contract';
import { LoanChangesService } from '../loan-changes.service';
import { LoanListOptionsService } from '../requests/clients';

const initialState: OrderInterestResetState = createInitialState({ showReceipt: null });

/**
 * Success sets `showReceipt`, and loanReceiptSeen marks the receipt as seen only for the same
 * document. After an order for document A, a loanReceiptSeen for B leaves `isReceiptSeen` false,
 * so initializing keeps the receipt; one for A lets the next initializing clear it.
 */
export const orderInterestResetReducer = createReducer<OrderInterestResetState>(
  initialState,
  // Keeps a pending order, and a receipt that the customer hasn't seen, even if he leaves the page: otherwise he might
  // order again.
  on(initializeOrderInterestReset, (state) =>
    state.behaviours.loading || (state.showReceipt && !state.isReceiptSeen) ? state : initialState,
  ),
  on(loanReceiptSeen, (state, { documentId }) => ({
    ...state,
    isReceiptSeen: !!state.showReceipt && state.documentId === documentId,
  })),
  on(orderInterestReset, (state, { documentId, nextRateFixingDate }) =>
    state.behaviours.loading
      ? state
      : { showReceipt: null, documentId, nextRateFixingDate, behaviours: loadingBehaviours() },
  ),
  on(orderInterestResetSuccess, (state) => ({ ...state, showReceipt: true as const, behaviours: loadedBehaviours() })),
  on(orderInterestResetError, (_, { error }) => ({ showReceipt: null, behaviours: failedBehaviours(error) })),
);

@Injectable()
export class OrderInterestResetEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(LoanChangesService);
  private readonly overlays = inject(Overlays);
  private readonly service = inject(LoanListOptionsService);
  private readonly translate = inject(TranslateService);

  /**
   * With mergeMap a later order doesn't discard the result of an earlier one. With switchMap, the
   * first order could reach the bank while its outcome was never reported.
   */
  readonly orderInterestResetLoad$ = createEffect(() =>
    this.actions$.pipe(
      ofType(orderInterestReset),
      mergeMap(async ({ documentId, propertyNo, interestResetId, interestResetOptionId }) => {
        const loan = { propertyNo, documentId };
        // The body for the bank has no `documentId`; that is given to `place` in `loan`.
        const order = { propertyNo, interestResetId, interestResetOptionId };
        const { outcome, error, wasShownElsewhere } = await this.changes.place(
          'interestResetAgreement_order',
          loan,
          ({ send }) => send(this.service.orderInterestReset(order)),
        );
        // Each outcome other than 'done' becomes an error action. It carries `wasShownElsewhere`,
        // so that the effect below doesn't tell the customer twice.
        return outcome === 'done' ? orderInterestResetSuccess() : orderInterestResetError({ error, wasShownElsewhere });
      }),
    ),
  );

  /**
   * An order without an answer gets its own text, because it may have been placed and shouldn't be
   * reported as simply failed. The effect only shows alerts, and without `dispatch: false` NgRx
   * would treat what it emits as actions.
   */
  readonly orderInterestResetError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(orderInterestResetError),
        filter(({ wasShownElsewhere }) => !wasShownElsewhere),
        map(({ error }) =>
          isUnanswered(error)
            ? AlertConfigBuilder.forTitleAndMessageKeys(
                'loanListOptions_orderUnknown_title',
                'loanListOptions_orderUnknown_text',
              )
            : AlertConfigBuilder.forTitleAndMessageKeys(
                'interestResetAgreement_errorTitle',
                'interestResetAgreement_errorText',
              ),
        ),
        showConfiguredAlert(this.overlays, this.translate),
      ),
    { dispatch: false },
  );
}

@Injectable({ providedIn: 'root' })
export class OrderInterestResetFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectOrderInterestReset);

  readonly orderInterestResetLoading$ = this.state$.pipe(map((state) => state?.behaviours.loading === true));
  /** True after the bank has accepted the order. */
  readonly orderInterestResetAgreementApproved$ = this.state$.pipe(map((state) => state?.showReceipt ?? null));
  readonly orderInterestResetError$ = this.state$.pipe(map((state) => state?.behaviours.error ?? undefined));

  /**
   * There is no separate method for ordering: callers pass the orderInterestReset action here.
   */
  dispatch(action: Action): void {
    this.store.dispatch(action);
  }

  /**
   * Has no effect while an order is pending or a receipt is unseen, because the reducer then
   * returns the same state.
   */
  clearOrderInterestReset(): void {
    this.store.dispatch(initializeOrderInterestReset());
  }
}
