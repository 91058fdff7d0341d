/*
 * Shows the terms of a new loan and collects the customer's acceptance, section by section. The
 * agreement is read once from the modal's properties, and the sections that apply are worked out
 * from it at creation. Ticks are kept as a list of section ids, from which `missing` derives the
 * first section that still lacks one. The modal closes with a result that tells the flow handler
 * how to go on.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFooter, KitItem, KitNext, KitTitle, ModalRef } from '@tx-q7700/kit';
import { LivingItemComponent } from '../base/inputs/living-item.component';
import type { NewLoan, RefinanceOption } from '../loan-options/contract';
import { ApproveAgreementResult, type AutomationStatus, type RecalculationDifference } from './contract';
import { VariableRateRowsComponent } from './variable-rate-rows.component';

/** The properties of the modal. */
export interface RefinanceAgreement extends NewLoan {
  /**
   * 'GREEN' is the one value that allows signing; without a status the customer can't sign.
   */
  readonly automationStatus?: AutomationStatus;
  /**
   * The flow handler passes either this or `changes`, depending on whether the figures are
   * certain.
   */
  readonly extraLoanDetails?: RefinanceOption['extraLoanDetails'];
  /** Changed figures that can't be assigned to a field. They are shown instead of the loan's old figures. */
  readonly changes?: readonly RecalculationDifference[];
}

/** Modal with the terms that the customer must accept before he signs, or before an adviser gets the order. */
@Component({
  selector: 'qzl-refinance-agreement-approval',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonCheckbox,
    KitButton,
    KitCard,
    KitFooter,
    KitItem,
    KitNext,
    KitTitle,
    LivingItemComponent,
    TranslatePipe,
    VariableRateRowsComponent,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './refinance-agreement-approval.component.html',
  styles: `
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
})
export class RefinanceAgreementApprovalComponent {
  private readonly modal = inject<ModalRef<ApproveAgreementResult>>(ModalRef);

  /**
   * Must stay above the fields that use it, because field initialisers run from top to bottom.
   */
  protected readonly agreement = (this.modal.componentProps ?? {}) as RefinanceAgreement;
  protected readonly canSign = this.agreement.automationStatus === 'GREEN';
  protected readonly results = ApproveAgreementResult;
  protected readonly figures = [
    { label: 'loanListOptions_newLoan_monthlyPaymentBeforeTax', value: this.agreement.monthlyPaymentBeforeTax },
    { label: 'loanListOptions_newLoan_principal', value: this.agreement.principal },
    { label: 'loanListOptions_newLoan_aprBeforeTax', value: this.agreement.aprBeforeTax },
  ];
  /**
   * Needs both `agreement` and `canSign` to be set already, as `toSections` reads them.
   */
  protected readonly sections = this.toSections();

  /**
   * Ids of the ticked sections in the order of ticking. `missing` follows the order of the
   * sections instead: if the loan type and the price are shown and just the price is ticked, it is
   * 'refinance-loanType'. It is undefined once all are ticked, or if there are no sections.
   */
  private readonly accepted = signal<readonly string[]>([]);
  /** The first check box that isn't ticked. */
  protected readonly missing = computed(() => this.sections.find(({ id }) => !this.accepted().includes(id))?.id);

  protected accept(id: string, isAccepted: boolean): void {
    // Makes a new array each time, because a signal compares by reference and a change inside the
    // old array would go unnoticed. Unticking removes every copy of the id.
    this.accepted.update((ids) => (isAccepted ? [...ids, id] : ids.filter((each) => each !== id)));
  }

  protected close(result: ApproveAgreementResult): void {
    void this.modal.close(result);
  }

  private toSections(): readonly { id: string; heading: string; text: string }[] {
    const { fixedRatePeriodInYears, instalmentFreeYears, price } = this.agreement;
    // A period of '1' has a text of its own; others, such as '5', share the second one.
    const loanType = {
      id: 'refinance-loanType',
      heading: 'loanListOptions_approve_agreement_loanType_heading',
      text:
        fixedRatePeriodInYears === '1'
          ? 'loanListOptions_approve_agreement_loanType_text_one_fixedRatePeriodInYears'
          : 'loanListOptions_approve_agreement_loanType_text_more_fixedRatePeriodInYears',
    };
    const instalmentFree = {
      id: 'refinance-instalmentFree',
      heading: 'loanListOptions_approve_agreement_instalmentFree_heading',
      text: 'loanListOptions_approve_agreement_instalmentFree_text',
    };
    const fixedPrice = {
      id: 'refinance-fixedPrice',
      heading: 'loanListOptions_approve_agreement_fixedPrice_heading',
      text: 'loanListOptions_approve_agreement_fixedPrice_text',
    };
    // A section that doesn't apply is left out, so it can't block acceptance. With a period of
    // '5', '0' instalment-free years and a price, 'GREEN' gives the loan type and the price,
    // 'YELLOW' just the loan type. Missing years become NaN, which isn't above 0.
    return [
      ...(fixedRatePeriodInYears ? [loanType] : []),
      ...(Number(instalmentFreeYears) > 0 ? [instalmentFree] : []),
      // With an adviser, the price is agreed later.
      ...(price && this.canSign ? [fixedPrice] : []),
    ];
  }
}
