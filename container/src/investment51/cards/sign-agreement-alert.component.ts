/*
 * Shows fixed texts on signing, the support phone number of the bank and a link to its page on
 * digital signatures. The address is chosen once, at creation, and serves both the `href` and
 * `open`.
 */
import { ChangeDetectionStrategy, Component, inject, LOCALE_ID } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType, PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitIcon, KitTitle } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';

/** Explains how the customer signs the documents of an agreement. */
@Component({
  selector: 'qzi-sign-agreement-alert',
  imports: [KitIcon, KitTitle, PhoneNumberPipe, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'qz-investment.sign-agreement-alert.title' | translate }}</kit-title>
    <p class="kit-pre-line">{{ 'qz-investment.sign-agreement-alert.message' | translate }}</p>
    <p>
      <a
        id="digital-signature-link"
        class="kit-link"
        target="_blank"
        rel="noopener"
        [href]="address"
        (click)="$event.preventDefault(); open()"
        >{{ 'qz-investment.sign-agreement-alert.how-to-sign-digitally' | translate
        }}<kit-icon name="external-link" size="xs"
      /></a>
    </p>
    <p class="kit-pre-line">
      {{ 'qz-investment.sign-agreement-alert.need-assistance' | translate: { phone: bank.supportPhone | phoneNumber } }}
    </p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignAgreementAlertComponent {
  private readonly linking = inject(LinkingService);
  protected readonly bank = inject(ENVIRONMENT).bank;
  /**
   * Only the exact locale 'en' gets the English page; 'da' and a locale such as 'en-GB' get the
   * Danish one. `bank` must stay declared above, because fields are initialised in order.
   */
  protected readonly address = this.bank.digitalSignatureInfoUrl[inject(LOCALE_ID) === 'en' ? 'en' : 'da'];

  protected open(): void {
    // The click handler cancels the navigation of the anchor first, so the page opens once,
    // through the SDK.
    void this.linking.open(this.address, LinkType.HttpNewWindow);
  }
}
