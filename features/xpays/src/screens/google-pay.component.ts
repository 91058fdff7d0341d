/*
 * Turns the inputs from the card's page into the payload of `Open drawer`. It keeps no state and
 * reads nothing back from the store.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { GooglePayActions } from '../provisioning/google-pay.store';
import type { ProvisionedDevice } from '../wallet/xpays.service';

/** The row for Google Pay on a card's page. It opens the drawer. */
@Component({
  selector: 'app-google-pay',
  imports: [KitCard, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-card>
      <kit-item selectable disclosure="arrow-more" data-testid="google-pay" (click)="open()">
        <kit-icon slot="start" name="payment-card" />
        {{ 'google-pay.modal-title' | translate }}
        <p>{{ 'google-pay.helper-text' | translate }}</p>
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GooglePayComponent {
  private readonly store = inject(Store);

  readonly logId = input('');
  readonly provisionedDevices = input<readonly ProvisionedDevice[]>([]);
  readonly maskedPan = input('');
  readonly bankName = input('');
  readonly cardProduct = input('');
  readonly cardNetwork = input('');
  readonly tokenServiceProvider = input('');

  protected open(): void {
    // The last four characters of the masked number become a number: "**** 0042" gives 42. Missing
    // characters give 0 and letters give NaN, which `|| 0` also turns into 0, the value for
    // missing digits.
    const card = {
      logId: this.logId(),
      cardLastDigits: Number(this.maskedPan().slice(-4)) || 0,
      bankName: this.bankName(),
      productType: this.cardProduct(),
      cardNetwork: this.cardNetwork(),
      tokenServiceProvider: this.tokenServiceProvider(),
    };
    // Passes the device objects on without copying them. The reducer leaves out removed devices by
    // reference, so copies would bring them back into the drawer.
    this.store.dispatch(GooglePayActions.openDrawer({ card, provisionedDevices: this.provisionedDevices() }));
  }
}
