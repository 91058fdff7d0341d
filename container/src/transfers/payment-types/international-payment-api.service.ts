/*
 * Opens a small drawer that says where else payments abroad can be made. The two public methods
 * differ only in the channel they pass on, by which the drawer chooses its text.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { InternationalPaymentLinkComponent } from './international-payment-link.component';

/** Tells the customer where to make payments abroad if this app doesn't offer them. */
@Injectable({ providedIn: 'root' })
export class InternationalPaymentApiService {
  private readonly overlays = inject(Overlays);

  openInternationalPaymentWebLinkModal(): void {
    this.show('link-web');
  }

  openInternationalPaymentNetbankLinkModal(): void {
    this.show('link-old-netbank');
  }

  /**
   * The key in `componentProps` must stay equal to the name of the component's required `channel`
   * input.
   */
  private show(channel: 'link-web' | 'link-old-netbank'): void {
    const component = InternationalPaymentLinkComponent;
    this.overlays.showModal({ component, componentProps: { channel }, flavor: 'drawer', size: 'small' });
  }
}
