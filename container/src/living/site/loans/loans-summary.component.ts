/*
 * Decides which totals of the loans are shown, and which of them is the headline. The repaid
 * amount comes first; the monthly payments take its place if only they are known. All decisions
 * are derived from `summary`, so they follow the input without any state of their own.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitAvatar,
  KitCard,
  KitFlag,
  KitIcon,
  KitItem,
  KitProgressCircle,
  type Size,
  type ThemeColor,
} from '@tx-q7700/kit';
import type { LoansSummary } from '../../base/contract';
import { LivingItemComponent } from '../../base/inputs/living-item.component';

/**
 * Unlike a truthiness check, this lets 0 and empty text count as present.
 */
const isPresent = (value: unknown) => value !== null && value !== undefined;

/** Totals of all the customer's loans: the repaid amount, the monthly payments and the debt. */
@Component({
  selector: 'qzl-loans-summary',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitCard, KitFlag, KitIcon, KitItem, KitProgressCircle, LivingItemComponent, TranslatePipe],
  templateUrl: './loans-summary.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
    .headline {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-s);
    }
    .headline .kit-text-display {
      font-size: min(var(--kit-font-size-display), 11vw); /* so that millions fit on a phone */
      white-space: nowrap;
    }
  `,
})
export class LoansSummaryComponent {
  readonly loansSummary = input<LoansSummary | null>();
  readonly gaugeSize = input<Size>('md');
  readonly avatarBgColor = input<ThemeColor>('white');

  /**
   * A missing or null summary becomes an empty object, so that the other members can destructure
   * it without checks.
   */
  protected readonly summary = computed((): LoansSummary => this.loansSummary() ?? {});
  /**
   * Checks for truthy values, so a ratio of 0 alone gives no headline, although `hasRatio` is true
   * for it.
   */
  protected readonly hasHeadline = computed(() => {
    const { repaidAmount, repaidRatio, monthlyPaymentsBeforeTax } = this.summary();
    return !!(repaidAmount || repaidRatio || monthlyPaymentsBeforeTax);
  });
  protected readonly hasRatio = computed(() => isPresent(this.summary().repaidRatio));
  /**
   * The third condition concerns the note on the dates of the debt, which needs the repaid amount
   * as headline and at least one entry.
   */
  protected readonly hasRows = computed(() => {
    const { outstandingDebt, outstandingDebtInfo } = this.summary();
    return (
      !!outstandingDebt ||
      this.showMonthlyPaymentUnderneath() ||
      (this.showRepaidAmount() && !!outstandingDebtInfo?.length)
    );
  });

  /**
   * Also true if both amounts are missing. It is false only if the payments are known and the
   * repaid amount isn't.
   */
  showRepaidAmount(): boolean {
    const { repaidAmount, monthlyPaymentsBeforeTax } = this.summary();
    return isPresent(repaidAmount) || !isPresent(monthlyPaymentsBeforeTax);
  }

  amount(): string | null | undefined {
    return this.showRepaidAmount() ? this.summary().repaidAmount : this.summary().monthlyPaymentsBeforeTax;
  }

  /**
   * Avoids showing the payments twice: if they are the headline already, `showRepaidAmount()` is
   * false and so is this.
   */
  showMonthlyPaymentUnderneath(): boolean {
    const { outstandingDebt, monthlyPaymentsBeforeTax } = this.summary();
    return isPresent(outstandingDebt) && this.showRepaidAmount() && isPresent(monthlyPaymentsBeforeTax);
  }
}
