/*
 * Lets the customer switch between the bar chart, the doughnuts and the historical development,
 * and remembers the choice on the device. Window width and feature toggles decide which charts are
 * on offer; the chart shown is then derived from that offer and the stored choice. The choice
 * itself changes only when the customer selects a chart, so a temporary fallback never overwrites
 * it.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  inject,
  input,
  type Signal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type Amount, AmountPipe, deviceStorage, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import {
  DESKTOP,
  KitButton,
  KitCard,
  KitIcon,
  KitSegments,
  mediaQuery,
  Overlays,
  type SegmentItem,
} from '@tx-q7700/kit';
import type { WealthCategory } from '../contract';
import { GraphOverviewComponent } from '../graph/graph-overview.component';
import { WeaTelemetry } from '../live';
import { LackingComponent } from '../model';
import { GraphSettingsComponent } from '../settings/graph-settings.component';
import { DoughnutComponent } from './doughnut.component';
import { HistoricalDevelopmentContainerComponent } from './history/historical-development-container.component';

/** Storage key of the chart that the customer chose last. */
const CHOSEN_CHART = 'wea.my-finances.chart';

/** The charts of the overview, one at a time. */
@Component({
  selector: 'my-finances-chart-area',
  imports: [
    AmountPipe,
    DoughnutComponent,
    GraphOverviewComponent,
    HistoricalDevelopmentContainerComponent,
    KitButton,
    KitCard,
    KitIcon,
    KitSegments,
    LackingComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './chart-area.component.html',
  styleUrl: './chart-area.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartAreaComponent {
  private readonly document = inject(DOCUMENT);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly toggles = inject(FeatureTogglingService);
  private readonly translate = inject(TranslateService);
  /**
   * Calls `toggle`, which reads `toggles`, so the injected services have to be declared above this
   * field.
   */
  private readonly historicalDevelopmentEnabled = this.toggle('wea.historical-development');
  protected readonly historicalDevelopmentByCategoryEnabled = this.toggle('wea.historical-development-by-category');

  readonly manipulationAllowed = input(false);
  readonly totalSum = input<Amount>();

  /** Whether the page has two columns. */
  protected readonly isTwoColumn = mediaQuery(DESKTOP);
  /** On such a wide page, the bars stand in two columns. */
  protected readonly isLargeScreen = mediaQuery('(min-width: 1600px)');

  /**
   * The segments are fixed objects whose texts are translated once, when the component is created.
   * The translations must be loaded by then, and a later change of language doesn't reach them.
   */
  protected readonly barChartSegment = this.segment('bar-chart', 'wealth.my-finances.overview.charts.bar-chart');
  protected readonly valueDoughnutSegment = this.segment(
    'value-doughnut',
    'wealth.my-finances.overview.charts.value-doughnut',
  );
  protected readonly debtDoughnutSegment = this.segment(
    'debt-doughnut',
    'wealth.my-finances.overview.charts.debt-doughnut',
  );
  protected readonly valueDebtDoughnutsSegment = this.segment(
    'value-debt-doughnuts',
    'wealth.my-finances.overview.charts.value-debt-doughnuts',
  );
  protected readonly historicalDevelopmentSegment = this.segment(
    'historical-development',
    'wealth.my-finances.overview.charts.historical-development',
  );
  /** A phone has room for only one doughnut at a time. */
  protected readonly segmentControlItems = computed(() => [
    this.barChartSegment,
    ...(this.isTwoColumn() ? [this.valueDebtDoughnutsSegment] : [this.valueDoughnutSegment, this.debtDoughnutSegment]),
    ...(this.historicalDevelopmentEnabled() ? [this.historicalDevelopmentSegment] : []),
  ]);

  /**
   * Storage is read only here, at creation. With nothing stored, the empty text matches no segment
   * and the bar chart is shown.
   */
  private readonly chosen = signal(deviceStorage.getItem(CHOSEN_CHART) ?? '');
  /**
   * Tries the exact choice, then any doughnut on offer, then the bar chart. If `debt-doughnut` was
   * chosen on a phone, a wide window shows `value-debt-doughnuts`; in the opposite direction
   * `value-doughnut` is shown, as it comes first. `chosen` stays as it was, so returning to the
   * old width brings back the old chart. In the same way a stored history chart appears as soon as
   * its toggle turns true.
   */
  protected readonly selectedSegment = computed(() => {
    const items = this.segmentControlItems();
    const chosen = this.chosen();
    const isDoughnut = (id: string) => id.includes('doughnut');
    return (
      items.find(({ id }) => id === chosen) ??
      // The customer chose a doughnut in a wider or narrower window: show the one that fits this window.
      items.find(({ id }) => isDoughnut(id) && isDoughnut(chosen)) ??
      this.barChartSegment
    );
  });

  protected onChartSelect({ id }: SegmentItem): void {
    // The signal updates the page at once, while the stored value matters only the next time the
    // component is created.
    this.chosen.set(id);
    deviceStorage.setItem(CHOSEN_CHART, id);
    this.telemetry.logAction('chart_selected', { chart: id });
  }

  protected showGraphSettingsModal(): void {
    this.overlays.showModal({ component: GraphSettingsComponent, flavor: 'drawer' });
  }

  protected showChartExplainerModal(): void {
    void this.overlays.showAlert({
      title: this.text('wealth.my-finances.overview.charts.explainer.title'),
      message: this.text('wealth.my-finances.overview.charts.explainer.message'),
      okBtn: this.text('wealth.my-finances.overview.charts.explainer.close'),
    });
  }

  /**
   * Searches the whole document, because the cards lie outside this component. The class
   * `<category>-card` is therefore a contract with the cards. If there is no such card, nothing
   * happens.
   */
  protected scrollToElement(category: WealthCategory): void {
    const card = this.document.querySelector(`.${category}-card`);
    card?.scrollIntoView({ behavior: 'smooth', block: 'center' });
    // Moves the keyboard focus along with the view. Without `preventScroll` the browser would jump
    // to the button and disturb the smooth scrolling.
    card?.querySelector('button')?.focus({ preventScroll: true });
  }

  private segment(id: string, key: string): SegmentItem {
    return { id, text: this.text(key) };
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }

  /**
   * `toSignal` needs an injection context to unsubscribe on destroy, so call this only from field
   * initialisers or the constructor. Until the service answers, the feature counts as disabled.
   */
  private toggle(key: string): Signal<boolean> {
    return toSignal(this.toggles.isFeatureEnabled(key), { initialValue: false });
  }
}
