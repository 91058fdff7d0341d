import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFooter, KitItem, KitSectionHeader, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { AdditionalLoanOption } from './contract';

/** The type of a loan that has its own account. It isn't paid out to another account, so none is shown. */
export const ACCOUNT_LOAN = 'Z9_PLUS';

/** Modal with the details of the loan that the customer is about to order. Closes with `true` when he confirms. */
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
      { testId: 'principalAmount', label: 'additionalLoan_agreement_principal', value: loan.principal },
      { testId: 'aprBeforeTax', label: 'additionalLoan_agreement_aprBeforeTax', value: loan.aprBeforeTax },
      { testId: 'debtorRate', label: 'additionalLoan_agreement_deptorRate', value: loan.debtorRate },
      {
        testId: 'administrationMarginRate',
        label: 'additionalLoan_agreement_administrationMarginRate',
        value: loan.administrationMarginRate,
      },
      { testId: 'term', label: 'additionalLoan_agreement_term', value: loan.term, isYears: true },
      {
        testId: 'instalmentFreeYears',
        label: 'additionalLoan_agreement_instalmentFreeYears',
        value: loan.instalmentFreeYears,
        isYears: true,
      },
    ].filter(({ value }) => value);
  });
  protected readonly payout = computed(() => {
    const loan = this.newLoan();
    return [
      { testId: 'expectedAmount', label: 'additionalLoan_agreement_expectedAmount', value: loan.expectedAmount },
      { testId: 'refinancingDate', label: 'additionalLoan_agreement_payoutDate', value: loan.payoutDate },
    ].filter(({ value }) => value);
  });

  protected approveAgreement(): void {
    void this.modal.close(true);
  }
}
