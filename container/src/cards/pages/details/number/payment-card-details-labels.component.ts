/*
 * Lays the holder's name and the captions for number, expiry date and security code over the card
 * image, at fixed pixel positions that have to match the page underneath. The layer ignores the
 * pointer, so clicks reach that page.
 */
import { ChangeDetectionStrategy, Component, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Each network has its own name for the security code. */
const SECURITY_CODES: Readonly<Record<string, string | undefined>> = {
  VISA: 'card-details.card-number.labels.card-security-code.VISA',
  MASTERCARD: 'card-details.card-number.labels.card-security-code.MASTERCARD',
};

/** Puts labels above the values that the provider's page draws. */
@Component({
  selector: 'tmq-payment-card-details-labels',
  imports: [TranslatePipe],
  template: `
    <span class="label" style="left: 16px; top: 16px">{{
      'card-details.card-number.labels.card-number' | translate
    }}</span>
    <span class="label" style="left: 16px; top: 64px">{{
      'card-details.card-number.labels.card-expiry-date' | translate
    }}</span>
    <span class="label" style="left: 120px; top: 64px">{{ securityCodeKey | translate }}</span>
    <span class="holder">{{ cardHolderName()?.toUpperCase() }}</span>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      pointer-events: none;
      color: var(--kit-white);
    }
    span {
      position: absolute;
    }
    .label {
      font-size: 10px;
      white-space: nowrap;
      opacity: 0.75;
    }
    .holder {
      left: 16px;
      top: 112px;
      width: 215px;
      font-size: 18px;
      line-height: var(--kit-line-height-snug);
      font-weight: var(--kit-font-weight-bold);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCardDetailsLabelsComponent implements OnInit {
  readonly cardHolderName = input<string>();
  readonly paymentNetwork = input<string>();

  protected securityCodeKey = '';

  /**
   * Inputs have no value yet in the constructor, so the key is chosen here, and only once. The
   * names are matched exactly: `VISA` gets its own label, while a missing or any other name gets
   * the `UNKNOWN` one. The holder's name is read in the template and does follow later changes.
   */
  ngOnInit(): void {
    this.securityCodeKey =
      SECURITY_CODES[this.paymentNetwork() ?? ''] ?? 'card-details.card-number.labels.card-security-code.UNKNOWN';
  }
}
