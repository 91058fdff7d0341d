/*
 * Runs the requests behind the account picker. Opening the picker loads the accounts and shows a
 * drawer; the ids it closes with become a save request, and the save ends in a response or in a
 * failure along with a fresh load. The effects talk to each other through store actions, and the
 * reducer's loading and saving flags reach the open drawer through selectors.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { emitIfLate } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, exhaustMap, map, mergeMap, of, switchMap, tap, TimeoutError, withLatestFrom } from 'rxjs';
import { ChangesService } from '../../../accounts';
import { SPENDING_ACCOUNT_PICKER_CONFIG } from '../../../accounts/contract';
import type { SpendingAccount } from '../requests/contract';
import { SpendingAccountsService } from '../requests/spending-accounts.service';
import { SpendingAccountsActions as Accounts, SpendingAccountsSelectors as Selectors } from './contract';

/**
 * The account's own id followed by those of its shadow accounts. The save below uses it to check
 * an account and its parts together.
 */
const idsOf = ({ accountId, shadowAccounts = [] }: SpendingAccount) => [
  accountId.publicId,
  ...shadowAccounts.map(({ publicId }) => publicId),
];

/** Loads and saves which accounts are included in spending. */
@Injectable()
export class SpendingAccountsEffects {
  private readonly accounts = inject(SpendingAccountsService);
  /**
   * Has to stay above the effects: fields are initialized in order, and `createEffect` calls its
   * function at once, which reads this one.
   */
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(ChangesService);
  private readonly overlays = inject(Overlays);
  private readonly picker = inject(SPENDING_ACCOUNT_PICKER_CONFIG);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * A new request cancels the wait for the previous answer. The error is caught inside the inner
   * stream; caught outside, the first failure would end the effect and later requests would go
   * unanswered.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Accounts.loadSpendingAccountsRequest),
      switchMap(() =>
        this.accounts.getSpendingAccounts().pipe(
          map((accounts): Action => Accounts.loadSpendingAccountsResponse({ accounts })),
          catchError((error: unknown) => of(Accounts.loadSpendingAccountsFailed({ error }))),
          // The pages of spending wait for this answer.
          emitIfLate<Action>(Accounts.loadSpendingAccountsFailed({ error: new TimeoutError() })),
        ),
      ),
    ),
  );

  /**
   * The drawer gets observables instead of values, so it can open at once and fill itself when the
   * answer arrives. The effect emits the chosen ids, not actions, hence `dispatch: false` and the
   * explicit dispatches.
   */
  readonly openPicker$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Accounts.accountPickerOpened, Accounts.overviewAccountPickerOpened),
        // Loads the accounts again, because they may have been renamed, or selected on another device.
        tap(() => this.store.dispatch(Accounts.loadSpendingAccountsRequest())),
        switchMap(
          () =>
            this.overlays.showModal<readonly string[]>({
              component: this.picker.component,
              flavor: 'drawer',
              componentProps: {
                title: this.translate.instant('micro.transactions.accounts-picker.title'),
                loading: this.store.select(Selectors.getSpendingAccountLoading),
                accounts: this.store.select(Selectors.getOfferedAccounts),
                error: this.store.select(Selectors.getSpendingAccountError),
              },
            }).closed,
        ),
        tap((selectedAccountIds) => {
          // A drawer closed without a result saves nothing. An empty list is truthy, so
          // deselecting everything is saved.
          if (selectedAccountIds) this.store.dispatch(Accounts.saveSelectedAccountsRequest({ selectedAccountIds }));
        }),
      ),
    { dispatch: false },
  );

  /**
   * While a save is running, `exhaustMap` drops further requests, and the reducer ignores them
   * too, so both keep to the ids of the first one.
   */
  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Accounts.saveSelectedAccountsRequest),
      withLatestFrom(this.store.select(Selectors.getSpendingAccounts)),
      exhaustMap(async ([{ selectedAccountIds }, accounts]): Promise<Action[]> => {
        const isSaved = (id: string) => selectedAccountIds.includes(id);
        // Example: account A has the shadow account A1, B has none, and ['A1'] is saved. The ids
        // are A, A1 and B, so this is false, while the count below is 1, because one id is enough
        // for A to count.
        const allAccountsSelected = accounts.flatMap(idsOf).every(isSaved);
        const numberOfSelectedAccounts = accounts.filter((account) => idsOf(account).some(isSaved)).length;
        const { outcome, error } = await this.changes.save(
          this.accounts.putSpendingAccounts(selectedAccountIds, allAccountsSelected),
          {
            nameKey: 'micro.transactions.spending.accounts-order',
            about: 'spending accounts',
            change: selectedAccountIds,
          },
        );
        // The load request goes first, so `isAccountsLoading` is set before the failure clears the
        // saving flag. In the other order, loading would briefly be false, and the picker and the
        // guard would act on the old list.
        return outcome === 'done'
          ? [Accounts.saveSelectedAccountsResponse({ numberOfSelectedAccounts, allAccountsSelected })]
          : // If the answer was lost, only the bank knows which accounts are selected.
            [Accounts.loadSpendingAccountsRequest(), Accounts.saveSelectedAccountsFailed({ error })];
      }),
      mergeMap((actions) => actions),
    ),
  );
}
