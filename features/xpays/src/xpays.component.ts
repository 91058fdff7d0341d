/*
 * Decides whether a card's page gets a Google Pay section, and translates the card's fields into
 * the inputs of that section. Support by the device is settled once, when the component is
 * created, while the card is an input that may change or arrive later. Both meet in one computed
 * value, which is either complete or undefined, so the template needs a single check.
 */
import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitSectionHeader, themeValue } from '@tx-q7700/kit';
import { GooglePayComponent } from './screens/google-pay.component';
import { type ProvisionedDevice, XpaysService } from './wallet/xpays.service';

/** The fields of a payment card that Google Pay needs. */
export interface PaymentCard {
  readonly id: string;
  readonly maskedPanNumber?: string;
  readonly cardProductName?: string;
  readonly bankName?: string;
  /**
   * Null and a missing list both reach the section as an empty list, and neither hides it.
   */
  readonly googleProvisionedDevices?: readonly ProvisionedDevice[] | null;
  readonly cardNetworkGoogle?: string;
  readonly tokenServiceProviderGoogle?: string;
}

/** The section about Google Pay on a card's page. Empty if the card or the device doesn't support it. */
@Component({
  selector: 'app-xpays',
  imports: [GooglePayComponent, KitSectionHeader, TranslatePipe],
  template: `
    @if (shown(); as card) {
      <kit-section-header [title]="'google-pay.mobile-payment-title' | translate" />
      <app-google-pay
        [logId]="card.logId"
        [provisionedDevices]="card.googleProvisionedDevices ?? []"
        [maskedPan]="card.maskedPan"
        [bankName]="card.bankName"
        [cardProduct]="card.cardProduct"
        [cardNetwork]="card.cardNetworkGoogle"
        [tokenServiceProvider]="card.tokenServiceProviderGoogle"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class XpaysComponent {
  readonly card = input<PaymentCard | null>();

  private readonly isAvailable = toSignal(inject(XpaysService).isAvailable());
  /**
   * Reads the signal a single time. This works because `isAvailable()` emits synchronously through
   * `of`; with a later emission, the value here would stay undefined and the section hidden.
   */
  private readonly renderGooglePay = inject(STATIC_MODULE_PROPS).mockEnabled || this.isAvailable();
  private readonly document = inject(DOCUMENT);

  protected readonly shown = computed(() => {
    const card = this.card();
    // Empty texts count as missing here, too.
    if (!this.renderGooglePay || !card?.cardNetworkGoogle || !card.tokenServiceProviderGoogle) return undefined;
    const { cardNetworkGoogle, tokenServiceProviderGoogle, googleProvisionedDevices } = card;
    // `??` replaces only null and undefined, so an empty bank name is kept. The theme's value may
    // come with quotes around it: `"Mirenta"` becomes `Mirenta`.
    return {
      logId: card.id,
      googleProvisionedDevices,
      maskedPan: card.maskedPanNumber ?? '',
      bankName: card.bankName ?? themeValue(this.document, 'bank-name').replace(/^['"]|['"]$/g, ''),
      cardProduct: card.cardProductName ?? '',
      cardNetworkGoogle,
      tokenServiceProviderGoogle,
    };
  });
}
