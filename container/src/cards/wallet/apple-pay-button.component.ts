/*
 * Shows one row for Apple Pay whose subtitle names the devices that hold the card, and opens
 * ApplePayDrawerComponent when it is pressed. The card's details come in as inputs, while the
 * loading and error states are read from the store. An error takes the place of the subtitle, even
 * if devices are known.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitLoadingOverlay, Overlays } from '@tx-q7700/kit';
import { type PaymentCard, PaymentCardSelectors, type ProvisionedDevice } from '../data/contract';
import { ApplePayDrawerComponent } from './apple-pay-drawer.component';

/** Shows which devices have a card in their wallet, and opens the drawer for Apple Pay. */
@Component({
  selector: 'tmq-apple-pay-button',
  imports: [KitCard, KitItem, KitLoadingOverlay, TranslatePipe],
  template: `
    <kit-card>
      <kit-loading-overlay [isLoading]="isLoading()">
        <kit-item selectable disclosure="arrow-more" data-testid="apple-pay" (click)="open()">
          <h3>{{ 'card-details.apple-pay-button' | translate }}</h3>
          <p>
            {{
              error()
                ? ('apple-pay.provisioned-devices-error' | translate)
                : (subtitleKey() | translate: { deviceList: deviceList() })
            }}
          </p>
        </kit-item>
      </kit-loading-overlay>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplePayButtonComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly cardId = input.required<string>();
  readonly mobilePaymentEligibility = input<PaymentCard['mobilePaymentEligibility']>();
  readonly applePrimaryAccountIdentifier = input<string | null>();
  readonly appleProvisionedDevices = input<readonly ProvisionedDevice[] | null>();
  readonly cardHolderName = input<string>();
  readonly panSuffix = input('');
  readonly cardProductName = input<string>();
  readonly paymentNetwork = input<string>();

  protected readonly isLoading = this.store.selectSignal(PaymentCardSelectors.isLoadingProvisionedDevices);
  protected readonly error = this.store.selectSignal(PaymentCardSelectors.getProvisionedDevicesError);
  /**
   * A missing or null list counts as empty. Devices named "Phone" and "Watch" give "Phone, Watch".
   */
  protected readonly deviceList = computed(() =>
    (this.appleProvisionedDevices() ?? []).map(({ deviceName }) => deviceName).join(', '),
  );
  /**
   * An undefined, null or empty list leads to the general description, so the text with the device
   * names is used only when there is at least one name to fill in.
   */
  protected readonly subtitleKey = computed(() =>
    this.appleProvisionedDevices()?.length
      ? 'card-details.apple-pay-button-devices'
      : 'card-details.apple-pay-button-description',
  );

  /**
   * The inputs are read at the moment of the press, so the drawer gets plain values and not
   * signals. They are a snapshot: the drawer uses `cardId` to find the current card in the store,
   * and falls back on the other values.
   */
  protected open(): void {
    this.overlays.showModal({
      component: ApplePayDrawerComponent,
      flavor: 'drawer',
      componentProps: {
        cardId: this.cardId(),
        mobilePaymentEligibility: this.mobilePaymentEligibility(),
        applePrimaryAccountIdentifier: this.applePrimaryAccountIdentifier(),
        appleProvisionedDevices: this.appleProvisionedDevices(),
        cardHolderName: this.cardHolderName(),
        panSuffix: this.panSuffix(),
        cardProductName: this.cardProductName(),
        paymentNetwork: this.paymentNetwork(),
      },
    });
  }
}
