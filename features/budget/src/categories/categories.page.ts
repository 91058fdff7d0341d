import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitCard,
  KitEmptyState,
  KitLoading,
  KitLoadingOverlay,
  KitPage,
  KitPageHeader,
  KitSectionHeader,
} from '@tx-q7700/kit';
import { CategoryItemComponent, ErrorDisplayComponent } from '../base';
import { budgetAddress, CategoryItemPath } from '../contract';
import { MonthsChartComponent } from '../group/months-chart.component';
import { OpenedBudget } from '../group/opened-budget';
import { ShowAllComponent } from '../group/show-all.component';
import { CategoriesController } from './categories.controller';
import type { CategoryItem } from './category-item.mapper';
import { ExpectedMonthsComponent } from './expected-months.component';

/** One group of a budget: its months and its categories. */
@Component({
  selector: 'app-categories',
  imports: [
    CategoryItemComponent,
    ErrorDisplayComponent,
    ExpectedMonthsComponent,
    KitCard,
    KitEmptyState,
    KitLoading,
    KitLoadingOverlay,
    KitPage,
    KitPageHeader,
    KitSectionHeader,
    MonthsChartComponent,
    ShowAllComponent,
    TranslatePipe,
  ],
  providers: [CategoriesController, OpenedBudget],
  templateUrl: './categories.page.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoriesPageComponent {
  protected readonly controller = inject(CategoriesController);
  protected readonly opened = inject(OpenedBudget);
  protected readonly error = toSignal(this.controller.error$);
  protected readonly isLoading = toSignal(this.controller.isLoading$, { initialValue: true });
  protected readonly header = toSignal(this.controller.viewModel.header$);
  protected readonly list = toSignal(this.controller.viewModel.list$);
  protected readonly chart = toSignal(this.controller.viewModel.chart$);
  protected readonly selectedMonth = toSignal(this.controller.selectedMonth$, { initialValue: 0 });
  protected readonly showsAllCategories = toSignal(this.controller.showsAllCategories$, { initialValue: false });
  protected readonly backHref = budgetAddress(this.opened.id);
  protected readonly routerPath = CategoryItemPath.rule;

  protected readonly trackByFn = (_: number, { id }: CategoryItem): number => id;
}
