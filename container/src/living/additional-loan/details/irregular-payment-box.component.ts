/*
 * Shows a box with a note about irregular payments, and renders nothing if the payment is regular.
 * The translated text is bound as HTML, so markup in it takes effect.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard } from '@tx-q7700/kit';
import { LoanDetailsWrapperComponent } from './loan-details-wrapper.component';

@Component({
  selector: 'qzl-loan-details-irregular-payment-box',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, LoanDetailsWrapperComponent, TranslatePipe],
  template: `
    @if (isIrregularPayment()) {
      <qzl-loan-details-wrapper>
        <kit-card flat hasPadding themeColor="medium">
          <p [innerHTML]="'livingDetails_irregularPayment_infoText' | translate"></p>
        </kit-card>
      </qzl-loan-details-wrapper>
    }
  `,
  styles: `
    kit-card.kit-card.flat {
      background: var(--tone-soft);
      color: var(--tone-text);
    }
  `,
})
export class IrregularPaymentBoxComponent {
  /**
   * Without a value from the parent the box stays hidden, so the note can't appear by default.
   */
  readonly isIrregularPayment = input(false);
}
