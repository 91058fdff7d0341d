/*
 * Loads the options of a cost search, derives a default owner and period from them, and searches
 * again whenever either choice changes. Data flows in one direction: the setup feeds two linked
 * signals, an effect watches these, and search restarts the paged results that the template hands
 * to the list. Setup and results are loaded separately, so a failed search keeps the search
 * parameters on the page and has its own retry.
 */
import { ChangeDetectionStrategy, Component, effect, inject, linkedSignal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitPlaceholder, KitTitle, type LoadOnDemandEvent } from '@tx-q7700/kit';
import { map } from 'rxjs';
import { InvestmentModalsService, Loaded, LoadedPages } from '../shell';
import { CostsService } from '../gateway';
import type { DateRange } from '../kit';
import {
  type CostAccountOwner,
  type CostInquiriesCriteria,
  type CostInquiriesSetup,
  type CostInquiry,
  inquiries,
  inquiriesSetup,
} from './cost-inquiries';
import { endOfDay, lastYearUntil } from './periods';
import { SearchParametersComponent } from './search-parameters.component';
import { SearchResultListComponent } from './search-result-list.component';

/** A search for the costs that the customer was shown before earlier orders. */
@Component({
  selector: 'cx3-cost-inquiries',
  imports: [
    KitCard,
    KitFailed,
    KitPlaceholder,
    KitTitle,
    SearchParametersComponent,
    SearchResultListComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.costs.inquiries.title' | translate }}</kit-title>
    @if (setup$(); as setup) {
      <cx3-search-parameters
        [setup]="setup"
        [selectedOwner]="selectedAccountOwner$()"
        [selectedDateRange]="selectedDateRange$()"
        (selectedOwnerChange)="setOwnerTo($event)"
        (selectedDateRangeChange)="setDateRangeTo($event)"
      />
      <cx3-search-result-list
        [results]="results$()"
        [hasAdditionalResults]="hasAdditionalResults$()"
        [loading]="loadingResults$()"
        [error]="resultsError$()"
        (loadMore)="loadAdditionalResults($event)"
        (resultSelect)="showDetailsFor($event)"
        (retry)="results.reload()"
      />
    } @else if (setup.hasFailed()) {
      <kit-failed
        [title]="'investment.costs.inquiries.error.title' | translate"
        [subtitle]="'investment.costs.inquiries.error.subtitle' | translate"
        (retry)="loadSetup()"
      />
    } @else {
      <kit-card><kit-placeholder /></kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CostInquiriesComponent {
  private readonly costs = inject(CostsService);
  private readonly modals = inject(InvestmentModalsService);

  protected readonly setup = new Loaded<CostInquiriesSetup>();
  protected readonly results = new LoadedPages<CostInquiry>(({ inquiryId }) => inquiryId);
  protected readonly setup$ = this.setup.value;
  /**
   * Starts with the first owner and keeps the customer's choice until a new setup arrives, which
   * resets it. It is undefined if the list is empty.
   */
  protected readonly selectedAccountOwner$ = linkedSignal(() => this.setup$()?.accountOwners[0]);
  /**
   * The default period ends at the setup's endDate, and minDate can shorten it: with a minDate 90
   * days before the end, it covers those 90 days instead of a year.
   */
  protected readonly selectedDateRange$ = linkedSignal<Required<DateRange> | undefined>(() => {
    const setup = this.setup$();
    return setup && lastYearUntil(setup.endDate, setup.minDate);
  });
  protected readonly results$ = this.results.value;
  protected readonly hasAdditionalResults$ = this.results.hasMore;
  protected readonly loadingResults$ = this.results.isLoading;
  protected readonly resultsError$ = this.results.hasFailed;

  constructor() {
    this.loadSetup();
    effect(() => {
      // Both signals are read here, outside untracked, because these reads are what makes the
      // effect run again.
      const [owner, range] = [this.selectedAccountOwner$(), this.selectedDateRange$()];
      // The range is missing until the setup has loaded, whereas a missing owner doesn't stop the
      // search. Without untracked, signals read while the search starts would become dependencies
      // too and could trigger further searches.
      if (range) untracked(() => this.search(owner, range));
    });
  }

  protected loadSetup(): void {
    // An answer that doesn't fit the description, for example one without accountOwners, counts as
    // a failed load and leads to the error with its retry button.
    this.setup.load(this.costs.getCostInquiriesSetup().pipe(understand(inquiriesSetup)));
  }

  protected setOwnerTo(owner: CostAccountOwner): void {
    this.selectedAccountOwner$.set(owner);
  }

  protected setDateRangeTo(range: Required<DateRange>): void {
    // A reversed range is ignored and the previous one stays selected. Equal dates are allowed and
    // mean a single day.
    if (range.from <= range.to) this.selectedDateRange$.set(range);
  }

  protected loadAdditionalResults(event: LoadOnDemandEvent): void {
    this.results.loadMore(event);
  }

  protected showDetailsFor({ inquiryId }: CostInquiry): void {
    this.modals.showModal('CUSTODY_ACCOUNT_COSTS_HISTORY_DETAILS', { modalConfig: { componentProps: { inquiryId } } });
  }

  private search(owner: CostAccountOwner | undefined, { from, to }: Required<DateRange>): void {
    // The chosen end date is extended to the last millisecond of its day, so that inquiries made
    // during that day are included.
    const criteria = { accountOwnerId: owner?.id, periodStart: from.getTime(), periodEnd: endOfDay(to).getTime() };
    // The criteria are built once and reused for every page of this search; just the page number
    // varies. A new choice of owner or period starts over with new criteria.
    this.results.start(criteria, (page) =>
      this.costs.search({ ...criteria, page } satisfies CostInquiriesCriteria).pipe(
        understand(inquiries),
        map(({ results, hasAdditionalResults }) => ({ items: results, hasMore: hasAdditionalResults })),
      ),
    );
  }
}
