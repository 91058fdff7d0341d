import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, exhaustMap, filter, forkJoin, of, Subject, switchMap, take } from 'rxjs';
import { BudgetListService, BudgetSettingsStore, BudgetStore, CategorizationPermissionService } from '../base';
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
  /** Stands apart from the others. */
  isStandAlone: boolean;
}

export interface SwipeAction {
  textKey: string;
  iconName: string;
  select(budgetId: number): void;
}

/** What the list of budgets shows and does. */
@Injectable()
export class BudgetListController {
  private readonly budgetList = inject(BudgetListService);
  private readonly overlays = inject(Overlays);
  private readonly permission = inject(CategorizationPermissionService);
  private readonly permissions = inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API);
  private readonly router = inject(Router);
  private readonly store = inject(BudgetStore);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);

  private readonly refreshes = new Subject<void>();
  private readonly creationWishes = new Subject<void>();
  private readonly isBusy = signal(true);
  private readonly failure = signal<unknown>(null);
  private readonly creation = toSignal(this.store.select(({ creation }) => creation));

  readonly budgets = signal<readonly BudgetListItem[]>([]);
  readonly isPermissionAccepted = toSignal(this.permission.getPermission(), { initialValue: false });
  readonly isLoading = computed(() => this.isBusy() || this.creation() === 'running');
  /** The dialogue of a creation has closed by the time that the creation fails. */
  readonly error = computed(() => this.failure() ?? (this.creation() === 'failed' || null));
  readonly listSwipeActions: readonly SwipeAction[] = [
    {
      textKey: 'micro.budget.budget-list.delete-budget.delete',
      iconName: 'trash',
      select: (budgetId) => void this.deleteBudget(budgetId),
    },
  ];

  constructor() {
    // Until the consent is known, it can't be told whether the budgets may be shown.
    const read = () =>
      forkJoin([this.budgetList.getBudgets(), this.permissions.validatePermission(PermissionGroup.CATEGORIZATION)]);
    this.refreshes
      .pipe(
        switchMap(() => read().pipe(catchError((error: unknown) => this.fail(error)))),
        takeUntilDestroyed(),
      )
      .subscribe(([budgets]) => {
        this.budgets.set(budgets.map(toListItem));
        this.isBusy.set(false);
        const { Type, BudgetListAction } = BudgetTelemetry;
        this.telemetry.trackEvent({ type: Type.budgetList, action: BudgetListAction.loaded });
      });

    this.creationWishes
      .pipe(
        exhaustMap(() =>
          (this.isPermissionAccepted() ? of(true) : this.permission.requestPermission()).pipe(
            filter(Boolean),
            catchError((error: unknown) => this.fail(error)),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.overlays.navigateToModal(`/${BudgetRoute.create}/${CreateBudgetRoute.BUDGET_NAME}`));

    this.store.budgetCreated.pipe(takeUntilDestroyed()).subscribe((budgetId) => {
      this.refresh();
      const state = { [BudgetRouteState.groupShowCategoryHint]: true };
      void this.router.navigateByUrl(budgetAddress(budgetId), { state });
    });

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
    this.store.patchState({ creation: undefined });
    this.failure.set(null);
    this.isBusy.set(true);
    this.refreshes.next();
  }

  /** Budgets need the categories, and these the customer's consent. */
  createBudgetSelected(): void {
    this.creationWishes.next();
  }

  helpSelected(): void {
    void this.router.navigateByUrl(`/${BudgetRoute.help}`);
  }

  budgetSelected(budgetId: number): void {
    void this.router.navigateByUrl(budgetAddress(budgetId));
  }

  async deleteBudget(budgetId: number): Promise<void> {
    const text = (key: string) => this.translate.instant(`micro.budget.budget-list.delete-budget.${key}`) as string;
    const isWanted = await this.overlays.showAlert({
      title: text('title'),
      message: text('sub-title'),
      okBtn: { text: text('delete'), isDestructive: true },
      cancelBtn: text('cancel'),
    });
    if (!isWanted) return;
    this.isBusy.set(true);
    this.budgetList.deleteBudget(budgetId).subscribe({
      complete: () => {
        this.budgets.update((budgets) => budgets.filter(({ id }) => id !== budgetId));
        this.isBusy.set(false);
      },
      error: (error: unknown) => this.fail(error),
    });
  }

  private fail(error: unknown) {
    this.failure.set(error);
    this.isBusy.set(false);
    return EMPTY;
  }
}

function toListItem({ id, name, status, accounts }: BudgetOverview): BudgetListItem {
  const isActive = status === BudgetStatus.ACTIVE;
  const accountNames = accounts.map((account) => account.name).join(', ');
  return { id, name, status, isActive, accountNames, isStandAlone: !isActive };
}
