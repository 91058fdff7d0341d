/*
 * Turns a summary of investments into an object that is ready to show: titles are translated, and
 * amounts and percentages are already formatted as text. The result comes as a single value once
 * the translations are there, and then the stream completes. Cash and the return since the last
 * login are optional parts, each null when its source value is missing.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import type { InvestmentInsight } from '@tx-q7700/corvelle-sdk/host-apis';
import type { ThemeColor } from '@tx-q7700/kit';
import { map, type Observable, of, take } from 'rxjs';
import { FormatAmountPipe, FormatPercentagePipe } from '../kit';
import type { InsightSummary } from '../gateway';

const TITLE = 'tmq-insight-card.title';
const CASH = 'tmq-insight-card.cash-value';
const SINCE_LAST_LOGIN = 'tmq-insight-card.performance-since-last-login';

/** Creates the texts of the investment card on the start page. */
@Injectable({ providedIn: 'root' })
export class InsightCardService {
  private readonly amount = new FormatAmountPipe();
  private readonly percentage = new FormatPercentagePipe();
  private readonly timeOrDate = new TimeOrDatePipe();
  private readonly translate = inject(TranslateService);

  /** Emits null if there is no market value. */
  mapSummaryToTmqInsightCard$(summary: InsightSummary): Observable<InvestmentInsight | null> {
    const { marketValue, cashValue, lastLogin, returnSinceLastLogin, returnSinceLastLoginPercentage } = summary;
    // Decides on the market value alone, so a summary that has only cash yields null, too.
    if (!marketValue) return of(null);
    // With an array of keys, get yields one object from key to text, hence the cast and the
    // lookups by constant.
    return (this.translate.get([TITLE, CASH, SINCE_LAST_LOGIN]) as Observable<Record<string, string>>).pipe(
      take(1),
      map((texts) => ({
        title: texts[TITLE]!,
        marketValue: this.amount.transform(marketValue),
        cash: cashValue ? { title: texts[CASH]!, amount: this.amount.transform(cashValue) } : null,
        returnSinceLastLogin: lastLogin
          ? {
              title: `${texts[SINCE_LAST_LOGIN]} ${this.timeOrDate.transform(lastLogin)}`,
              amount: this.amount.transform(returnSinceLastLogin),
              percentage: this.percentage.transform(returnSinceLastLoginPercentage),
              flagColor: getFlagColor(returnSinceLastLogin?.amount ?? 0),
            }
          : null,
      })),
    );
  }
}

/**
 * The sign picks the colour: 12.5 gives 'success', -3 gives 'danger', and 0 gives 'semi-light'.
 * The caller turns a missing amount into 0, so it looks like no change.
 */
const getFlagColor = (amount: number): ThemeColor => (amount > 0 ? 'success' : amount < 0 ? 'danger' : 'semi-light');
