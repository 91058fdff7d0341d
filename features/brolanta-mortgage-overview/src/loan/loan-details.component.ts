/*
 * Turns a loan's instalments, product and funding into rows for three cards, and opens an
 * explanation of the yearly interest. The loan's id comes from the page's service, and `forLoan`
 * feeds it to a request; the funding takes a second step, as its id is found in the product. A
 * mapper per card then formats the answer. The payment card depends on its own request, while a
 * failed product request leaves both terms and funding without rows.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FormatNumberService, LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, Overlays } from '@tx-q7700/kit';
import { map, type Observable, switchMap } from 'rxjs';
import { FundingService } from '../gateway/funding.service';
import { MortgageLoansService } from '../gateway/mortgage-loans.service';
import {
  type FundingAnswer,
  type InstalmentsAnswer,
  InterestRateType,
  type LoanProductAnswer,
} from '../gateway/records';
import { BqAmount0Pipe, YearlyInterestMarginSumAmountPipe, YearMonthDurationPipe } from './detail-pipes';
import { ExpectedInterestExpenseInformationComponent } from './expected-interest-expense-information.component';
import { type LoanDetailsItem, LoanDetailsViewComponent } from './loan-details-view.component';
import { LoanPageService } from './loan-page.service';

const RATE_TYPES: Readonly<Partial<Record<InterestRateType, string>>> = {
  [InterestRateType.Adjustable]: 'housing.loan-details.adjustable-rate',
  [InterestRateType.Fixed]: 'housing.loan-details.fixed-rate',
  [InterestRateType.Variable]: 'housing.loan-details.variable-rate',
};

/** Rows without a value are left out. */
const hasValue = ({ value }: LoanDetailsItem) => value !== '';

/** The details of a loan: payment, terms and the bond behind it. */
@Component({
  selector: 'app-loan-details',
  imports: [KitButton, KitIcon, LoanDetailsViewComponent, TranslatePipe],
  template: `
    <div class="kit-stack">
      <app-loan-details-view headline="housing.loan-details.payment" [items$]="payment$" />
      <button kitButton attentionLevel="4" (click)="explainInterestExpense()">
        <kit-icon name="information" />{{ 'housing.loan-details.explain-interest-expense' | translate }}
      </button>
    </div>
    <div class="kit-stack">
      <app-loan-details-view headline="housing.loan-details.terms" [items$]="terms$" />
      <app-loan-details-view headline="housing.loan-details.funding" [items$]="funding$" />
    </div>
  `,
  host: { class: 'kit-two' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanDetailsComponent {
  private readonly page = inject(LoanPageService);
  private readonly loans = inject(MortgageLoansService);
  private readonly fundings = inject(FundingService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly numbers = inject(FormatNumberService);
  private readonly longDate = new LongDatePipe();
  private readonly amount = inject(BqAmount0Pipe);
  private readonly duration = inject(YearMonthDurationPipe);
  private readonly yearlySum = inject(YearlyInterestMarginSumAmountPipe);

  /**
   * The terms and the funding both build on this observable. It must stand above them and below
   * `page`, because field initializers run in order and `forLoan` reads `page` at once.
   */
  private readonly product$ = this.forLoan((id) => this.loans.getProductForLoanId$(id));
  protected readonly payment$ = this.forLoan((id) => this.loans.getInstalmentsForLoanId$(id)).pipe(
    map((instalments) => this.toPayment(instalments)),
  );
  protected readonly terms$ = this.product$.pipe(map((product) => this.toTerms(product)));
  /**
   * Loads in sequence: the product first, then the funding that its `bqFundingId` points to. If
   * just the second request fails, the terms still show.
   */
  protected readonly funding$ = this.product$.pipe(
    switchMap(({ bqFundingId }) => this.fundings.getFundingById$(bqFundingId)),
    map((funding) => this.toFunding(funding)),
  );

  protected explainInterestExpense(): void {
    this.overlays.showModal({ component: ExpectedInterestExpenseInformationComponent, flavor: 'drawer' });
  }

  /**
   * Runs `read` again when the id in the address changes. `switchMap` drops the subscription for
   * the former loan, so its late answer can't appear under the new one.
   */
  private forLoan<T>(read: (id: string) => Observable<T>): Observable<T> {
    return this.page.getBqLoanId$().pipe(switchMap(read));
  }

  /**
   * Without a current instalment the next payment stays as a row with a dash, while the repayment
   * row goes. Interest of 9000 and a margin of 500 give 9,500; if one of them is missing,
   * `yearlyInterest` is undefined, becomes an empty value and its row is dropped.
   */
  private toPayment({ currentInstalment, expectedInterestExpense }: InstalmentsAnswer): LoanDetailsItem[] {
    const yearlyInterest = expectedInterestExpense && this.yearlySum.transform(expectedInterestExpense);
    const payment: LoanDetailsItem[] = currentInstalment
      ? [
          {
            title: 'housing.next-payment',
            subTitle: this.longDate.transform(currentInstalment.dueDate),
            value: this.amount.transform(currentInstalment.payment),
            emphasizeTitle: true,
            emphasizeValue: true,
          },
          { title: 'housing.loan-details.repayment', value: this.amount.transform(currentInstalment.repayment) },
        ]
      : [{ title: 'housing.next-payment', value: '–' }];
    return [...payment, { title: 'housing.loan-details.interest-expense', value: yearlyInterest ?? '' }].filter(
      hasValue,
    );
  }

  /**
   * A missing interest rate gives a dash, so its row survives the filter; a missing tenor gives an
   * empty value and doesn't. For `interestOnlyEndDate` null and undefined differ: null shows the
   * text for no such period, undefined hides the row.
   */
  private toTerms(product: LoanProductAnswer): LoanDetailsItem[] {
    const { interestRate, interestRateType, nextInterestRateResetDate, interestOnlyEndDate, remainingTenor } = product;
    return [
      {
        title: 'housing.loan-details.interest-rate',
        value: this.numbers.formatPercentage(interestRate) || '–',
        subTitle: interestRateType && RATE_TYPES[interestRateType],
        subValue: this.until(nextInterestRateResetDate),
      },
      {
        title: 'housing.loan-details.remaining-tenor',
        value: remainingTenor ? this.duration.transform(remainingTenor) : '',
      },
      {
        title: 'housing.loan-details.interest-only',
        value: interestOnlyEndDate === null ? 'housing.loan-details.no-interest-only' : this.until(interestOnlyEndDate),
      },
    ].filter(hasValue);
  }

  /**
   * Isn't filtered by `hasValue`, because the first row has a title but an empty value and would
   * vanish. Without a `displayName` the `isinCode` becomes the title and the subtitle stays
   * undefined, so the code isn't shown twice. A price of 0 is still shown, since just undefined
   * leaves the row out.
   */
  private toFunding({ displayName, isinCode, price, priceDate }: FundingAnswer): LoanDetailsItem[] {
    return [
      { title: displayName ?? isinCode ?? '–', value: '', subTitle: displayName && isinCode },
      ...(price === undefined
        ? []
        : [
            {
              title: 'housing.loan-details.price',
              value: this.numbers.formatNumber(price),
              subTitle: this.longDate.transform(priceDate),
            },
          ]),
    ];
  }

  /**
   * An empty result hides the text below the interest rate, and as the value of the interest-only
   * row it removes that row.
   */
  private until(day: string | undefined): string {
    return day ? this.translate.instant('housing.loan-details.until', { date: this.longDate.transform(day) }) : '';
  }
}
