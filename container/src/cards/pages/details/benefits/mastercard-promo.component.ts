/*
 * Renders a link to the issuer's website and a button that starts a call to block the card. Both
 * targets come from the bank's resources in ENVIRONMENT, read once when the component is created.
 * The website opens as a plain link in a new tab, the call through the linking service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType, PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../../../core/contract';

/**
 * Shows what the card's issuer offers: a website with the card's transactions, and a phone number to block the card at
 * any time.
 */
@Component({
  selector: 'tmq-mastercard-promo',
  imports: [KitButton, KitCard, KitIcon, PhoneNumberPipe, TranslatePipe],
  template: `
    @let phoneNumber = { phoneNumber: blockPhone.number | phoneNumber };
    <kit-card hasPadding>
      <div class="kit-stack">
        <p>
          {{ 'card-details.kelvora-mastercard-login' | translate }}
          <a class="kit-link" target="_blank" rel="noopener" [href]="loginUrl"
            >{{ 'card-details.kelvora-mastercard-url-text' | translate }} <kit-icon name="link" size="xs"
          /></a>
        </p>
        <div>
          <h2 class="kit-text-md kit-bold">{{ 'card-list.block-card-title' | translate }}</h2>
          <p>{{ 'card-details.block-card-mastercard-text' | translate: phoneNumber }}</p>
        </div>
        <button kitButton attentionLevel="2" (click)="onBlockCardClick()">
          {{ 'card-details.block-card-mastercard-button' | translate: phoneNumber }}
        </button>
      </div>
    </kit-card>
  `,
  styles: `
    a {
      overflow-wrap: anywhere;
    }
    kit-icon {
      vertical-align: -0.15em;
    }
    button {
      justify-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MastercardPromoComponent {
  private readonly linking = inject(LinkingService);
  /**
   * bank.resources.paymentCards must exist wherever this component is used, since the fields below
   * read from it without a check.
   */
  private readonly links = inject(ENVIRONMENT).bank.resources.paymentCards;

  protected readonly loginUrl = this.links.mastercardLoginUrl;
  /**
   * Kept in two parts: the texts show only the formatted number, while the call needs the country
   * code as well.
   */
  protected readonly blockPhone = this.links.mastercardBlockPhoneNumber;

  protected onBlockCardClick(): void {
    // Joins the parts without a separator: '+45' and '85715161' give '+4585715161'.
    void this.linking.open(this.blockPhone.countryCode + this.blockPhone.number, LinkType.Phonenumber);
  }
}
