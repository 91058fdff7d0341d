/*
 * Shows the name, lender and payment of a loan under a heading which says that it is being
 * processed. The card looks pressable and gets its arrow only if the loan has a `propertyNo`. A
 * click is passed on as an event, and the parent decides what to open.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { HomeLoan } from '../contract';
import { LoanPaymentComponent } from './loan-payment.component';

/** Card of a loan that the bank is changing. The debt isn't shown, because it may be outdated. */
@Component({
  selector: 'qzl-loan-being-processed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitItem, KitSectionHeader, LoanPaymentComponent, TranslatePipe],
  template: `
    <kit-card data-testid="loan-being-processed" [pressable]="!!loan().propertyNo" (click)="loanDetailsClicked.emit()">
      <kit-section-header
        slot="header"
        themeColor="semi-light"
        [subtitle]="'livingSite_loanBeingProcessed' | translate"
      />
      <kit-item [disclosure]="loan().propertyNo ? 'arrow-more' : undefined">
        <h3>{{ loan().shortName }}</h3>
        <p>{{ loan().creditorName }}</p>
      </kit-item>
      <qzl-loan-payment [loan]="loan()" />
    </kit-card>
  `,
})
export class LoanBeingProcessedComponent {
  /**
   * The payment row is left to `LoanPaymentComponent`, which renders nothing if the amount is
   * unknown.
   */
  readonly loan = input.required<HomeLoan>();
  /**
   * Carries no value: the parent already knows which loan it has bound to this card.
   */
  readonly loanDetailsClicked = output();
}
