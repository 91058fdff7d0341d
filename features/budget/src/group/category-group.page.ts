/*
 * Shows a budget with its header, chart and groups, and handles what the customer does there. The
 * controller and the opened budget are provided by this component, so each page has its own pair
 * and both classes work on the same budget. Streams from the controller become signals for the
 * template, and actions go back to the controller or to the opened budget. Editing the categories
 * runs in a modal whose result is handed to the opened budget.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, PressService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitIcon,
  KitItem,
  KitPage,
  KitSectionHeader,
  KitSegments,
  Overlays,
  type SegmentItem,
} from '@tx-q7700/kit';
import { CategoryItemComponent } from '../base';
import {
  BudgetRouteParam,
  BudgetRouteState,
  BudgetTelemetry,
  CategoryItemPath,
  EDIT_CATEGORIES_COMPONENT_TOKEN,
  transactionsAddress,
} from '../contract';
import { CategoryGroupChartComponent } from './category-group-chart.component';
import { CategoryGroupController } from './category-group.controller';
import type { CategoryGroupEntry } from './category-group.mapper';
import { InfoCardComponent } from './info-card.component';
import { OpenedBudget } from './opened-budget';
import { OpenedBudgetComponent } from './opened-budget.component';
import { ShowAllComponent } from './show-all.component';

/** The page of a budget, with its groups of categories. */
@Component({
  selector: 'app-category-group',
  imports: [
    AmountPipe,
    CategoryGroupChartComponent,
    CategoryItemComponent,
    InfoCardComponent,
    KitAvatar,
    KitButton,
    KitCard,
    KitIcon,
    KitItem,
    KitPage,
    KitSectionHeader,
    KitSegments,
    OpenedBudgetComponent,
    ShowAllComponent,
    TranslatePipe,
  ],
  providers: [CategoryGroupController, OpenedBudget],
  styles: `
    .below {
      margin-top: var(--kit-space-xs);
    }
  `,
  templateUrl: './category-group.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryGroupPageComponent {
  protected readonly controller = inject(CategoryGroupController);
  private readonly opened = inject(OpenedBudget);
  /**
   * A function that loads the modal's component. It comes through a token, so this page doesn't
   * import the component itself.
   */
  private readonly loadEditCategories = inject(EDIT_CATEGORIES_COMPONENT_TOKEN);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly router = inject(Router);
  private readonly telemetry = inject(TelemetryService);

  /**
   * Undefined until the budget and the texts have arrived.
   */
  protected readonly header = toSignal(this.controller.viewModel.header$);
  protected readonly segmentItems = toSignal(this.controller.viewModel.segmentItems$, { initialValue: [] });
  protected readonly selectedSegmentIndex = toSignal(this.controller.selectedSegmentIndex$, { initialValue: 0 });
  protected readonly isOnMonthlySegment = toSignal(this.controller.isOnMonthlySegment$, { initialValue: false });
  protected readonly summary = toSignal(this.controller.viewModel.categorySummary$);
  protected readonly chart = toSignal(this.controller.viewModel.chart$);
  protected readonly showsAllCategories = toSignal(this.controller.showsAllCategories$, { initialValue: false });
  /**
   * Empty until there is a summary. Only expenses are filtered, and the totals in the summary
   * still come from all groups.
   */
  protected readonly expenses = computed(() =>
    (this.summary()?.expensesCategories ?? []).filter(({ amount }) => this.showsAllCategories() || amount.amount !== 0),
  );
  /**
   * Read once, when the page is created. The hint appears only if the navigation state asks for it
   * with exactly true.
   */
  protected readonly showCategoryHint = signal(
    this.opened.navigationState()[BudgetRouteState.groupShowCategoryHint] === true,
  );
  protected readonly routerPath = CategoryItemPath.categories;

  /**
   * With the id as identity, Angular keeps a group's row when its amount or position changes.
   */
  protected readonly trackByFn = (_: number, { id }: CategoryGroupEntry): number => id;

  protected clickSegementedControl({ id }: SegmentItem): void {
    // The ids are the ones that the controller gives its segment items.
    this.controller.actions.segmentChanged(id === 'month');
  }

  protected hideCategoryFeatureHint(): void {
    this.showCategoryHint.set(false);
    // The signal hides the hint now, and the remembered value keeps it hidden when the page is
    // created again from the same navigation state.
    this.opened.remember({ [BudgetRouteState.groupShowCategoryHint]: false });
  }

  protected showTransactions(categoryIds: readonly number[]): void {
    // The ids travel as one parameter, so 10 and 11 become "10,11".
    const queryParams = { [BudgetRouteParam.categoryIds]: categoryIds.join(',') };
    void this.router.navigate([transactionsAddress(this.opened.id)], { queryParams });
  }

  protected async navigateToEditCategoriesModal(): Promise<void> {
    const { Type, EditCategoryAction } = BudgetTelemetry;
    const track = (action: string) => this.telemetry.trackEvent({ type: Type.editCategories, action });
    // Loading takes time. If the customer has left meanwhile, there is no component, and neither
    // the modal nor the event for opening follows.
    const component = await this.presses.unlessCustomerLeft(this.loadEditCategories());
    if (!component) return;
    track(EditCategoryAction.open);
    // Waits until the modal is closed. It gives a set of ids if the customer confirmed, and no
    // value otherwise.
    const categoryIds = await this.overlays.showModal<ReadonlySet<number>>({ component }).closed;
    track(categoryIds ? EditCategoryAction.confirm : EditCategoryAction.dismiss);
    // An empty set is still a confirmation and gets past this check.
    if (!categoryIds) return;
    this.opened.include(categoryIds);
    // Runs only after a confirmation, so the hint stays if the customer dismisses the modal.
    this.hideCategoryFeatureHint();
  }
}
