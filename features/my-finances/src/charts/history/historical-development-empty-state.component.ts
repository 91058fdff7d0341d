/*
 * Renders one of three messages in place of the history chart, chosen by the `viewState` input.
 * Only the error message offers a way on: its retry event dispatches a new request for the
 * history. The component keeps no result itself; a new outcome reaches it through the input, or
 * the parent replaces it with the chart.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState, KitFailed } from '@tx-q7700/kit';
import { WealthActions } from '../../contract';
import { HistoricalDataViewState } from './historical-data-view-state';

/** Explains why there is no history chart. */
@Component({
  selector: 'my-finances-historical-development-empty-state',
  imports: [KitEmptyState, KitFailed, TranslatePipe],
  template: `
    @switch (viewState()) {
      @case (HistoricalDataViewState.EMPTY_STATE) {
        <kit-empty-state
          iconName="investment"
          [title]="'wealth.my-finances.overview.charts.historical-development.empty-state.title' | translate"
          [subtitle]="'wealth.my-finances.overview.charts.historical-development.empty-state.message' | translate"
        />
      }
      @case (HistoricalDataViewState.ERROR) {
        <kit-failed
          [title]="'wealth.my-finances.overview.charts.historical-development.error-state.title' | translate"
          [subtitle]="'wealth.my-finances.overview.charts.historical-development.error-state.message' | translate"
          (retry)="readAgain()"
        />
      }
      @case (HistoricalDataViewState.DRAFT_MESSAGE) {
        <h2>{{ 'wealth.my-finances.overview.charts.historical-development.draft-message' | translate }}</h2>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      height: 100%;
    }
    h2 {
      margin-block: 64px;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoricalDevelopmentEmptyStateComponent {
  private readonly store = inject(Store);

  /**
   * `CHART` is a possible value too, but has no case in the template, so nothing would be rendered
   * for it.
   */
  readonly viewState = input.required<HistoricalDataViewState>();

  protected readonly HistoricalDataViewState = HistoricalDataViewState;

  /**
   * Returns at once, without waiting for an answer. The action carries no view id, and its outcome
   * is reported by `getHistoricalDataSuccess` or `getHistoricalDataFailed`.
   */
  protected readAgain(): void {
    this.store.dispatch(WealthActions.getHistoricalData());
  }
}
