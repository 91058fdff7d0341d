/*
 * Switches one card between the chart of the year and the chart of the month. The parent passes
 * both sets of observables, and the signal isMonthlyChart decides which branch of the template
 * exists, and so which set is subscribed. A press on the chart or on the button emits that same
 * signal, so the parent learns which period was on show.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitCard, KitSegments, type SegmentItem } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import type { SpendingCardChart } from '../../data/contract';
import { SpendingChartComponent } from './spending-chart.component';

/** Shows the spending of this year or this month, compared with the one before. */
@Component({
  selector: 'tmq-spending-graph-card',
  imports: [AsyncPipe, KitButton, KitCard, KitSegments, SpendingChartComponent, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <div class="kit-stack">
        <div class="header">
          <h2>
            {{
              (isMonthlyChart()
                ? 'micro.transactions.spending.frontpage.card.title-month'
                : 'micro.transactions.spending.frontpage.card.title-year'
              ) | translate
            }}
          </h2>
          <kit-segments size="sm" [items]="defaultItems" (segmentSelect)="onSegmentSelect($event)" />
        </div>
        @if (isMonthlyChart()) {
          <tmq-spending-chart
            isMonthlyChart
            [percentageDifference]="(monthPercentageDifference$() | async) ?? undefined"
            [chartData]="(chartMonthlyData$() | async) ?? noData"
            [currentAmount]="(currentMonthAmount$() | async) ?? undefined"
            [chartLabels]="(currentMonthLabels$() | async) ?? []"
            (click)="onCardClicked()"
          />
        } @else {
          <tmq-spending-chart
            [percentageDifference]="(yearPercentageDifference$() | async) ?? undefined"
            [chartData]="(chartYearlyData$() | async) ?? noData"
            [currentAmount]="(currentYearAmount$() | async) ?? undefined"
            [chartLabels]="(currentYearLabels$() | async) ?? []"
            (click)="onCardClicked()"
          />
        }
        <!-- For customers who can't press the chart, such as those with a screen reader. -->
        <button kitButton attentionLevel="3" (click)="onCardClicked()">
          {{ 'micro.transactions.spending.frontpage.card.open' | translate }}
        </button>
      </div>
    </kit-card>
  `,
  styles: `
    .header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-xs);
    }
    tmq-spending-chart {
      cursor: pointer;
    }
    button {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpendingGraphCardComponent {
  private readonly translate = inject(TranslateService);

  /**
   * The inputs come in two sets of four, year and month. Changing the segment destroys one chart
   * and its subscriptions and creates the other, so each observable should give its latest value
   * to a new subscriber, as a store selector does. Otherwise the new chart stays empty until the
   * next change.
   */
  readonly chartYearlyData$ = input.required<Observable<SpendingCardChart>>();
  readonly currentYearAmount$ = input.required<Observable<number | undefined>>();
  readonly yearPercentageDifference$ = input.required<Observable<number | undefined>>();
  readonly currentYearLabels$ = input.required<Observable<readonly string[]>>();
  readonly chartMonthlyData$ = input.required<Observable<SpendingCardChart>>();
  readonly currentMonthAmount$ = input.required<Observable<number | undefined>>();
  readonly monthPercentageDifference$ = input.required<Observable<number | undefined>>();
  readonly currentMonthLabels$ = input.required<Observable<readonly string[]>>();
  /** Emits true if the month was shown, false for the year. */
  readonly chartClicked = output<boolean>();

  /**
   * Stands in while the async pipe still gives null, because the chart requires its data. It is
   * one fixed object, so repeated checks don't look like new data to the chart.
   */
  protected readonly noData: SpendingCardChart = { current: [], previous: [] };
  /**
   * The texts are translated once, when the component is created. The ids are not shown to the
   * customer and must stay untranslated, because onSegmentSelect() compares them.
   */
  protected readonly defaultItems: readonly SegmentItem[] = [
    { text: this.translate.instant('micro.transactions.spending.frontpage.card.segment-year'), id: 'Year' },
    { text: this.translate.instant('micro.transactions.spending.frontpage.card.segment-month'), id: 'Month' },
  ];
  /**
   * The card starts with the year.
   */
  protected readonly isMonthlyChart = signal(false);

  /**
   * Only the exact id 'Month' selects the month; another id falls back to the year.
   */
  protected onSegmentSelect({ id }: SegmentItem): void {
    this.isMonthlyChart.set(id === 'Month');
  }

  /**
   * The chart and the button are siblings in the template, so a single press reaches only one of
   * them and emits once.
   */
  protected onCardClicked(): void {
    this.chartClicked.emit(this.isMonthlyChart());
  }
}
