import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitPage } from '@tx-q7700/kit';
import { type TradeFlowType, TradingModalActions } from '../contract';

@Component({
  selector: 'cx3-security-details-page',
  imports: [KitButton, KitFooter, KitPage, TranslatePipe],
  template: `
    <kit-page [title]="'investment.securities.title' | translate" defaultBackHref="/">
      <kit-footer>
        <button kitButton expand size="lg" (click)="trade('BUY')">
          {{ 'investment.securities.security-details.buy' | translate }}
        </button>
        <button kitButton expand size="lg" attentionLevel="2" (click)="trade('SELL')">
          {{ 'investment.securities.security-details.sell' | translate }}
        </button>
      </kit-footer>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityDetailsPageComponent {
  private readonly securityId = inject(ActivatedRoute).snapshot.paramMap.get('securityId')!;
  private readonly store = inject(Store);

  protected trade(flowType: TradeFlowType): void {
    this.store.dispatch(TradingModalActions.openTradingModal({ securityId: this.securityId, flowType }));
  }
}
