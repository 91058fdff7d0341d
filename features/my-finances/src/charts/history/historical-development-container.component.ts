/*
 * Decides whether the history chart or a message is shown, and logs that choice. The store's
 * selection feeds `viewState`, which picks the component in the template and also determines
 * whether the spinner may appear. An effect reports the state to telemetry each time the selection
 * changes.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitLoading } from '@tx-q7700/kit';
import { selectHistoricalWithView, type ViewInfo } from '../../contract';
import { WeaTelemetry } from '../../live';
import { HistoricalDataViewState } from './historical-data-view-state';
import { HistoricalDevelopmentChartComponent } from './historical-development-chart.component';
import { HistoricalDevelopmentEmptyStateComponent } from './historical-development-empty-state.component';

/** Shows how the wealth of the current view has developed, or a message if there is nothing to show. */
@Component({
  selector: 'my-finances-historical-development-container',
  imports: [HistoricalDevelopmentChartComponent, HistoricalDevelopmentEmptyStateComponent, KitLoading],
  template: `
    <my-finances-spinner-wrapper inCard [loading]="isLoading()">
      @if (viewState() === HistoricalDataViewState.CHART) {
        <my-finances-historical-development-chart [animateIn]="animateIn()" [inCard]="inCard()" />
      } @else {
        <my-finances-historical-development-empty-state [viewState]="viewState()" />
      }
    </my-finances-spinner-wrapper>
  `,
  styles: `
    :host {
      display: grid;
      align-items: center;
      grid-template-columns: minmax(0, 1fr);
      min-height: 300px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricalDevelopmentContainerComponent {
  readonly animateIn = input(true);
  readonly inCard = input(true);

  /**
   * Templates see only members of the class, so the enum is made one.
   */
  protected readonly HistoricalDataViewState = HistoricalDataViewState;
  private readonly state = inject(Store).selectSignal(selectHistoricalWithView);
  /**
   * `calculateViewState` reads the history from the `state` signal itself, so this value follows
   * changes of the history as well as of the view.
   */
  protected readonly viewState = computed(() => this.calculateViewState(this.state().currentView));
  /** While the history is reloaded, the old chart stays visible. */
  protected readonly isLoading = computed(
    () => this.state().historicalData.isLoading && this.viewState() !== HistoricalDataViewState.CHART,
  );

  constructor() {
    // Injected here because `inject` isn't allowed in the effect's callback, which runs later.
    const telemetry = inject(WeaTelemetry);
    effect(() => {
      // Makes the effect depend on the whole selection. With `viewState` alone, a reload that goes
      // from `CHART` to `CHART` would log nothing.
      this.state();
      telemetry.logEvent({ type: 'historical_chart_content_shown', contentShown: this.viewState() });
    });
  }

  /**
   * The order of the checks matters: a draft is recognised by its view type first, so missing data
   * in a draft isn't reported as an error.
   */
  calculateViewState(currentView: ViewInfo | undefined): HistoricalDataViewState {
    if (currentView?.type === 'ADVISOR') return HistoricalDataViewState.DRAFT_MESSAGE;
    // Null if the history could not be loaded.
    const { dataForCurrentView } = this.state().historicalData;
    if (!dataForCurrentView) return HistoricalDataViewState.ERROR;
    // An empty array is truthy and passes the check above, so a history with no entries ends as
    // `EMPTY_STATE` and not as `ERROR`.
    return dataForCurrentView.length ? HistoricalDataViewState.CHART : HistoricalDataViewState.EMPTY_STATE;
  }
}
