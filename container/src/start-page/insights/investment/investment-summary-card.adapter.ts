/*
 * Derives the card's total and its lines from the investment summary and the selected
 * classification. loadApi obtains the API and subscribes to three streams, for the summary, the
 * classification and the loading state; fetchSummary then requests the sums, which come back
 * through the first of them. All values meet in the state signal, and vm$ calculates the view
 * model from it, so the order in which they arrive doesn't matter.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { AmountService, ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import {
  INVESTMENT_API,
  type InvestmentApi,
  type InvestmentClassification,
  type InvestmentSummary,
} from '@tx-q7700/corvelle-sdk/host-apis';
import { map } from 'rxjs';
import type { InsightItem } from '../insight-overview-card.component';
import { investmentCardData } from './investment-card-data';

interface SummaryCardState {
  readonly data: ReturnType<typeof investmentCardData>;
  readonly loading: boolean;
  readonly summary: InvestmentSummary | null;
  /**
   * While this is null, the first classification of the summary is shown.
   */
  readonly classification: InvestmentClassification | null;
}

/**
 * There is no entry for 'total', which toItems skips before it looks up a title.
 */
const CLASSIFICATIONS = {
  pension: 'overview.insights.investment.classification.pension',
  powerOfAttorney: 'overview.insights.investment.classification.powerOfAttorney',
  misc: 'overview.insights.investment.classification.misc',
};

/** Calculates the card's content from the sums of all holdings, if the investment application doesn't write it. */
@Injectable()
export class InvestmentSummaryCardAdapter {
  private readonly amounts = inject(AmountService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly translate = inject(TranslateService);
  private api?: InvestmentApi;

  private readonly state = signal<SummaryCardState>({
    data: investmentCardData(this.translate),
    loading: true,
    summary: null,
    classification: null,
  });
  readonly vm$ = toObservable(this.state).pipe(
    map(({ data, loading, summary, classification }) => {
      // With classifications total and pension and nothing selected, this is total. Without a
      // summary both it and the sum below can be missing, and the card gets no total.
      const shown = classification ?? summary?.classifications[0];
      return { data, loading, total: shown && summary?.totals[shown], insightItems: this.toItems(summary, shown) };
    }),
  );

  /** If the investment application can't be loaded, the card shows an error, and the next visit tries again. */
  async loadApi(): Promise<void> {
    // After a success a retry ends here and keeps the existing subscriptions.
    if (this.api) return;
    this.api = await this.apis.getApi(INVESTMENT_API).catch(() => undefined);
    this.initializeState();
  }

  initializeState(): void {
    // Without an API no stream would ever end the loading state, so it is set to false here. The
    // card then has neither a total nor anything to wait for, and shows the error.
    this.patch({ data: investmentCardData(this.translate), loading: this.api !== undefined });
    // The DestroyRef is passed in because the injection context is gone after the await in
    // loadApi.
    const untilDestroyed = <T>() => takeUntilDestroyed<T>(this.destroyRef);
    this.api
      ?.getSummary()
      .pipe(untilDestroyed())
      .subscribe((summary) => this.patch({ summary }));
    this.api
      ?.getSelectedClassification()
      .pipe(untilDestroyed())
      .subscribe((classification) => this.patch({ classification }));
    this.api
      ?.isLoadingSummary()
      .pipe(untilDestroyed())
      .subscribe((loading) => this.patch({ loading }));
  }

  fetchSummary(): void {
    this.api?.fetchSummary();
  }

  /** Returns the parts that add up to the total. */
  private toItems(summary: InvestmentSummary | null, shown?: InvestmentClassification): InsightItem[] {
    // The other classifications are parts themselves and aren't divided any further, so selecting
    // the pension, for example, gives no lines.
    if (!summary || shown !== 'total') return [];
    // flatMap lets an entry drop out by returning an empty array. This applies to the total, which
    // is already the key figure, and to classifications without a sum.
    return summary.classifications.flatMap((classification) => {
      const total = summary.totals[classification];
      if (classification === 'total' || !total) return [];
      const title = this.translate.instant(CLASSIFICATIONS[classification]) as string;
      // '1.0-0' means at least one digit before the decimal separator and none after it: 300000
      // becomes 300.000 in the Danish format.
      return [{ title, value: this.amounts.formatAmount(total.marketValue, { digitsInfo: '1.0-0' }) }];
    });
  }

  private patch(change: Partial<SummaryCardState>): void {
    this.state.update((state) => ({ ...state, ...change }));
  }
}
