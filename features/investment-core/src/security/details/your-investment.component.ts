/*
 * Puts the open orders above the returns of the holding and decides between failure, placeholder
 * and figures. The orders come with the security, while the holding is an input of its own that
 * may arrive later. Selections and retries are passed on to the parent, which does the loading.
 * The host hides itself if there is neither a holding nor an order.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed, KitPlaceholder, KitSectionHeader } from '@tx-q7700/kit';
import type { CustodyAccountReturn, OngoingTrade, SecurityDetails, SecurityHoldingReturn } from '../../gateway';
import { OngoingTradesComponent } from './ongoing-trades.component';
import { ReturnOnInvestmentComponent } from './return-on-investment.component';

/** The customer's holding of the security and his open orders. */
@Component({
  selector: 'cx3-security-details-your-investment',
  imports: [
    KitCard,
    KitFailed,
    KitPlaceholder,
    KitSectionHeader,
    OngoingTradesComponent,
    ReturnOnInvestmentComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack', '[hidden]': 'isEmpty()' },
  template: `
    <cx3-security-ongoing-trades
      [trades]="securityDetails().trades"
      (ongoingTradeSelected)="ongoingTradeSelected.emit($event)"
    />
    @if (isHeld()) {
      <section>
        <kit-section-header [title]="'investment.securities.security-details.performance' | translate" />
        @if (hasFailed()) {
          <kit-failed
            [what]="'investment.securities.security-details.holding.what' | translate"
            [kept]="!!holding()"
            [busy]="loading()"
            (retry)="retry.emit()"
          />
        }
        @if (holding(); as holding) {
          <cx3-security-details-return-on-investment
            [holding]="holding"
            [loading]="loading()"
            [securityType]="securityDetails().type"
            (custodyAccountSelect)="custodyAccountSelect.emit($event)"
            (showCalculationInfoClicked)="showCalculationInfoClicked.emit()"
          />
        } @else if (!hasFailed()) {
          <kit-card hasPadding><kit-placeholder shape="text" /></kit-card>
        }
      </section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YourInvestmentComponent {
  readonly securityDetails = input.required<SecurityDetails>();
  /**
   * As long as this is null or undefined, a held security shows a placeholder, or only the failure
   * message if loading has failed.
   */
  readonly holding = input<SecurityHoldingReturn | null>();
  /**
   * Serves two places: the overlay on the figures and the busy state of the failure message.
   */
  readonly loading = input(false, { transform: booleanAttribute });
  /**
   * Does not remove a holding that is already there: the message is told that it is kept, and the
   * figures stay below it.
   */
  readonly hasFailed = input(false);
  readonly retry = output();
  readonly ongoingTradeSelected = output<OngoingTrade>();
  readonly custodyAccountSelect = output<CustodyAccountReturn>();
  readonly showCalculationInfoClicked = output();

  /** Checks both answers, because the accounts may be missing in one of them. */
  protected readonly isHeld = computed(
    () =>
      !!this.holding()?.custodyAccounts.length || this.securityDetails().securityHoldings.byCustodyAccount.length > 0,
  );
  /**
   * One open order without any account gives false: the orders are visible, but the section with
   * the performance is not. The host is only hidden, not removed, so it reappears as soon as the
   * inputs bring an order or an account.
   */
  protected readonly isEmpty = computed(() => !this.isHeld() && this.securityDetails().trades.length === 0);
}
