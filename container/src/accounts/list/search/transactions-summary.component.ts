/*
 * Shows the result of a search in one of three states, chosen by the latest summary. Before a
 * summary arrives only the heading and the close button are visible; a count of 0 shows the empty
 * state with a description of the search; any other count shows the sums. The component doesn't
 * load or change anything: closing and editing are passed to the parent as outputs. The async pipe
 * subscribes to the summary and unsubscribes when the component goes away.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitIcon, KitStatus } from '@tx-q7700/kit';
import { type Observable, of } from 'rxjs';
import type { CategoryMap, TransactionSearchInput, TransactionsSummary } from '../../contract';
import { emptySearchInput } from '../../store/initial-state';
import { SearchDescriptionService } from './search-description.service';

/** Shows the sums of a search above the transactions that it found. */
@Component({
  selector: 'tmq-transactions-summary',
  imports: [AmountPipe, AsyncPipe, FormatNumberPipe, KitButton, KitEmptyState, KitIcon, KitStatus, TranslatePipe],
  template: `
    <div class="head">
      <h2>{{ 'micro.transactions.searching.result-title' | translate }}</h2>
      <button kitButton size="sm" attentionLevel="3" (click)="closeSearch.emit()">
        {{ 'micro.transactions.summary.close' | translate }}
        <kit-icon name="close" />
      </button>
    </div>
    @let summary = summary$() | async;
    @if (summary?.numberOfTransactions === 0) {
      <kit-status>
        <kit-empty-state
          iconName="search"
          [title]="'micro.transactions.summary.nothing-found' | translate"
          [subtitle]="searchedFor()"
        >
          <p class="kit-muted">{{ 'micro.transactions.summary.booked-only' | translate }}</p>
          <button kitButton attentionLevel="2" (click)="editSearch.emit()">
            {{ 'micro.transactions.summary.edit' | translate }}
          </button>
        </kit-empty-state>
      </kit-status>
    } @else if (summary) {
      <h3>
        <kit-status>
          {{ summary.numberOfTransactions | formatNumber: '1.0-0' }}
          {{ 'micro.transactions.summary.found' | translate }}
        </kit-status>
      </h3>
      <dl>
        <dt>{{ 'micro.transactions.summary.income' | translate }}</dt>
        <dd class="kit-amount">{{ summary.income | amount }}</dd>
        <dt>{{ 'micro.transactions.summary.expenses' | translate }}</dt>
        <dd class="kit-amount">{{ summary.expenses | amount }}</dd>
        <dt>{{ 'micro.transactions.summary.total' | translate }}</dt>
        <dd class="kit-amount">{{ summary.total | amount }}</dd>
      </dl>
      <p class="kit-muted kit-text-sml">{{ 'micro.transactions.summary.booked-only' | translate }}</p>
      <hr class="kit-divider" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .head {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 4px 12px;
    }
    h3 {
      margin-top: var(--kit-space-xs);
    }
    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 4px 12px;
      margin: var(--kit-space-xs) 0 var(--kit-space-s);
    }
    dl + p {
      margin-bottom: var(--kit-space-s);
    }
    dt {
      color: var(--kit-text-color-semi-dark);
    }
    dd {
      margin: 0;
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionsSummaryComponent {
  /**
   * The value is a stream, so the parent passes the observable itself and not its latest result.
   * Without a binding the count is 0, which shows the empty state at once; a parent that is still
   * loading should therefore bind a stream that emits undefined or nothing yet.
   */
  readonly summary$ = input<Observable<TransactionsSummary | undefined>>(
    of({
      numberOfTransactions: 0,
      income: { amount: 0, currencyCode: '' },
      expenses: { amount: 0, currencyCode: '' },
      total: { amount: 0, currencyCode: '' },
    }),
  );
  /**
   * Used only to describe the search in the empty state; changing it doesn't start a new search or
   * affect the sums.
   */
  readonly searchInput = input<TransactionSearchInput>(emptySearchInput);
  /**
   * Supplies the names for the category ids in searchInput. An id that is missing here is left out
   * of the description.
   */
  readonly categories = input<CategoryMap>({});
  /**
   * Emitted from the heading, so the search can be closed in all three states.
   */
  readonly closeSearch = output<void>();
  /**
   * Can be emitted only when nothing was found, since the edit button belongs to the empty state.
   */
  readonly editSearch = output<void>();

  private readonly descriptions = inject(SearchDescriptionService);

  /**
   * Computed lazily: the text is built when the empty state first reads it, and again only after
   * the search or the categories change.
   */
  protected readonly searchedFor = computed(() => this.descriptions.describe(this.searchInput(), this.categories()));
}
