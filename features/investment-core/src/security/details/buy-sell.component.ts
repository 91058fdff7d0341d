/*
 * Defines the buy action, the sell action and the market depth once each as templates, and places
 * them in one of two layouts: a row from a minimum width of 620, a stack below that. Clicks only
 * leave through the outputs, so the parent carries out the trade. The layouts differ in one rule:
 * the row always has the card with the prices, while the stack drops it if the customer can
 * neither buy nor sell.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitCard, KitLoadingOverlay } from '@tx-q7700/kit';
import { VisibleDirective } from '../../kit';
import { MarketDepthComponent } from '../../order-form';
import type { SecurityDetails } from '../../gateway';
import { TradeActionComponent } from './trade-action.component';

/** The buttons to buy and sell with their prices, and the market depth. Side by side if there is enough space. */
@Component({
  selector: 'cx3-security-details-buy-sell',
  imports: [KitCard, KitLoadingOverlay, MarketDepthComponent, NgTemplateOutlet, TradeActionComponent, VisibleDirective],
  template: `
    <ng-template #buyAction>
      <cx3-security-trade-action
        direction="BUY"
        [security]="securityDetails()"
        [disabled]="!securityDetails().openForSelfService"
        (trade)="buy.emit()"
      />
    </ng-template>
    <ng-template #sellAction>
      <kit-loading-overlay [isLoading]="canSell() === undefined">
        <cx3-security-trade-action
          direction="SELL"
          [security]="securityDetails()"
          [disabled]="!canSell()"
          (trade)="sell.emit()"
        />
      </kit-loading-overlay>
    </ng-template>
    <ng-template #marketDepth>
      @if (securityDetails().marketDepth; as firstLayer) {
        <cx3-investment-market-depth
          [firstLayer]="firstLayer"
          [selectedSecurityId]="securityDetails().id"
          (agreementAccepted)="marketDepthAgreementAccepted.emit()"
        />
      }
    </ng-template>

    <div class="row" *cx3NgVisible="{ minWidth: 620 }; else stacked">
      <kit-card hasPadding data-testid="prices">
        <ng-container [ngTemplateOutlet]="buyAction" />
        <hr class="kit-divider" />
        <ng-container [ngTemplateOutlet]="sellAction" />
      </kit-card>
      <ng-container [ngTemplateOutlet]="marketDepth" />
    </div>
    <ng-template #stacked>
      <div class="kit-stack">
        @if (canSell() || securityDetails().openForSelfService) {
          <kit-card hasPadding data-testid="prices">
            <div class="sides">
              <ng-container [ngTemplateOutlet]="buyAction" />
              <ng-container [ngTemplateOutlet]="sellAction" />
            </div>
          </kit-card>
        }
        <ng-container [ngTemplateOutlet]="marketDepth" />
      </div>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    .row {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(18rem, 1fr));
      align-items: start;
      gap: var(--kit-space-m);
    }
    .row .kit-divider {
      margin-block: 16px;
    }
    .sides {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 7.5rem), 1fr));
      gap: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityDetailsBuySellComponent {
  /**
   * Its openForSelfService flag enables the buy button only; selling depends on canSell alone.
   * With openForSelfService false and canSell true, the stack still shows the card, with buying
   * disabled and selling enabled.
   */
  readonly securityDetails = input.required<SecurityDetails>();
  /** Undefined until it is known whether the customer owns the security. */
  readonly canSell = input<boolean>();
  /**
   * Comes from the buy action, which is disabled unless the security is open for self-service.
   */
  readonly buy = output();
  /**
   * Comes from the sell action, which is disabled for false and for undefined alike. Undefined
   * also puts the loading overlay on it.
   */
  readonly sell = output();
  /**
   * Passed on from the market depth, which is rendered only if the security has a first layer for
   * it.
   */
  readonly marketDepthAgreementAccepted = output();
}
