/*
 * Turns a payment agreement into rows of a card: the yearly amounts, the last payment date and the
 * frequency. Amounts and frequency get a row only if they are present or known, while the date row
 * is always there. For monthly payments the same footnote object goes to the frequency row, which
 * shows its mark, and to the section, which prints the note below the card. Mark and note
 * therefore always match.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { type PaymentAgreement, PaymentFrequency } from '../../data';
import { SectionCardItemComponent } from './section-card-item.component';
import { type Footnote, SectionWithCardComponent } from './section-with-card.component';

/**
 * `note` is a translation key, not a text: the section translates it when it prints the footnote.
 */
const IN_INSTALMENTS: Footnote = {
  signature: '1',
  note: 'pension-savings.details.payment-agreement.monthly-footnote',
};

/** How much the employer and the customer pay into the scheme, and how often. */
@Component({
  selector: 'payment-agreement',
  imports: [AmountPipe, DateOnlyPipe, SectionCardItemComponent, SectionWithCardComponent, TranslatePipe],
  template: `
    @let agreement = paymentAgreement();
    <section-with-card
      [title]="'pension-savings.details.payment-agreement.title' | translate"
      [subtitle]="'pension-savings.details.payment-agreement.subtitle' | translate"
      [footnotes]="footnotes()"
    >
      @if (agreement.employerAnnualAmount; as amount) {
        <section-card-item
          [itemTitle]="'pension-savings.details.payment-agreement.employer-pays' | translate"
          [itemValue]="amount | amount: { digitsInfo: '1.0-0' }"
        />
      }
      @if (agreement.customerAnnualAmount; as amount) {
        <section-card-item
          [itemTitle]="'pension-savings.details.payment-agreement.customer-pays' | translate"
          [itemValue]="amount | amount: { digitsInfo: '1.0-0' }"
        />
      }
      <section-card-item
        [itemTitle]="'pension-savings.details.payment-agreement.last-payment-date' | translate"
        [itemValue]="agreement.lastPaymentDate | dateOnly"
      />
      @if (frequencyString(); as frequency) {
        <section-card-item
          [itemTitle]="'pension-savings.details.payment-agreement.payment-frequency' | translate"
          [itemValue]="frequency | translate"
          [itemFootnote]="getFootnoteFromFrequency(agreement.paymentFrequency)"
        />
      }
    </section-with-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentAgreementComponent {
  readonly paymentAgreement = input.required<PaymentAgreement>();
  /**
   * A list with one footnote for monthly payments, and an empty one otherwise, in which case the
   * section prints no footnotes at all.
   */
  protected readonly footnotes = computed(() => {
    const footnote = this.getFootnoteFromFrequency(this.paymentAgreement().paymentFrequency);
    return footnote ? [footnote] : [];
  });

  /** Returns the translation key of the payment frequency, if it is known. */
  protected frequencyString(): string | undefined {
    // The template translates the returned key. It also uses the result to decide whether there is
    // a row for the frequency.
    switch (this.paymentAgreement().paymentFrequency) {
      case PaymentFrequency.MONTHLY:
        return 'pension-savings.details.payment.monthly';
      case PaymentFrequency.ANNUALLY:
        return 'pension-savings.details.payment.annually';
      // Covers a missing frequency as well as values without a text here. The row is then left
      // out.
      default:
        return undefined;
    }
  }

  /** For monthly payments, a footnote explains that the amounts are per year. */
  protected getFootnoteFromFrequency(frequency: PaymentFrequency | undefined): Footnote | undefined {
    // Called for the list below the card and for the mark in the row, so both depend on this one
    // condition. A missing frequency gives no footnote.
    return frequency === PaymentFrequency.MONTHLY ? IN_INSTALMENTS : undefined;
  }
}
