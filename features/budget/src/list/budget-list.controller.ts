/*
 * Loads the list of budgets and handles creating, opening and deleting them. Nothing is requested
 * before the first `refresh`; the constructor only connects the streams. Each load ends in `known`
 * or `failure`, and the signals for the view are computed from these two and the flags for
 * deleting and creating. Creating runs through the consent to a modal, and the store then reports
 * the result, which leads to a reload and to the new budget's page.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, exhaustMap, filter, forkJoin, from, of, pairwise, Subject, switchMap, take } from 'rxjs';
import {
  BudgetChanges,
  BudgetListService,
  BudgetSettingsStore,
  BudgetStore,
  CategorizationPermissionService,
} from '../base';
import {
  budgetAddress,
  type BudgetOverview,
  BudgetRoute,
  BudgetRouteState,
  BudgetStatus,
  BudgetTelemetry,
  CreateBudgetRoute,
  OnboardingRoute,
} from '../contract';

export interface BudgetListItem {
  id: number;
  name: string;
  isActive: boolean;
  status: BudgetStatus;
  accountNames: string;
  /** Whether the budget is shown in a card of its own. */
  isStandAlone: boolean;
}

/**
 * An action behind a swipe on an entry; `textKey` is a translation key, and `select` gets the id
 * of that entry's budget.
 */
interface SwipeAction {
  textKey: string;
  iconName: string;
  select(budgetId: number): void;
}

/** The state and the actions of the list of budgets. */
@Injectable()
export class BudgetListController {
  private readonly budgetList = inject(BudgetListService);
  private readonly changes = inject(BudgetChanges);
  private readonly overlays = inject(Overlays);
  private readonly permission = inject(CategorizationPermissionService);
  private readonly permissions = inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API);
  private readonly router = inject(Router);
  private readonly store = inject(BudgetStore);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  /**
   * Carries each request to load the list, so that a newer one can cancel an older one.
   */
  private readonly refreshes = new Subject<void>();
  private readonly createRequests = new Subject<void>();
  private readonly isDeleting = signal(false);
  /**
   * An undefined flag becomes false, so that the `pairwise` below compares plain booleans.
   */
  private readonly isCreating$ = this.store.select(({ isCreating }) => !!isCreating);
  private readonly isCreating = toSignal(this.isCreating$, { initialValue: false });
  /** Undefined until the budgets have been loaded. */
  private readonly known = signal<readonly BudgetListItem[] | undefined>(undefined);

  readonly budgets = computed(() => this.known() ?? []);
  /**
   * Undefined until the service has answered, which counts as not accepted when a budget is to be
   * created.
   */
  readonly isPermissionAccepted = toSignal(this.permission.getPermission());
  /**
   * The error of the latest load, or null. It is kept apart from `known`, so that a failed reload
   * doesn't discard the list.
   */
  private readonly failure = signal<unknown>(null);
  /** The list stays visible while it is loaded again, and if that fails. */
  readonly isLoading = computed(() => this.isDeleting() || this.isCreating() || (!this.known() && !this.failure()));
  /**
   * An error replaces the list only if there is none yet. After that, the same failure makes
   * `isOutdated` true instead.
   */
  readonly error = computed(() => (this.known() ? null : this.failure()));
  readonly isOutdated = computed(() => !!this.known() && !!this.failure());
  readonly listSwipeActions: readonly SwipeAction[] = [
    {
      textKey: 'micro.budget.budget-list.delete-budget.delete',
      iconName: 'trash',
      select: (budgetId) => void this.deleteBudget(budgetId),
    },
  ];

  constructor() {
    // Waits for the consent as well: if the customer has withdrawn it, his budgets must not be shown even for a moment.
    // If the consent can't be read, the budgets are shown.
    const consent$ = this.permissions
      .validatePermission(PermissionGroup.CATEGORIZATION)
      .pipe(catchError(() => of(null)));
    // `forkJoin` emits once both sources have completed. An error of `getBudgets` fails the whole
    // read, but one of the consent has already become null.
    const read = () => forkJoin([this.budgetList.getBudgets(), consent$]);
    this.refreshes
      .pipe(
        switchMap(() =>
          read().pipe(
            catchError((error: unknown) => {
              // Caught inside the `switchMap`, because an error that reached the outer stream
              // would end it, and later calls of `refresh` would do nothing.
              this.failure.set(error);
              return EMPTY;
            }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(([budgets]) => {
        // The answer about the consent isn't used here; waiting for it is enough. An empty list is
        // a known list too, so it ends the loading state.
        this.known.set(budgets.map(toListItem));
        const { Type, BudgetListAction } = BudgetTelemetry;
        this.telemetry.trackEvent({ type: Type.budgetList, action: BudgetListAction.loaded });
      });

    // `exhaustMap` ignores further taps while the consent is being handled, so two quick taps open
    // one modal. If the answer is false, nothing happens; if the request fails, a toast appears.
    // The error is caught inside, so the button still works afterwards.
    this.createRequests
      .pipe(
        exhaustMap(() =>
          from(this.isPermissionAccepted() ? this.permission.complete() : this.permission.requestPermission()).pipe(
            filter(Boolean),
            catchError(() => {
              const message = this.translate.instant('micro.budget.error-display.title') as string;
              this.overlays.showToast({ message, messageType: 'warning' });
              return EMPTY;
            }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.overlays.navigateToModal(`/${BudgetRoute.create}/${CreateBudgetRoute.BUDGET_NAME}`));

    // Loads the list after every new budget, also if the outcome is unknown.
    this.isCreating$
      .pipe(
        pairwise(),
        filter(([wasCreating]) => wasCreating),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.refresh());
    this.store.budgetCreated.pipe(takeUntilDestroyed()).subscribe((budgetId) => {
      // The hint flag travels in the navigation state, so it doesn't become part of the address.
      const state = { [BudgetRouteState.groupShowCategoryHint]: true };
      void this.router.navigateByUrl(budgetAddress(budgetId), { state });
    });

    // `take(1)` comes after the filter, so it waits for settings without onboarding, however late
    // they arrive, and then opens the modal only once.
    inject(BudgetSettingsStore)
      .settings$.pipe(
        filter(({ isOnboarded }) => !isOnboarded),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe(
        () =>
          void this.overlays.navigateToModal(`/${BudgetRoute.onboarding}/${OnboardingRoute.PART_1_AUTOMATIC_BUDGET}`),
      );
  }

  refresh(): void {
    // Cleared before the request starts: a first load that failed shows the loading state again,
    // and a known list no longer counts as outdated until the new load fails.
    this.failure.set(null);
    this.refreshes.next();
  }

  /** Asks for the consent first, because a budget needs the categories. */
  createBudgetSelected(): void {
    this.createRequests.next();
  }

  helpSelected(): void {
    void this.router.navigateByUrl(`/${BudgetRoute.help}`);
  }

  budgetSelected(budgetId: number): void {
    void this.router.navigateByUrl(budgetAddress(budgetId));
  }

  async deleteBudget(budgetId: number): Promise<void> {
    const text = (key: string) => this.translate.instant(key) as string;
    const isWanted = await this.overlays.showAlert({
      title: text('micro.budget.budget-list.delete-budget.title'),
      message: text('micro.budget.budget-list.delete-budget.sub-title'),
      okBtn: { text: text('micro.budget.budget-list.delete-budget.delete'), isDestructive: true },
      cancelBtn: text('micro.budget.budget-list.delete-budget.cancel'),
    });
    // Nothing has changed up to here, so cancelling needs no clean-up.
    if (!isWanted) return;
    // Set only after the confirmation, so that the list doesn't appear as loading behind the
    // question.
    this.isDeleting.set(true);
    const { outcome } = await this.changes.save(this.budgetList.deleteBudget(budgetId), 'deleted', budgetId);
    this.isDeleting.set(false);
    // Removes the entry at once instead of waiting for the reload. With any other outcome it
    // stays, and the reload shows whether the budget still exists. If no list is known, it stays
    // undefined.
    if (outcome === 'done') this.known.update((budgets) => budgets?.filter(({ id }) => id !== budgetId));
    this.refresh(); // also cancels an older request, whose answer would still contain the budget
  }
}

/**
 * `accountNames` from the overview wins, even if it is an empty string. Otherwise the names of the
 * accounts are joined, so "Daily" and "Savings" become "Daily, Savings", and no accounts give an
 * empty string. Every budget that isn't active stands alone.
 */
function toListItem({ id, name, status, accounts = [], ...given }: BudgetOverview): BudgetListItem {
  const isActive = status === BudgetStatus.ACTIVE;
  const accountNames = given.accountNames ?? accounts.map((account) => account.name).join(', ');
  return { id, name, status, isActive, accountNames, isStandAlone: !isActive };
}
