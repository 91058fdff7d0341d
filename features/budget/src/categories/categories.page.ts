/*
 * Connects the controller's streams to the template as signals, so that OnPush change detection
 * updates the page when one of them emits. The controller and `OpenedBudget` are provided here, so
 * each opened page gets its own instances, which end with it. The header, the list and the chart
 * are undefined until their streams first emit, and the template must allow for that.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitPage, KitSectionHeader } from '@tx-q7700/kit';
import { CategoryItemComponent } from '../base';
import { budgetAddress, CategoryItemPath } from '../contract';
import { MonthsChartComponent } from '../group/months-chart.component';
import { OpenedBudget } from '../group/opened-budget';
import { OpenedBudgetComponent } from '../group/opened-budget.component';
import { ShowAllComponent } from '../group/show-all.component';
import { CategoriesController } from './categories.controller';
import type { CategoryItem } from './category-item.mapper';
import { ExpectedMonthsComponent } from './expected-months.component';

/** The page of one group of categories, with a chart of its months. */
@Component({
  selector: 'app-categories',
  imports: [
    CategoryItemComponent,
    ExpectedMonthsComponent,
    KitCard,
    KitEmptyState,
    KitPage,
    KitSectionHeader,
    MonthsChartComponent,
    OpenedBudgetComponent,
    ShowAllComponent,
    TranslatePipe,
  ],
  providers: [CategoriesController, OpenedBudget],
  templateUrl: './categories.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoriesPageComponent {
  protected readonly controller = inject(CategoriesController);
  private readonly opened = inject(OpenedBudget);
  protected readonly header = toSignal(this.controller.viewModel.header$);
  protected readonly list = toSignal(this.controller.viewModel.list$);
  protected readonly chart = toSignal(this.controller.viewModel.chart$);
  /**
   * 0 stands for all months, so nothing is selected before the first emission.
   */
  protected readonly selectedMonth = toSignal(this.controller.selectedMonth$, { initialValue: 0 });
  protected readonly showsAllCategories = toSignal(this.controller.showsAllCategories$, { initialValue: false });
  /**
   * Read once when the page is created, so it is a plain string and not a signal.
   */
  protected readonly backHref = budgetAddress(this.opened.id);
  protected readonly routerPath = CategoryItemPath.rule;

  /**
   * Identifies a row by its category, so the row is kept when another month gives it a new item
   * object.
   */
  protected readonly trackByFn = (_: number, { id }: CategoryItem): number => id;
}
