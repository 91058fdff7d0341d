import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Go } from '../../../core/contract';
import { fetchLoansSummary, type LoansSummary, selectLoansSummary } from '../../../living/contract';
import { OverviewCardType } from '../../contract';
import type { OverviewCardData } from '../../overview/overview-card.component';
import { insightOf } from '../insight-cards';
import type { InsightItem } from '../insight-overview-card.component';

@Injectable()
export class LivingCardAdapter {
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly insight = insightOf({ type: OverviewCardType.LIVING })!;

  private readonly data: OverviewCardData = {
    hasContent: true,
    hasHeader: true,
    hasFooter: false,
    showDisclosure: true,
    title: this.translate.instant(this.insight.titleKey),
    errorTitle: this.translate.instant('overview.insights.living.failed'),
  };
  readonly vm$ = this.store.select(selectLoansSummary).pipe(
    map((state) => {
      const summary = state?.loansSummary?.total ?? undefined;
      const loading = !summary && !!state?.behaviours?.loading;
      const showRepaidAmount = !!summary?.repaidAmount || !summary?.monthlyPaymentsBeforeTax;
      const amount = (showRepaidAmount ? summary?.repaidAmount : summary?.monthlyPaymentsBeforeTax) ?? '';
      return {
        // A customer without loans has no figures, so the card shows only its title.
        data: { ...this.data, hasPadding: loading || !!amount },
        summary,
        showRepaidAmount,
        amount,
        insightItems: this.toItems(summary, showRepaidAmount),
        loading,
        isError: !amount && (!state || !!state.behaviours.error),
      };
    }),
  );

  fetchLoanSummary(): void {
    this.store.dispatch(fetchLoansSummary());
  }

  cardClicked(): void {
    this.store.dispatch(Go.withUrl(this.insight.link[this.isPhone ? 'phone' : 'web']));
  }

  /** Returns the monthly payment, unless it is already shown as the key figure. */
  private toItems(summary: LoansSummary | undefined, showRepaidAmount: boolean): InsightItem[] {
    const value = summary?.monthlyPaymentsBeforeTax;
    if (!value || !showRepaidAmount) return [];
    return [{ title: this.translate.instant('overview.insights.livingTile_paymentsPreTax'), value }];
  }
}
