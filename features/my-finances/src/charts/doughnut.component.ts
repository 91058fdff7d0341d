/*
 * Turns the wealth in the store into the slices of one doughnut, for either values or debts, and
 * fills the hole in its middle. Amounts per category lead to a sum and to sorted slices, and from
 * the slices come the percentages, labels and legend of the inner chart. That chart answers with
 * indexes, which are translated back to categories here. The hole shows an error first, then the
 * hovered or selected slice, and otherwise the sum.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type Amount, AmountPipe, FormatNumberPipe, sumAmounts } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitFlag, KitIcon } from '@tx-q7700/kit';
import { selectWealthState, type WealthCategory } from '../contract';
import { getCategoryAmounts, getChartTitleKey } from '../graph/category-amounts';
import { ChartAnimationService } from '../graph/chart-animation.service';
import { ChartAmountUtil, ValueDebtUtil } from '../model';
import { DoughnutChartComponent, type DoughnutConfig } from './doughnut-chart.component';

interface DoughnutSelection {
  label: string;
  amount: Amount;
  /**
   * Positive for debts too, because a negative amount is divided by a negative sum: −30 of −120
   * gives 25.
   */
  percentageOfTotal: number;
}

interface DoughnutSlice extends DoughnutSelection {
  category: WealthCategory;
}

/** Shows how the customer's values, or his debts, are divided into categories. */
@Component({
  selector: 'my-finances-doughnut',
  imports: [AmountPipe, DoughnutChartComponent, FormatNumberPipe, KitFlag, KitIcon, TranslatePipe],
  template: `
    @if (display()) {
      <div class="doughnut-container" (window:resize)="onResize()" (window:orientationchange)="onResize()">
        <my-finances-doughnut-chart
          [shownInCard]="shownInCard()"
          [percentages]="percentages()"
          [showLegend]="showLegend()"
          [config]="config()"
          [animationDuration]="animationDuration()"
          (elementClicked)="onElementClicked($event)"
          (elementHovered)="onElementHovered($event)"
        />
        <div class="hole">
          @if (hasError()) {
            <kit-flag themeColor="warning" class="values-header-error">
              <kit-icon name="warning" />{{ 'wealth.my-finances.chart.not-available' | translate }}
            </kit-flag>
          } @else if (selectedElement(); as element) {
            <button type="button" (click)="clearSelection()">
              <span class="values-header">{{ element.label }}</span>
              <span class="amount kit-amount">{{ element.amount | amount: { digitsInfo: '1.0-0' } }}</span>
              <span class="percentage-info">{{
                'wealth.my-finances.chart.percentage-of'
                  | translate
                    : {
                        percentage: element.percentageOfTotal | formatNumber: '1.1-1',
                        sum: sum() | amount: { digitsInfo: '1.0-0' },
                      }
              }}</span>
            </button>
          } @else {
            <div>
              <span class="values-header">{{ headerKey() | translate }}</span>
              <span class="amount kit-amount">{{ sum() | amount: { digitsInfo: '1.0-0' } }}</span>
            </div>
          }
        </div>
      </div>
    }
  `,
  styleUrl: './doughnut.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DoughnutComponent {
  private readonly animation = inject(ChartAnimationService);
  private readonly translate = inject(TranslateService);
  /**
   * Read once, as the bank doesn't change while the component lives. Contains one list of colours
   * for each side.
   */
  private readonly colors = ChartAmountUtil.getDoughnutColors(inject(STATIC_MODULE_PROPS).bankNumber);
  private readonly state = inject(Store).selectSignal(selectWealthState);
  /**
   * Undefined while `display` is false, since the chart stands inside that condition.
   */
  private readonly chartComponent = viewChild(DoughnutChartComponent);

  /** Shows debts instead of values. */
  readonly isDebt = input(false, { transform: booleanAttribute });
  readonly shownInCard = input(false);

  /**
   * Serves as key for the amounts of a category and for the colours, so both switch together with
   * `isDebt`.
   */
  private readonly side = computed(() => (this.isDebt() ? 'debt' : 'value'));
  private readonly wealth = computed(() => this.state().wealth);
  /** Before the first answer there is nothing to draw. */
  protected readonly display = computed(() => this.state().viewId !== undefined);
  protected readonly headerKey = computed(() =>
    this.isDebt() ? 'wealth.my-finances.overview.debt' : 'wealth.my-finances.overview.value',
  );
  protected readonly animationDuration = computed(() => {
    // Reads `wealth` so that the duration is determined again each time the chart is redrawn.
    this.wealth();
    return this.animation.doughnutAnimationDuration(this.isDebt());
  });

  /**
   * Still contains categories without an amount. They don't affect the sum, and `slices` leaves
   * them out so that the legend has no lines with 0%.
   */
  private readonly amounts = computed(() =>
    getCategoryAmounts(this.wealth()).map((amounts) => ({ category: amounts.category, amount: amounts[this.side()] })),
  );
  /**
   * The currency is fixed, so the amounts per category have to be in kroner before they get here.
   */
  protected readonly sum = computed((): Amount => {
    const amounts = this.amounts().map(({ amount }) => amount.amount);
    return { amount: sumAmounts(amounts), currencyCode: 'DKK' };
  });
  /** Sorted by amount, the largest first. */
  private readonly slices = computed(() =>
    this.amounts()
      .filter(({ amount }) => amount.amount)
      .sort((a, b) => Math.abs(b.amount.amount) - Math.abs(a.amount.amount))
      .map(({ category, amount }): DoughnutSlice => ({
        category,
        label: this.translate.instant(getChartTitleKey(category)) as string,
        amount,
        percentageOfTotal: (amount.amount / this.sum().amount) * 100,
      })),
  );
  /** If only the mortgages are missing, the values are still complete. */
  protected readonly hasError = computed(() =>
    ValueDebtUtil.hasError(
      this.wealth().messages.filter(({ messageCode }) => this.isDebt() || messageCode !== 'MORTGAGE_UNAVAILABLE'),
    ),
  );

  /**
   * Keeps the order of `slices`. The handlers below depend on it, because they look up the index
   * from the chart in that list.
   */
  protected readonly percentages = computed(() => this.slices().map(({ percentageOfTotal }) => percentageOfTotal));
  /**
   * Without slices the chart draws only its grey ring, and the legend would be an empty list.
   */
  protected readonly showLegend = computed(() => this.slices().length > 0);
  /**
   * Colours go by rank, not by category: the largest slice gets the first colour. A category can
   * therefore change colour when the amounts change.
   */
  protected readonly config = computed((): DoughnutConfig => ({
    name: this.translate.instant(this.headerKey()) as string,
    labels: this.slices().map(({ label }) => label),
    colors: this.colors[this.side()],
  }));

  /**
   * Holds the category instead of the index or the slice. Indexes shift when new amounts change
   * the order, and a stored slice would keep its old numbers.
   */
  private readonly selected = signal<WealthCategory | undefined>(undefined);
  private readonly hovered = signal<WealthCategory | undefined>(undefined);
  /**
   * Looks the category up among the current slices, so its amount and share are up to date. If a
   * category has lost its slice, or none is chosen, the result is undefined and the hole returns
   * to the sum.
   */
  protected readonly selectedElement = computed((): DoughnutSelection | undefined => {
    // Hovering has priority. When the pointer leaves, `hovered` becomes undefined and the clicked
    // slice shows again.
    const category = this.hovered() ?? this.selected();
    return this.slices().find((slice) => slice.category === category);
  });

  /**
   * Called for changes of the window and of the orientation; the query is optional because there
   * may be no chart yet.
   */
  protected onResize(): void {
    this.chartComponent()?.resize();
  }

  protected onElementClicked(index: number): void {
    // An index without a slice gives undefined, which clears the selection instead of failing.
    this.selected.set(this.slices()[index]?.category);
  }

  /** Hovering over a slice shows the same as a click, until the pointer leaves. */
  protected onElementHovered(index: number | undefined): void {
    // Undefined has to be passed on, not ignored, or the last hovered slice would stay in the
    // hole.
    this.hovered.set(index === undefined ? undefined : this.slices()[index]?.category);
  }

  protected clearSelection(): void {
    // Leaves `hovered` as it is: a slice under the pointer remains shown until the chart reports
    // that the pointer has left it.
    this.selected.set(undefined);
  }
}
