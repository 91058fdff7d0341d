/*
 * Draws one row for a device: its name and, while the toggle is on, a button to remove it. A press
 * emits an event and changes nothing here, so the parent has to ask the customer and send the
 * request.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, KitItem } from '@tx-q7700/kit';
import type { ProvisionedDevice } from '../data/contract';

/** Shows a device that has the card in its wallet. */
@Component({
  selector: 'tmq-mobile-payment-item',
  imports: [IfFeatureEnabledDirective, KitButton, KitIcon, KitItem, TranslatePipe],
  template: `
    @let name = provisionedDevice().deviceName;
    <kit-item>
      <h3>{{ name }}</h3>
      <div slot="end">
        <button
          *cvxIfFeatureEnabled="'cad.remove-provisioned-device'"
          kitButton
          attentionLevel="4"
          iconOnly
          [attr.aria-label]="'apple-pay.remove-provisioned-device-label' | translate: { device: name }"
          (click)="removeProvisionedDevice.emit()"
        >
          <kit-icon name="trash" />
        </button>
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobilePaymentItemComponent {
  /**
   * Required, because the template reads `deviceName` without a check for null.
   */
  readonly provisionedDevice = input.required<ProvisionedDevice>();
  /**
   * Carries no value: the parent already knows which device it gave to this row.
   */
  readonly removeProvisionedDevice = output<void>();
}
