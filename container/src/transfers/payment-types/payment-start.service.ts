import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ApiAcquisitionService, FeatureTogglingService, PressService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNTS_API, INTERNATIONAL_PAYMENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { TRANSFER_PERMISSION_CHECK } from '../../consents/contract';
import { ViewportSizeService } from '../../core';
import { TransferKind } from '../transfer/contract';
import { injectBusyPress } from '../transfer/modal/busy-press';
import { TransferAndPayBillModalService } from '../transfer/modal/transfer-and-pay-bill-modal.service';
import { InternationalPaymentApiService } from './international-payment-api.service';

export type PaymentType = 'transfer' | 'pay-bill' | 'international-transfer';

/** Opens the modal for a payment of the given type. */
@Injectable({ providedIn: 'root' })
export class PaymentStartService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly busy = injectBusyPress();
  private readonly internationalLinks = inject(InternationalPaymentApiService);
  private readonly permission = inject(TRANSFER_PERMISSION_CHECK);
  private readonly presses = inject(PressService);
  private readonly router = inject(Router);
  private readonly toggles = inject(FeatureTogglingService);
  private readonly transferModal = inject(TransferAndPayBillModalService);
  private readonly viewport = inject(ViewportSizeService);

  async startPayment(type: PaymentType): Promise<void> {
    if (type === 'international-transfer') return this.startInternationalPayment();
    const initiallySelectedDestinationSegment = type === 'transfer' ? TransferKind.OWN_ACCOUNT : TransferKind.PAY_BILL;
    await this.transferModal.openTransferModal({ initialValues: { initiallySelectedDestinationSegment } });
  }

  /**
   * If the customer has not consented to transfers yet, redirects him to the page where he can. The consent may also be
   * missing because the payment could not check it. Then it opens after the second check.
   */
  async openInternationalPaymentModal(): Promise<void> {
    const api = await this.busy(this.presses.unlessCustomerLeft(this.apis.getApi(INTERNATIONAL_PAYMENT_API)));
    if (!api) return;
    const { type } = await api.openInternationalPaymentModal({});
    if (type === 'MISSING_PERMISSION') {
      const answer = firstValueFrom(this.permission.createRedirectingTransferPermissionCheck(this.router.url));
      if (await this.busy(this.presses.unlessCustomerLeft(answer))) await this.openInternationalPaymentModal();
      return;
    }
    // Refresh the accounts even if the payment counts as cancelled: if the customer left early, it may still have been
    // sent.
    (await this.apis.getApi(ACCOUNTS_API)).emitAccountsChangedEvent({ type: 'TRANSFER' });
  }

  private async startInternationalPayment(): Promise<void> {
    const [isEnabled, isEnabledOnPhones] = await Promise.all([
      this.isOn('micro.enable-international-transfer'),
      this.isOn('micro.enable-international-transfer-native'),
    ]);
    if (this.viewport.isNative() && !isEnabledOnPhones) this.internationalLinks.openInternationalPaymentWebLinkModal();
    else if (isEnabled) await this.openInternationalPaymentModal();
    else this.internationalLinks.openInternationalPaymentNetbankLinkModal();
  }

  private isOn(toggle: string): Promise<boolean> {
    return firstValueFrom(this.toggles.isFeatureEnabled(toggle));
  }
}
