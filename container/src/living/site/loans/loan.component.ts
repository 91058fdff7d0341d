/*
 * Takes a loan, decides whether its options can be offered, and reports clicks to the parent as
 * two separate events. Nothing is navigated or loaded here. The options button lies inside the
 * pressable card, so its click must be kept from reaching the card.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { isEmptyGuid } from '../../base/contract';
import type { HomeLoan } from '../contract';
import { LoanBeingProcessedComponent } from './loan-being-processed.component';
import { LoanPaymentComponent } from './loan-payment.component';

/** Card of a loan. Pressing it opens the loan's details. */
@Component({
  selector: 'qzl-loan',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitItem,
    KitSectionHeader,
    LoanBeingProcessedComponent,
    LoanPaymentComponent,
    TranslatePipe,
  ],
  templateUrl: './loan.component.html',
  styles: `
    div.buttons {
      padding-block: var(--kit-space-s);
    }
  `,
})
export class LoanComponent {
  readonly loan = input.required<HomeLoan>();
  /**
   * `canBeChanged` doesn't use this input but the `propertyNo` of the loan itself.
   */
  readonly propertyNo = input<string>();
  readonly loanDetailsClicked = output();
  readonly loanListOptionsClicked = output();

  /** To calculate options, the bank needs the loan's document. */
  protected readonly canBeChanged = computed(() => {
    // An all-zero guid counts as no document. The result is truthy or falsy rather than strictly
    // boolean, because `&&` returns the first falsy operand.
    const { accessToRefinance, propertyNo, documentId } = this.loan();
    return accessToRefinance && propertyNo && documentId && !isEmptyGuid(documentId);
  });

  protected showOptions(click: Event): void {
    click.stopPropagation(); // Otherwise the card would open the details, too.
    this.loanListOptionsClicked.emit();
  }
}
