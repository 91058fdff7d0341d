import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, on, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { catchError, exhaustMap, filter, map, of, take, tap, withLatestFrom } from 'rxjs';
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
import { findKeptOrder, keepOrder } from '../kept-order';
import { OrderOutcomeService } from '../order-outcome.service';
import { LoanListOptionsService } from '../requests/clients';

const KEY = 'dk.tmq.interest-reset-order';

const initialState: OrderInterestResetState = createInitialState({ showReceipt: null });
export const findInterestResetOrder = (): OrderInterestResetState =>
  findKeptOrder<OrderInterestResetState>(KEY) ?? initialState;

export const orderInterestResetReducer = createReducer<OrderInterestResetState>(
  initialState,
  // What became of his order the customer learns also after he has left the page; else he might order again.
  on(initializeOrderInterestReset, (state) =>
    state.behaviours.loading || (state.showReceipt && !state.isReceiptSeen) ? state : initialState,
  ),
  on(loanReceiptSeen, (state, { documentId }) => ({
    ...state,
    isReceiptSeen: !!state.showReceipt && state.documentId === documentId,
  })),
  on(orderInterestReset, (state, { documentId }) =>
    state.behaviours.loading ? state : { showReceipt: null, documentId, behaviours: loadingBehaviours() },
  ),
  on(orderInterestResetSuccess, (state) => ({ ...state, showReceipt: true as const, behaviours: loadedBehaviours() })),
  on(orderInterestResetError, (_, { error }) => ({ showReceipt: null, behaviours: failedBehaviours(error) })),
);

@Injectable()
export class OrderInterestResetEffects {
  private readonly actions$ = inject(Actions);
  private readonly outcome = inject(OrderOutcomeService);
  private readonly overlays = inject(Overlays);
  private readonly service = inject(LoanListOptionsService);
  private readonly translate = inject(TranslateService);
  private readonly state$ = inject(Store)
    .select(selectOrderInterestReset)
    .pipe(filter((state) => !!state));

  readonly keepOrder$ = createEffect(
    () =>
      this.state$.pipe(
        tap((state) => {
          const isOpen = state.behaviours.loading || (state.showReceipt && !state.isReceiptSeen);
          keepOrder(KEY, isOpen ? state : undefined);
        }),
      ),
    { dispatch: false },
  );

  readonly tellWhoLeft$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(orderInterestResetSuccess),
        withLatestFrom(this.state$),
        filter(([, { documentId }]) => !this.outcome.isInView('loan-list-options', { documentId })),
        tap(() => this.outcome.tellDone('interestResetAgreement_recieptTitle')),
      ),
    { dispatch: false },
  );

  /** While the bank takes an order there is no second one. */
  readonly orderInterestResetLoad$ = createEffect(() =>
    this.actions$.pipe(
      ofType(orderInterestReset),
      exhaustMap(({ propertyNo, interestResetId, interestResetOptionId }) =>
        this.service.orderInterestReset({ propertyNo, interestResetId, interestResetOptionId }).pipe(
          map(() => orderInterestResetSuccess()),
          catchError((error: unknown) => of(orderInterestResetError({ error }))),
        ),
      ),
    ),
  );

  readonly orderInterestResetError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(orderInterestResetError),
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

  /** Nobody will hear the answer to a request that a page has left behind. */
  readonly resume$ = createEffect(() =>
    this.state$.pipe(
      take(1),
      filter(({ behaviours }) => !!behaviours.loading),
      map(() => orderInterestResetError({ error: { status: 0 } })),
    ),
  );
}

@Injectable({ providedIn: 'root' })
export class OrderInterestResetFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectOrderInterestReset);

  readonly orderInterestResetLoading$ = this.state$.pipe(map((state) => state?.behaviours.loading === true));
  /** True after a successful order. */
  readonly orderInterestResetAgreementApproved$ = this.state$.pipe(map((state) => state?.showReceipt ?? null));
  readonly orderInterestResetError$ = this.state$.pipe(map((state) => state?.behaviours.error ?? undefined));

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }

  clearOrderInterestReset(): void {
    this.store.dispatch(initializeOrderInterestReset());
  }
}
