/*
 * Draws the bar graph of all categories from the wealth in the store. The amounts of every
 * category are computed first; the common axis is taken from all of them, and the rows from those
 * that pass `isShown`. A click on a row expands the card of its category and then tells the
 * parent, while the link inside a row starts adding the missing item.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { AddItemService } from '../add';
import { ToggleDetailsService } from '../cards';
import { selectWealthState, type WealthCategory } from '../contract';
import { WeaTelemetry } from '../live';
import { type CategoryAmounts, LackingComponent } from '../model';
import { getCategoryAmounts, getChartTitleKey, getGraphId } from './category-amounts';
import { CategoryBarChartComponent } from './category-bar-chart.component';
import { ChartAnimationService } from './chart-animation.service';

/** Shows the values and debts of all categories as bars on the same scale, and the total sum. */
@Component({
  selector: 'my-finances-graph-overview',
  imports: [AmountPipe, CategoryBarChartComponent, LackingComponent, TranslatePipe],
  template: `
    @if (display()) {
      @for (amounts of rows(); track amounts.category) {
        <div class="chart-category-container" [class.x-padding]="!shownInCard()" [id]="getGraphId(amounts.category)">
          <my-finances-chart
            [data]="amounts"
            [max]="chartMax()"
            [title]="getChartTitleKey(amounts.category)"
            [animationDuration]="animationDuration()"
            [showDebtWarning]="amounts.category === 'REAL_ESTATE' && amounts.hasError"
            [showNudging]="manipulationAllowed()"
            (click)="navigateToElement(amounts.category)"
            (addButtonClicked)="navigateToModal($event)"
          />
        </div>
      }
      <div id="graph-overview-total" [class.x-padding]="!shownInCard()">
        <span>{{ 'wealth.my-finances.overview.total' | translate }}</span>
        <span class="kit-amount">{{ wealth().sums.total | amount: { digitsInfo: '1.0-0' } }}</span>
      </div>
      <my-finances-lacking [class.x-padding]="!shownInCard()" />
    }
  `,
  styleUrl: './graph-overview.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GraphOverviewComponent {
  private readonly addition = inject(AddItemService);
  private readonly animation = inject(ChartAnimationService);
  private readonly details = inject(ToggleDetailsService);
  private readonly telemetry = inject(WeaTelemetry);

  /**
   * The bare attribute `display` counts as true. While it is false nothing is rendered, and no
   * animation is used up.
   */
  readonly display = input(false, { transform: booleanAttribute });
  /**
   * Reaches the rows as `showNudging`, so without it no row offers to add a home or car.
   */
  readonly manipulationAllowed = input(false);
  readonly shownInCard = input(false);
  readonly elementToNavigateTo = output<WealthCategory>();

  /**
   * Templates reach only members of the class, so the imported functions are exposed as fields.
   */
  protected readonly getChartTitleKey = getChartTitleKey;
  protected readonly getGraphId = getGraphId;

  private readonly state = inject(Store).selectSignal(selectWealthState);
  protected readonly wealth = computed(() => this.state().wealth);
  /**
   * The service counts each call as a drawing, so the caching of `computed` matters: repeated
   * reads for the same wealth keep their duration. If the first wealth object gives 1000, the next
   * one gives 0 until the service is reset.
   */
  protected readonly animationDuration = computed(() => {
    // Reads `wealth` so that the duration is determined again each time the chart is redrawn.
    this.wealth();
    return this.animation.barChartAnimationDuration();
  });
  private readonly amounts = computed(() => getCategoryAmounts(this.wealth()));
  protected readonly rows = computed(() => this.amounts().filter(isShown));
  /**
   * Debts are negative, so their sign is turned before comparing. A value of 300,000 and a debt of
   * −500,000 give an axis that ends at 500,000. Hidden categories count too.
   */
  protected readonly chartMax = computed(
    // An axis from 0 to 0 can't be drawn.
    () => Math.max(...this.amounts().flatMap(({ value, debt }) => [value.amount, -debt.amount])) || 1,
  );

  /**
   * Expands the card before emitting, so a listener finds it expanded already.
   */
  protected navigateToElement(category: WealthCategory): void {
    this.telemetry.logAction('graph_category_clicked', { category });
    this.details.expand(category);
    this.elementToNavigateTo.emit(category);
  }

  /**
   * Reached only for real estate and vehicles, since no other row shows the link.
   */
  protected navigateToModal(category: WealthCategory): void {
    void this.addition.open(category, 'value');
  }
}

/** Shows categories that have a value or a debt. Real estate is shown even if its loans could not be loaded. */
function isShown({ category, value, debt, hasError }: CategoryAmounts): boolean {
  // Must come first: with value and debt both 0, the test below would drop the row.
  if (category === 'REAL_ESTATE' && hasError) return true;
  // An error hides a row that has only a debt. An investment debt of −5 with an error disappears,
  // but a value of 5 would keep the row.
  return value.amount !== 0 || (debt.amount !== 0 && !hasError);
}
