/*
 * Shows the found cost inquiries as a list, or in its place an error with a retry, a loading state
 * or a note that nothing was found. What appears follows from the inputs alone: the error is
 * checked first, then the results. Clicks, retries and requests for more results go out as events,
 * so the parent does the searching and appends further results.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import {
  KitCard,
  KitEmptyState,
  KitFailed,
  KitItem,
  KitLoading,
  KitLoadMore,
  type LoadOnDemandEvent,
} from '@tx-q7700/kit';
import { AmountFormats } from '../shell';
import { TradeFlowTypeKeyPipe } from '../kit';
import type { CostInquiry } from './cost-inquiries';

/** The results of the search for earlier costs. */
@Component({
  selector: 'cx3-search-result-list',
  imports: [
    AmountPipe,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitItem,
    KitLoading,
    KitLoadMore,
    TimeOrDatePipe,
    TradeFlowTypeKeyPipe,
    TranslatePipe,
  ],
  template: `
    @if (error()) {
      <kit-failed
        [title]="'investment.costs.inquiries.error.title' | translate"
        [subtitle]="'investment.costs.inquiries.error.subtitle' | translate"
        (retry)="retry.emit()"
      />
    } @else {
      <kit-loading inCard [loading]="loading()">
        @if (results()?.length) {
          <kit-card>
            @for (result of results(); track result.inquiryId) {
              <kit-item selectable disclosure="arrow-more" (click)="resultSelect.emit(result)">
                <h2>{{ result.assetName }}</h2>
                <p>{{ result.inquiryTime?.epochMilli | timeOrDate }}</p>
                <div slot="end">
                  <div class="kit-amount">{{ result.marketValue | amount: format }}</div>
                  @if (result.buySell; as direction) {
                    <p>{{ direction | tradeFlowTypeKey | translate }}</p>
                  }
                </div>
              </kit-item>
            }
          </kit-card>
          @if (hasAdditionalResults()) {
            <kit-load-more (loadOnDemand)="loadMore.emit($event)" />
          }
        } @else if (results()) {
          <kit-empty-state iconName="search" [subtitle]="'investment.costs.inquiries.no-results.title' | translate" />
        }
      </kit-loading>
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchResultListComponent {
  /** Undefined until the first search has finished. */
  readonly results = input<readonly CostInquiry[]>();
  /**
   * `booleanAttribute` also accepts the bare attribute in a template: an empty string counts as
   * true, while the text "false" counts as false.
   */
  readonly hasAdditionalResults = input(false, { transform: booleanAttribute });
  readonly loading = input(false, { transform: booleanAttribute });
  /**
   * Wins over the other inputs: while it is true, results that were loaded before are not
   * rendered.
   */
  readonly error = input(false, { transform: booleanAttribute });
  /**
   * Passes the event on unchanged together with its `complete` callback, so reporting the end of
   * loading is left to the parent.
   */
  readonly loadMore = output<LoadOnDemandEvent>();
  readonly resultSelect = output<CostInquiry>();
  readonly retry = output();

  /**
   * Has to be a member, because the template can't reach the imported constant.
   */
  protected readonly format = AmountFormats[0];
}
