import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, createSelector, on, Store } from '@ngrx/store';
import { catchError, filter, map, mergeMap, of, takeUntil } from 'rxjs';
import { failIfLate } from '../../../core';
import {
  type ChosenAccount,
  failedBehaviours,
  loadedBehaviours,
  loadingBehaviours,
  loadSettlementAccounts,
  loadSettlementAccountsError,
  loadSettlementAccountsSuccess,
  selectSettlementAccount,
  selectSettlementAccounts,
  type SettlementAccount,
  type SettlementAccountsState,
  type ShadowAccount,
} from '../contract';
import { SettlementAccountsService } from '../requests/clients';

export const settlementAccountsReducer = createReducer<SettlementAccountsState>(
  { behaviours: loadedBehaviours() },
  on(loadSettlementAccounts, (state) => ({ ...state, behaviours: loadingBehaviours() })),
  on(loadSettlementAccountsSuccess, (state, { accounts }) => ({
    ...state,
    accounts,
    behaviours: loadedBehaviours(),
  })),
  on(loadSettlementAccountsError, (state, { error }) => ({ ...state, behaviours: failedBehaviours(error) })),
  on(selectSettlementAccount, (state, { id }) => ({ ...state, selectedId: id })),
);

@Injectable()
export class SettlementAccountsEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(SettlementAccountsService);

  /** A retry doesn't cancel the late request before it: the first successful answer counts and ends both. */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(loadSettlementAccounts),
      mergeMap(() =>
        this.service.getAccounts().pipe(
          map((accounts): Action => loadSettlementAccountsSuccess({ accounts: accounts ?? [] })),
          catchError((error: unknown) => of(loadSettlementAccountsError({ error }))),
          // The customer can't order a loan while his accounts are loading.
          failIfLate(loadSettlementAccountsError, this.actions$.pipe(ofType(loadSettlementAccounts))),
          takeUntil(this.actions$.pipe(ofType(loadSettlementAccountsSuccess))),
        ),
      ),
    ),
  );
}

interface Choice extends ChosenAccount {
  readonly isMarked: boolean;
}

/** What the customer can choose: the parts of an account, or the account itself if it has none. */
const choicesOf = (accounts: readonly SettlementAccount[]): Choice[] =>
  accounts.flatMap(({ publicId, name, shadowAccounts }) =>
    shadowAccounts?.length
      ? shadowAccounts.map((part) => ({ id: part.id, name: `${name}, ${part.name}`, isMarked: part.selected }))
      : [{ id: publicId, name, isMarked: false }],
  );

/** The customer's choice. Before he has chosen: the one that the bank has selected, or the first. */
const selectChosen = createSelector(selectSettlementAccounts, (state): ChosenAccount | undefined => {
  const choices = choicesOf(state?.accounts ?? []);
  return choices.find(({ id }) => id === state?.selectedId) ?? choices.find(({ isMarked }) => isMarked) ?? choices[0];
});

const selectAccounts = createSelector(selectSettlementAccounts, selectChosen, (state, chosen) =>
  state?.accounts?.map((account) => ({
    ...account,
    selected: account.publicId === chosen?.id,
    shadowAccounts: account.shadowAccounts?.map((part) => ({ ...part, selected: part.id === chosen?.id })),
  })),
);

/** The customer's accounts that a new loan can be paid out to. */
@Injectable({ providedIn: 'root' })
export class SettlementAccountsFacade {
  private readonly store = inject(Store);

  readonly settlementAccounts$ = this.store.select(selectAccounts).pipe(filter((accounts) => !!accounts));
  readonly selectedSettlementAccount$ = this.store.select(selectChosen);
  readonly selectedSettlementAccountName$ = this.selectedSettlementAccount$.pipe(map((account) => account?.name ?? ''));
  readonly settlementAccountsIsEmptyOrHasError$ = this.store
    .select(selectSettlementAccounts)
    .pipe(map((state) => (state?.accounts ? !state.accounts.length : !!state?.behaviours.error)));
  /** True while the accounts load. Until then no loan can be ordered, because the order would have no account. */
  readonly isAwaited$ = this.store
    .select(selectSettlementAccounts)
    .pipe(map((state) => !state?.accounts && !state?.behaviours.error));
  readonly hasFailed$ = this.store
    .select(selectSettlementAccounts)
    .pipe(map((state) => !state?.accounts && !!state?.behaviours.error));

  loadSettlementAccounts(): void {
    this.store.dispatch(loadSettlementAccounts());
  }

  setSelectedAccount(account: Partial<Pick<SettlementAccount, 'publicId'> & Pick<ShadowAccount, 'id'>>): void {
    const id = account.id ?? account.publicId;
    if (id) this.store.dispatch(selectSettlementAccount({ id }));
  }
}
