/*
 * Lists the payment types and passes each click to PaymentStartService, which decides what opens.
 * The rows for transfers and bills are fixed, while the one for payments abroad depends on an
 * installed application and a toggle. One flag covers all rows, so a single payment can be
 * starting at a time. The consent to transfers is requested from here as well, ahead of the first
 * payment.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitIcon, KitItem, KitPage, loadInView } from '@tx-q7700/kit';
import { GetTransferPermission } from '../../consents/contract';
import { hasApplication } from '../../start-page/contract';
import { PaymentStartService, type PaymentType } from './payment-start.service';

/** The page that lists the types of payments. Each row opens the modal for its type. */
@Component({
  selector: 'tmq-payment-type-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitPage, TranslatePipe],
  template: `
    <kit-page hideBackButton [title]="'payment.types.title' | translate">
      <kit-card>
        <kit-item selectable disclosure="arrow-more" data-testid="transfer" (click)="openModal('transfer')">
          <kit-avatar slot="start"><kit-icon name="swap" /></kit-avatar>
          <h2>{{ 'payment.types.transfer-item' | translate }}</h2>
          <p>{{ 'payment.types.transfer-detail' | translate }}</p>
        </kit-item>
        <kit-item selectable disclosure="arrow-more" data-testid="pay-bill" (click)="openModal('pay-bill')">
          <kit-avatar slot="start"><kit-icon name="document" /></kit-avatar>
          <h2>{{ 'payment.types.pay-bill-item' | translate }}</h2>
          <p>{{ 'payment.types.pay-bill-detail' | translate }}</p>
        </kit-item>
        @if (canPayAbroad()) {
          <kit-item
            selectable
            disclosure="arrow-more"
            data-testid="international-transfer"
            (click)="openModal('international-transfer')"
          >
            <kit-avatar slot="start"><kit-icon name="globe-transfer" /></kit-avatar>
            <h2>{{ 'payment.types.international-transfer-item' | translate }}</h2>
          </kit-item>
        }
      </kit-card>
    </kit-page>
  `,
})
export class PaymentTypeListComponent {
  private readonly payments = inject(PaymentStartService);
  private readonly hasInternationalPayments = hasApplication('ipf-mf-international-payment');
  /**
   * Undefined until the toggle gives its first value. `canPayAbroad` compares with false for that
   * reason: `!` would show the row briefly during loading, even where it has to disappear again
   * once the toggle turns out to be on and the application is missing.
   */
  private readonly isInternationalPaymentOn = toSignal(
    inject(FeatureTogglingService).isFeatureEnabled('micro.enable-international-transfer'),
  );
  /** If payments abroad are turned off in this app, the row stays and shows where else to make them. */
  protected readonly canPayAbroad = computed(
    () => this.hasInternationalPayments || this.isInternationalPaymentOn() === false,
  );
  /**
   * A plain field is enough, since the template doesn't read it.
   */
  private isOpening = false;

  constructor() {
    const store = inject(Store);
    // Loads the consent before the first payment needs it.
    loadInView(() => store.dispatch(GetTransferPermission()));
  }

  /**
   * Ignores clicks while an earlier one is still being handled: after a click on the transfer row,
   * a quick second click there or on the bill row does nothing. The flag is set before the first
   * wait, so no click can slip in between. `finally` resets it after a failure too, or the rows
   * would stay dead until the page is created again.
   */
  protected async openModal(type: PaymentType): Promise<void> {
    if (this.isOpening) return;
    this.isOpening = true;
    await this.payments.startPayment(type).finally(() => (this.isOpening = false));
  }
}
