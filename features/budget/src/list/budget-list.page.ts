/*
 * Presents the budgets held by the controller as cards and hands the customer's taps back to it.
 * The page keeps no copy of the list: `cards` and `hasList` are computed from the controller's
 * signals, so a refresh or a deletion shows up without further work here. The component provides
 * the controller itself, so each page instance has its own.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonItemOption, IonItemOptions, IonItemSliding, Platform } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitFlag,
  KitIcon,
  KitItem,
  KitLoading,
  KitLoadingOverlay,
  KitPage,
  loadInView,
} from '@tx-q7700/kit';
import { ErrorDisplayComponent } from '../base';
import { BudgetStatus } from '../contract';
import { BudgetListController, type BudgetListItem } from './budget-list.controller';

/** The list of the customer's budgets. */
@Component({
  selector: 'app-budget-list',
  imports: [
    ErrorDisplayComponent,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    KitAvatar,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitFlag,
    KitIcon,
    KitItem,
    KitLoading,
    KitLoadingOverlay,
    KitPage,
    TranslatePipe,
  ],
  providers: [BudgetListController],
  templateUrl: './budget-list.page.html',
  styleUrl: './budget-list.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BudgetListPage {
  protected readonly controller = inject(BudgetListController);
  private readonly platform = inject(Platform);
  /**
   * Whether the delete buttons are visible. On phones customers swipe the row, and the buttons are only for screen
   * readers.
   */
  protected readonly hasDeleteButtons = !(['android', 'ios', 'hybrid'] as const).some((each) => this.platform.is(each));
  /**
   * Only an explicit `false` hides the budgets. While the answer about the consent is still open,
   * or can't be read, the list stays visible.
   */
  protected readonly hasList = computed(
    () => this.controller.budgets().length > 0 && this.controller.isPermissionAccepted() !== false,
  );
  /** All active budgets share a card. Each of the others has its own. */
  protected readonly cards = computed(() => {
    const budgets = this.controller.budgets();
    // Budgets 1, 2 and 3, of which 2 stands alone, become [[1, 3], [2]]. The shared card comes
    // first, and each group keeps the controller's order.
    const together = budgets.filter(({ isStandAlone }) => !isStandAlone);
    const apart = budgets.filter(({ isStandAlone }) => isStandAlone).map((budget) => [budget]);
    // Without this filter, a customer who has only stand-alone budgets would get an empty card at
    // the top.
    return [together, ...apart].filter(({ length }) => length > 0);
  });

  constructor() {
    loadInView(() => this.controller.refresh());
  }

  protected statusTextOf({ status }: BudgetListItem): string {
    return status === BudgetStatus.POWER_OF_ATTORNEY_MISSING
      ? 'micro.budget.budget-list.status.power-of-attorney-missing'
      : '';
  }

  protected select({ id, isActive }: BudgetListItem): void {
    if (isActive) this.controller.budgetSelected(id);
  }

  protected delete(event: Event, { id }: BudgetListItem): void {
    // The button lies within the row, whose own click selects the budget. Without this, a tap on
    // delete would open the budget too.
    event.stopPropagation();
    void this.controller.deleteBudget(id);
  }
}
