import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { isEmptyGuid } from '../../base/contract';
import type { HomeLoan } from '../contract';
import { LoanBeingProcessedComponent } from './loan-being-processed.component';
import { LoanPaymentComponent } from './loan-payment.component';

/** One loan of a home; a press opens its details. */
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
  readonly propertyNo = input<string>();
  readonly loanDetailsClicked = output();
  readonly loanListOptionsClicked = output();

  /** The bank tells loans apart by their documents when it looks for others in place of them. */
  protected readonly canBeChanged = computed(() => {
    const { accessToRefinance, propertyNo, documentId } = this.loan();
    return accessToRefinance && propertyNo && documentId && !isEmptyGuid(documentId);
  });

  protected showOptions(click: Event): void {
    click.stopPropagation(); // else the card opens the details
    this.loanListOptionsClicked.emit();
  }
}
