/*
 * Connects two adapters to the same insight card and shows one of them at a time. load reads the
 * toggle, lets both adapters obtain the investment API, and then starts the request of the chosen
 * one; the result reaches the template through that adapter's vm$. The retry button runs load
 * again. Navigation goes through InvestmentCardAdapter in both variants.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { AmountPipe, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { loadInView } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import type { DashboardCard } from '../../contract';
import { InsightOverviewCardComponent } from '../insight-overview-card.component';
import { InvestmentCardAdapter } from './investment-card.adapter';
import { InvestmentSummaryCardAdapter } from './investment-summary-card.adapter';

/** Shows the value of the customer's investments. A toggle decides which of the two adapters provides the content. */
@Component({
  selector: 'tmq-my-investment-overview-card',
  imports: [AmountPipe, AsyncPipe, InsightOverviewCardComponent],
  providers: [InvestmentCardAdapter, InvestmentSummaryCardAdapter],
  template: `
    @if (hasNewReturns()) {
      @if (adapter.vm$ | async; as vm) {
        <tmq-insight-overview-card
          [data]="vm.data"
          [items]="vm.insightItems"
          [keyValue]="vm.marketValue"
          [isLoading]="vm.loading"
          [isError]="!vm.marketValue && !vm.loading"
          (cardClick)="navigateToFeature()"
          (retry)="load()"
        />
      }
    } @else if (summaryAdapter.vm$ | async; as vm) {
      <tmq-insight-overview-card
        [data]="vm.data"
        [items]="vm.insightItems"
        [keyValue]="vm.total || !vm.loading ? (vm.total?.marketValue | amount: wholeAmount) : ''"
        [isLoading]="vm.loading"
        [isError]="!vm.total && !vm.loading"
        (cardClick)="navigateToFeature()"
        (retry)="load()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyInvestmentOverviewCardComponent {
  protected readonly adapter = inject(InvestmentCardAdapter);
  protected readonly summaryAdapter = inject(InvestmentSummaryCardAdapter);
  private readonly toggles = inject(FeatureTogglingService);
  readonly card = input<DashboardCard>();

  /**
   * Until the toggle has been read, the template shows the first variant, whose adapter starts in
   * the loading state.
   */
  protected readonly hasNewReturns = signal(true);
  /**
   * Rounds the total to whole units, as the summary adapter does for its lines.
   */
  protected readonly wholeAmount = {
    digitsInfo: '1.0-0',
    showCurrencyCode: 'showForeignCurrency',
    currencyCodePosition: 'postfix',
  } as const;

  constructor() {
    // The promise can be dropped, because the outcome appears through the signals and vm$.
    loadInView(() => void this.load());
  }

  navigateToFeature(): void {
    this.adapter.navigateToFeature();
  }

  protected async load(): Promise<void> {
    // Takes the first answer and stops listening, so a later change of the toggle has no effect
    // until load runs again.
    this.hasNewReturns.set(await firstValueFrom(this.toggles.isFeatureEnabled('cx3.new-returns.RELEASE.v2')));
    // Both calls must be finished before the request below, since an adapter without its API
    // ignores it. On a retry, an adapter that already has the API returns at once, and just the
    // request is repeated.
    await this.summaryAdapter.loadApi();
    await this.adapter.loadApi();
    if (this.hasNewReturns()) this.adapter.fetchContent();
    else this.summaryAdapter.fetchSummary();
  }
}
