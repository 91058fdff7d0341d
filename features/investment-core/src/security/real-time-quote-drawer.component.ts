/*
 * Loads the agreement on real-time prices and lets the customer go on to accept it. The template
 * shows the agreement once there is a value, otherwise an error with a retry, otherwise a
 * placeholder. Acceptance happens in a second modal, whose callback closes this drawer with true.
 * SecurityActionsService passes that result on to the page that opened the drawer, which then
 * loads its data again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitPlaceholder, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { AgreementDetails } from '../contract';
import { InvestmentModalsService, Loaded } from '../shell';
import { TradeSetupService } from '../gateway';
import { FailedLoadingComponent } from '../kit';
import { SecurityActionsService } from './security-actions.service';

/** Offers the agreement on real-time prices. The drawer's result is true if the customer has accepted it. */
@Component({
  selector: 'cx3-real-time-quote-drawer',
  imports: [FailedLoadingComponent, KitButton, KitPlaceholder, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'investment.securities.real-time-quote.title' | translate }}</kit-title>
    @if (agreement.value(); as agreement) {
      @if (agreement.agreementSigned) {
        <p>{{ 'investment.securities.real-time-quote.signed' | translate }}</p>
      } @else {
        <p>{{ 'investment.securities.real-time-quote.first-p' | translate }}</p>
        <p class="kit-bold">{{ 'investment.securities.real-time-quote.sub-title' | translate }}</p>
        <p>{{ 'investment.securities.real-time-quote.second-p' | translate }}</p>
      }
      @if (agreement.pricesLink; as link) {
        <div>
          <button class="kit-link" type="button" (click)="openPricesLink(link)">
            {{ 'investment.securities.real-time-quote.price-pr-month' | translate }}
          </button>
        </div>
      }
      <div>
        <button kitButton expand (click)="realtimeQuoteAgreement()">
          {{ 'investment.securities.real-time-quote.next-button-label' | translate }}
        </button>
      </div>
    } @else if (agreement.hasFailed()) {
      <cx3-investment-failed-loading (retry)="load()" />
    } @else {
      <kit-placeholder shape="text" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RealTimeQuoteDrawerComponent {
  private readonly actions = inject(SecurityActionsService);
  /**
   * The type argument is the drawer's result, and has to match the boolean that showRealTimeQuote
   * in SecurityActionsService expects.
   */
  private readonly modal = inject<ModalRef<boolean>>(ModalRef);
  private readonly modals = inject(InvestmentModalsService);
  private readonly setup = inject(TradeSetupService);

  /**
   * The template checks the value before the failure, so an agreement that is present is shown in
   * any case. Inside the first block, the name `agreement` means the loaded details and no longer
   * this object.
   */
  protected readonly agreement = new Loaded<AgreementDetails>();

  constructor() {
    this.load();
  }

  /**
   * Serves both the first request from the constructor and the retry button after a failure.
   */
  protected load(): void {
    this.agreement.load(this.setup.getAgreementDetails('REAL_TIME'));
  }

  protected openPricesLink(link: string): void {
    // Goes through the shared service, which shows a toast if the link can't be opened.
    this.actions.openPage(link);
  }

  /** The customer reads and accepts the agreement in another modal. */
  protected realtimeQuoteAgreement(): void {
    // The drawer stays open behind the other modal until the callback runs. Closing with true is
    // what makes the page reload, so it must not happen before the customer has accepted.
    this.modals.askForAgreement('REAL_TIME', () => void this.modal.close(true));
  }
}
