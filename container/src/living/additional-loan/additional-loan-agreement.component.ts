import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFooter, KitItem, KitSectionHeader, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { AdditionalLoanOption } from './contract';

/** A loan that is an account itself: it needs none to be paid out to. */
export const ACCOUNT_LOAN = 'Z9_PLUS';

/** A modal: the loan that the customer is about to order; closes with true when he sends the order. */
@Component({
  selector: 'qzl-additional-loan-agreement',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitFooter, KitItem, KitSectionHeader, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  templateUrl: './additional-loan-agreement.component.html',
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
})
export class AdditionalLoanAgreementComponent {
  private readonly modal = inject<ModalRef<boolean>>(ModalRef);

  readonly option = input<AdditionalLoanOption>();
  readonly selectedAccountDisplayName = input('');

  protected readonly newLoan = computed(() => this.option()?.newLoan ?? {});
  protected readonly showSettlementAccountInfo = computed(() => this.newLoan().loanType !== ACCOUNT_LOAN);
  protected readonly figures = computed(() => {
    const loan = this.newLoan();
    return [
      { testId: 'principalAmount', key: 'principal', value: loan.principal },
      { testId: 'aprBeforeTax', key: 'aprBeforeTax', value: loan.aprBeforeTax },
      { testId: 'debtorRate', key: 'deptorRate', value: loan.debtorRate },
      { testId: 'administrationMarginRate', key: 'administrationMarginRate', value: loan.administrationMarginRate },
      { testId: 'term', key: 'term', value: loan.term, isYears: true },
      { testId: 'instalmentFreeYears', key: 'instalmentFreeYears', value: loan.instalmentFreeYears, isYears: true },
    ].filter(({ value }) => value);
  });
  protected readonly payout = computed(() => {
    const loan = this.newLoan();
    return [
      { testId: 'expectedAmount', key: 'expectedAmount', value: loan.expectedAmount },
      { testId: 'refinancingDate', key: 'payoutDate', value: loan.payoutDate },
    ].filter(({ value }) => value);
  });

  protected approveAgreement(): void {
    void this.modal.close(true);
  }
}
