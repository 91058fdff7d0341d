/*
 * Carries out what the customer chooses on the introduction view: a phone call, the bank's web
 * page or a dispute in the app. Navigation in the app goes through a store action.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { LinkingService, LinkType, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { CardDisputeTelemetryService } from '../card-dispute-telemetry.service';
import { goToInitialDestination } from '../store/actions';
import { ServiceFeeAlertService } from './service-fee-alert.service';

@Injectable({ providedIn: 'root' })
export class IntroductionOperationsService {
  private readonly links = inject(LinkingService);
  private readonly serviceFee = inject(ServiceFeeAlertService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(CardDisputeTelemetryService);
  private readonly window = inject(WINDOW_TOKEN);

  /**
   * Adds the Danish country code, so "12345678" becomes "tel:+4512345678". The number must come
   * without a country code.
   */
  openPhone(number: string): void {
    this.window.open(`tel:+45${number}`, '_parent');
  }

  openBankUrl(url: string): void {
    void this.links.open(url, LinkType.HttpNewWindow);
    this.telemetry.trackUserAction({ type: 'cx2_card_dispute_open_main_url' });
  }

  async startDisputeFlow(displayServiceFeeAlert: boolean, serviceFeePriceListUrl: string): Promise<void> {
    if (displayServiceFeeAlert) {
      const { acceptedFee } = await this.serviceFee.showServiceFeeAlert(serviceFeePriceListUrl);
      // Only true continues. False (cancelled) and undefined (closed without an answer) both leave
      // the customer on this view.
      if (acceptedFee !== true) return;
    }
    this.goToInitialDestination();
  }

  /**
   * The call inside refers to the imported action creator, not to this method.
   */
  goToInitialDestination(): void {
    this.store.dispatch(goToInitialDestination());
  }
}
