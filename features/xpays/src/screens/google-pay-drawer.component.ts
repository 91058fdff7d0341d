/*
 * Connects the drawer to the store: signals read the card, its devices and its progress, and the
 * methods dispatch actions instead of calling the wallet. While the card is being added,
 * `isUnderway` blocks a second request and changes the helper text. The component also listens to
 * the wallet for as long as it exists and reports each change to the store.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFooter,
  KitIcon,
  KitItem,
  KitLoadingOverlay,
  KitSectionHeader,
  KitTitle,
  Overlays,
} from '@tx-q7700/kit';
import {
  GooglePayActions,
  GooglePayProvisioningStatus as Status,
  GooglePaySelectors,
} from '../provisioning/google-pay.store';
import { GooglePayTokenRules } from '../provisioning/token-rules';
import { type ProvisionedDevice, XpaysService } from '../wallet/xpays.service';
import { GooglePayButtonComponent } from './google-pay-button.component';

/**
 * `PREPARING_SUCCESS` belongs here because provisioning is still to come. The error statuses
 * don't, so the customer can try again after a failure.
 */
const UNDERWAY: readonly Status[] = [Status.INITIATED, Status.PREPARING, Status.PREPARING_SUCCESS, Status.PROVISIONING];

/** Lists the devices on which the card is in Google Pay, and lets the customer add it on this phone. */
@Component({
  selector: 'app-google-pay-drawer',
  imports: [
    AsyncPipe,
    GooglePayButtonComponent,
    IfFeatureEnabledDirective,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFooter,
    KitIcon,
    KitItem,
    KitLoadingOverlay,
    KitSectionHeader,
    KitTitle,
    TranslatePipe,
  ],
  templateUrl: './google-pay-drawer.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GooglePayDrawerComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly xpays = inject(XpaysService);

  protected readonly card = this.store.selectSignal(GooglePaySelectors.getGooglePayCardInfo);
  private readonly provisionedDevices = this.store.selectSignal(GooglePaySelectors.getProvisionedDevices);
  protected readonly isRemoving = this.store.selectSignal(GooglePaySelectors.getIsRemoving);
  protected readonly isTokenized = this.store.selectSignal(GooglePaySelectors.getIsTokenized);
  protected readonly removeTokenError = this.store.selectSignal(GooglePaySelectors.getRemoveTokenError);
  private readonly provisioning = this.store.selectSignal(GooglePaySelectors.getProvisioningStatus);
  protected readonly isUnderway = computed(() => UNDERWAY.includes(this.provisioning().status));

  /** `undefined` is this phone. */
  protected readonly devices = computed((): readonly (ProvisionedDevice | undefined)[] =>
    this.isTokenized() ? [undefined, ...this.provisionedDevices()] : this.provisionedDevices(),
  );
  /**
   * Restores the zeros that the number lost, so 42 becomes "0042". Missing digits become "0000".
   */
  protected readonly lastDigits = computed(() =>
    GooglePayTokenRules.cardLastDigitsToString(this.card().cardLastDigits ?? 0),
  );
  protected readonly addToGooglePayHelperText = computed(() =>
    this.isUnderway() ? 'google-pay.helper-text-underway' : 'google-pay.helper-text',
  );
  /**
   * `toObservable` needs an injection context, which a field initializer has. It emits from an
   * effect, so a subscriber may have to wait for the first value.
   */
  protected readonly revealAddToGoogleWalletButton$ = toObservable(computed(() => !this.isUnderway()));

  constructor() {
    const listening = this.xpays.addListener('onDataChanged', () =>
      this.store.dispatch(GooglePayActions.walletChanged()),
    );
    // The handle arrives through a promise. Waiting for it here removes the listener even if the
    // drawer is destroyed before the registration has finished.
    inject(DestroyRef).onDestroy(() => void listening.then((handle) => this.xpays.removeListener(handle)));
  }

  protected addCard(): void {
    // The action sets the status to `INITIATED`, so a second tap finds `isUnderway` true and does
    // nothing.
    if (!this.isUnderway()) this.store.dispatch(GooglePayActions.addCard());
  }

  protected nameOf(device?: ProvisionedDevice): string {
    return device?.deviceName ?? this.text('google-pay.current-device');
  }

  /**
   * Without a device this means the phone itself, as in `devices`. Pass the object from that list,
   * because the reducer finds devices by reference.
   */
  protected async remove(device?: ProvisionedDevice): Promise<void> {
    const isSure = await this.overlays.showAlert({
      title: this.text('google-pay.remove-device-title'),
      message: this.text('google-pay.remove-device-message', { device: this.nameOf(device) }),
      okBtn: { text: this.text('google-pay.remove-device-ok'), isDestructive: true },
      cancelBtn: this.text('google-pay.remove-device-cancel'),
    });
    // Nothing has been dispatched up to here, so cancelling leaves the state unchanged.
    if (!isSure) return;
    if (device) this.store.dispatch(GooglePayActions.removeFromDevice({ device }));
    else this.removeFromThisPhone();
  }

  /**
   * Doesn't ask for confirmation; `remove` does that before it calls this. The action also clears
   * the error of an earlier attempt.
   */
  protected removeFromThisPhone(): void {
    this.store.dispatch(GooglePayActions.removeFromThisPhone());
  }

  /**
   * `instant` answers synchronously and returns the key itself if there is no translation, so the
   * texts have to be loaded by then.
   */
  private text(key: string, values?: object): string {
    return this.translate.instant(key, values) as string;
  }
}
