/*
 * Runs the requests behind the list of budgets and the creation of a new one. An answer about the
 * consent leads to the list, and the accounts chosen in the picker lead to a creation, after which
 * the list is loaded again. Each request goes through one helper, which picks the current or the
 * old service by a feature toggle. Outcomes, good or bad, return to the store as actions.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  exhaustMap,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  take,
  withLatestFrom,
} from 'rxjs';
import { ChangesService, getIsOptedInForCategorization } from '../../../accounts';
import { CategorizationConsentActions } from '../../../accounts/contract';
import { BudgetService, LegacyBudgetService } from '../requests/budget.service';
import { legacyBudgetToggle } from '../toggle';
import {
  BudgetAccountPickerConfig,
  BudgetOverviewActions as Overview,
  BudgetOverviewSelectors as Selectors,
} from './contract';

/** Loads the list of budgets, and creates new ones. */
@Injectable()
export class BudgetOverviewEffects {
  private readonly actions$ = inject(Actions);
  private readonly budgets = inject(BudgetService);
  private readonly changes = inject(ChangesService);
  private readonly legacyBudgets = inject(LegacyBudgetService);
  private readonly overlays = inject(Overlays);
  /**
   * Supplies the picker's component by injection, so this class does not import the component
   * itself.
   */
  private readonly picker = inject(BudgetAccountPickerConfig);
  private readonly store = inject(Store);
  private readonly toggling = inject(FeatureTogglingService);
  private readonly translate = inject(TranslateService);

  /**
   * Loads the list after the consent, which is loaded each time the list opens. Also loads it after a failed creation,
   * because the bank may have created the budget although its answer was lost.
   */
  readonly loadWithConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        CategorizationConsentActions.categorizationConsentResponse,
        CategorizationConsentActions.approveConsentResponse,
        Overview.createBudgetResponse,
        Overview.createBudgetFailed,
      ),
      withLatestFrom(this.store.select(getIsOptedInForCategorization)),
      filter(([, isOptedIn]) => !!isOptedIn),
      map(() => Overview.loadBudgetOverviewRequest()),
    ),
  );

  /**
   * switchMap drops an unfinished request when a new one comes, so a late answer cannot replace a
   * newer list. The error is caught inside the inner stream; caught outside, the first failure
   * would end the effect's stream and later requests would go unanswered.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Overview.loadBudgetOverviewRequest),
      switchMap(() =>
        this.ask((service) => service.getBudgetOverview()).pipe(
          map((budgets) => Overview.loadBudgetOverviewResponse({ budgets })),
          catchError((error: unknown) => of(Overview.loadBudgetOverviewFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Follows the same pattern as the list: the latest request wins, and a failure becomes an action
   * that the picker can show through its error stream.
   */
  readonly loadAccounts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Overview.loadBudgetAccountsRequest),
      switchMap(() =>
        this.ask((service) => service.getBudgetAccounts()).pipe(
          map((accounts) => Overview.loadBudgetAccountsResponse({ accounts })),
          catchError((error: unknown) => of(Overview.loadBudgetAccountsFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * exhaustMap ignores further requests while the picker is open, so two drawers cannot be
   * stacked. The picker gets streams because the accounts may arrive after it has opened. Closing
   * it with no accounts chosen stops at the filter, and no budget is created.
   */
  readonly openPicker$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Overview.openBudgetAccountPicker),
      exhaustMap(
        () =>
          this.overlays.showModal<readonly string[]>({
            component: this.picker.component,
            flavor: 'drawer',
            componentProps: {
              title: this.translate.instant('micro.transactions.accounts-picker.title'),
              loading: this.store.select(Selectors.isLoadingAccounts),
              accounts: this.store.select(Selectors.selectAccounts),
              error: this.store.select(Selectors.selectAccountsError),
            },
          }).closed,
      ),
      filter((publicIds) => !!publicIds?.length),
      map((publicIds) => Overview.createBudgetRequest({ budget: { publicIds: publicIds! } })),
    ),
  );

  /**
   * mergeMap keeps an earlier creation going when another is requested, so that each of them
   * reports its outcome.
   */
  readonly create$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Overview.createBudgetRequest),
      mergeMap(async ({ budget }) => {
        const { outcome, answer, error } = await this.changes.save(
          this.ask((service) => service.createBudget(budget)),
          {
            nameKey: 'micro.transactions.budget.order',
            about: 'new budget',
            change: budget,
            unknownKey: 'micro.transactions.change-unknown.created',
          },
        );
        // The answer can be missing even after a success, so budgetId may be undefined in the
        // response.
        return outcome === 'done'
          ? Overview.createBudgetResponse({ budgetId: answer?.id })
          : Overview.createBudgetFailed({ error });
      }),
    ),
  );

  /**
   * Reads the toggle anew for each request, but only once. Without take(1) a later change of the
   * toggle would send the request again, and a creation could then make a second budget.
   */
  private ask<T>(request: (service: BudgetService) => Observable<T>): Observable<T> {
    return this.toggling.isFeatureEnabled(legacyBudgetToggle).pipe(
      take(1),
      switchMap((isLegacy) => request(isLegacy ? this.legacyBudgets : this.budgets)),
    );
  }
}
