import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, on, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { catchError, exhaustMap, map, of } from 'rxjs';
import { AlertConfigBuilder, showConfiguredAlert } from '../../../core';
import {
  createInitialState,
  failedBehaviours,
  initializeOrderInterestReset,
  isUnanswered,
  loadedBehaviours,
  loadingBehaviours,
  orderInterestReset,
  orderInterestResetError,
  type OrderInterestResetState,
  orderInterestResetSuccess,
  selectOrderInterestReset,
} from '../contract';
import { LoanListOptionsService } from '../requests/clients';

const initialState: OrderInterestResetState = createInitialState({ showReceipt: null });

export const orderInterestResetReducer = createReducer<OrderInterestResetState>(
  initialState,
  // What became of an order that is on its way the customer learns also after he has left the page.
  on(initializeOrderInterestReset, (state) => (state.behaviours.loading ? state : initialState)),
  on(orderInterestReset, (state, { documentId }) =>
    state.behaviours.loading ? state : { ...state, documentId, behaviours: loadingBehaviours() },
  ),
  on(orderInterestResetSuccess, (state) => ({ ...state, showReceipt: true as const, behaviours: loadedBehaviours() })),
  on(orderInterestResetError, (_, { error }) => ({ showReceipt: null, behaviours: failedBehaviours(error) })),
);

@Injectable()
export class OrderInterestResetEffects {
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly service = inject(LoanListOptionsService);
  private readonly translate = inject(TranslateService);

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
