import { ChangeDetectionStrategy, Component, computed, inject, LOCALE_ID } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFailed, KitPage, KitPageHeader, KitPlaceholder } from '@tx-q7700/kit';
import { loadFigures } from '../../data';
import { SpendingFeedActions as Actions, SpendingFeedSelectors as Selectors } from '../../data/contract';
import { SpendingCategoriesFeedComponent } from './spending-categories-feed.component';
import { SpendingFeedGraphComponent } from './spending-feed-graph.component';

/** The page with what was spent in each month, by category. */
@Component({
  selector: 'tmq-spending-feed',
  imports: [
    FormatNumberPipe,
    KitButton,
    KitCard,
    KitFailed,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    SpendingCategoriesFeedComponent,
    SpendingFeedGraphComponent,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'micro.transactions.spending.feed.title' | translate">
      @if (hasFailed()) {
        <kit-failed
          size="page"
          [title]="'micro.transactions.spending-overview.error-state.failed-loading-spending' | translate"
          [kept]="months().length > 0"
          [busy]="isLoadingFeed()"
          (retry)="figures.load()"
        />
      }
      @if (!hasFailed() || months().length > 0) {
        @if (isLoading()) {
          <kit-placeholder shape="amount" [count]="1" />
          <kit-card hasPadding><kit-placeholder shape="chart" /></kit-card>
        } @else {
          <kit-page-header
            [title]="'micro.transactions.spending.feed.title' | translate"
            [value]="total() | formatNumber"
            [subtitle]="'micro.transactions.spending.feed.sub-title' | translate"
          />
          @if (months().length > 0) {
            <kit-card hasPadding>
              <tmq-spending-feed-graph
                [chartData]="months()"
                [chartLabels]="labels()"
                [pickedMonth]="pickedMonth()"
                (selectedMonth)="pick($event)"
              />
              @if (pickedMonth() !== null) {
                <button kitButton attentionLevel="3" size="sm" (click)="pick(null)">
                  {{ 'micro.transactions.spending.feed.all-months' | translate }}
                </button>
              }
            </kit-card>
          }
        }
        @if (figures.names() === 'missing') {
          <kit-failed
            [what]="'micro.transactions.spending.frontpage.missing-categories' | translate"
            (retry)="figures.load()"
          />
        } @else {
          <tmq-spending-categories-feed [categoryFeed$]="categoryFeed$" [isLoadingFeed$]="isLoading$" />
        }
      }
    </kit-page>
  `,
  styles: `
    tmq-spending-feed-graph + button {
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingFeedComponent {
  private readonly store = inject(Store);

  protected readonly categoryFeed$ = this.store.select(Selectors.getSpendingFeedVM);
  protected readonly months = this.store.selectSignal(Selectors.getChartData);
  protected readonly labels = this.store.selectSignal(Selectors.getChartLabels(inject(LOCALE_ID)));
  protected readonly pickedMonth = this.store.selectSignal(Selectors.getSelectedMonth);
  protected readonly total = this.store.selectSignal(Selectors.getIncomeExpensesSum);
  protected readonly isLoadingFeed = this.store.selectSignal(Selectors.getIsLoadingSpendingFeed);
  private readonly error = this.store.selectSignal(Selectors.getSpendingFeedError);

  protected readonly figures = loadFigures(() => this.store.dispatch(Actions.loadSpendingFeedRequest()));
  protected readonly isLoading = computed(
    () => this.figures.names() === 'loading' || (this.isLoadingFeed() && this.months().length === 0),
  );
  protected readonly isLoading$ = toObservable(this.isLoading);
  /** Shows an error instead of an empty list: the spending is unknown, not zero. */
  protected readonly hasFailed = computed(() => !this.isLoading() && !!this.error());

  protected pick(selectedMonth: number | null): void {
    this.store.dispatch(Actions.chartMonthSelected({ selectedMonth }));
  }
}
