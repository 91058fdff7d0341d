import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { InterestExpense, PartnerAmount, YearsAndMonths } from '../gateway/records';
import { BqAmountPipe } from '../shared/bq-amount.pipe';

/** Formats an amount without decimals. Empty if the amount is missing. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'bqAmount0' })
export class BqAmount0Pipe implements PipeTransform {
  private readonly amount = inject(BqAmountPipe);

  transform(amount: PartnerAmount | null | undefined): string {
    return this.amount.transform(amount, { digitsInfo: '1.0-0' });
  }
}

/** Formats a duration as "24 years 6 months". Leaves out parts that are 0. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'yearMonthDuration' })
export class YearMonthDurationPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform({ years, months }: YearsAndMonths): string {
    const parts = [
      this.part(years, 'housing.year', 'housing.years'),
      this.part(months, 'housing.month', 'housing.months'),
    ].filter(Boolean);
    return parts.join(' ') || `0 ${this.translate.instant('housing.months')}`;
  }

  private part(count: number, one: string, more: string): string {
    return count > 0 ? `${count} ${this.translate.instant(count === 1 ? one : more)}` : '';
  }
}

/** Adds up the interest and the margin of a year. Undefined if one of them is missing. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'yearlyInterestMarginSumAmount' })
export class YearlyInterestMarginSumAmountPipe implements PipeTransform {
  private readonly amount = inject(BqAmount0Pipe);

  transform({ interest, interestMargin }: InterestExpense): string | undefined {
    if (!interest || !interestMargin) return undefined;
    return this.amount.transform({ value: interest.value + interestMargin.value, currency: interest.currency });
  }
}
