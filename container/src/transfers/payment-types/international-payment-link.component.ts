/*
 * Shows one of two messages, depending on the channel. The one for the web version is only text,
 * while the one for the old web bank also has a button that opens the address from the
 * environment. The component doesn't decide which applies: PaymentStartService does, through
 * InternationalPaymentApiService.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitTitle } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';

/** Tells the customer to make payments abroad in the web version of this app, or in the old web bank. */
@Component({
  selector: 'tmq-international-payment-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @if (channel() === 'link-web') {
      <kit-title>{{ 'international-payment.link-web.title' | translate }}</kit-title>
      <p>{{ 'international-payment.link-web.description.information' | translate }}</p>
    } @else {
      <kit-title>{{ 'international-payment.link-old-netbank.title' | translate }}</kit-title>
      <p>{{ 'international-payment.link-old-netbank.description.information' | translate }}</p>
      <div>
        <button kitButton data-testid="old-netbank" (click)="openNetbank()">
          {{ 'international-payment.link-old-netbank.description.link' | translate }}<kit-icon name="external-link" />
        </button>
      </div>
      <p class="kit-muted">{{ 'international-payment.link-old-netbank.description.sub-information' | translate }}</p>
    }
  `,
})
export class InternationalPaymentLinkComponent {
  private readonly linking = inject(LinkingService);
  private readonly netbankUrl = inject(ENVIRONMENT).oldNetbankUrl;

  /**
   * The template tests only for 'link-web' and treats every other value as the old web bank. A
   * third channel would therefore show that text and button until it gets a branch of its own.
   */
  readonly channel = input.required<'link-web' | 'link-old-netbank'>();

  protected openNetbank(): void {
    void this.linking.open(this.netbankUrl);
  }
}
