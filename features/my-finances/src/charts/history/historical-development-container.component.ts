import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitLoading } from '@tx-q7700/kit';
import { SubscriptionBaseComponent } from '../../base';
import { selectHistoricalWithView, type ViewInfo } from '../../contract';
import { WeaTelemetry } from '../../live';
import { HistoricalDataViewState } from './historical-data-view-state';
import { HistoricalDevelopmentChartComponent } from './historical-development-chart.component';
import { HistoricalDevelopmentEmptyStateComponent } from './historical-development-empty-state.component';

/** How the wealth of the current view has developed, or why that can't be seen. */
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
export class HistoricalDevelopmentContainerComponent extends SubscriptionBaseComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly telemetry = inject(WeaTelemetry);

  readonly animateIn = input(true);
  readonly inCard = input(true);

  protected readonly HistoricalDataViewState = HistoricalDataViewState;
  protected readonly viewState = signal(HistoricalDataViewState.EMPTY_STATE);
  protected readonly isLoading = signal(true);
  /** null after a failure. */
  private hasDataForCurrentView: boolean | null = false;

  ngOnInit(): void {
    this.subscriptions.push(
      this.store.select(selectHistoricalWithView).subscribe(({ historicalData, currentView }) => {
        const { isLoading, dataForCurrentView } = historicalData;
        this.isLoading.set(isLoading);
        this.hasDataForCurrentView = dataForCurrentView && dataForCurrentView.length > 0;
        const contentShown = this.calculateViewState(currentView);
        this.viewState.set(contentShown);
        this.telemetry.logEvent({ type: 'historical_chart_content_shown', contentShown });
      }),
    );
  }

  calculateViewState(currentView: ViewInfo | undefined): HistoricalDataViewState {
    if (currentView?.type === 'ADVISOR') return HistoricalDataViewState.DRAFT_MESSAGE;
    if (this.hasDataForCurrentView === null) return HistoricalDataViewState.ERROR;
    return this.hasDataForCurrentView ? HistoricalDataViewState.CHART : HistoricalDataViewState.EMPTY_STATE;
  }
}
