import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem, KitPage } from '@tx-q7700/kit';
import { InvestmentModalsService, ToastHelperService } from '../core';
import { type OngoingTrade, TradeOverviewHttpService } from '../shared';

@Component({
  selector: 'cx3-trade-overview-page',
  imports: [KitCard, KitItem, KitPage, TranslatePipe],
  template: `
    <kit-page [title]="'trade-overview.title' | translate" defaultBackHref="/" (enter)="load()">
      <kit-card>
        @for (trade of trades(); track trade.id) {
          <kit-item selectable disclosure="arrow-more" (click)="open(trade)">
            <h3>{{ trade.securityName }}</h3>
            <p>{{ trade.typeText }}</p>
            <span slot="end">{{ trade.amountText }}</span>
          </kit-item>
        }
      </kit-card>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeOverviewPageComponent {
  private readonly http = inject(TradeOverviewHttpService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly toasts = inject(ToastHelperService);
  protected readonly trades = signal<readonly OngoingTrade[]>([]);

  protected load(): void {
    this.http
      .getOngoingTrades()
      .subscribe({ next: (trades) => this.trades.set(trades), error: () => this.toasts.showToast() });
  }

  protected open(ongoingTrade: OngoingTrade): void {
    const onClose = (didChange: boolean) => didChange && this.load();
    this.modals.showModal('ONGOING_TRADE_DETAILS', {
      modalConfig: { componentProps: { ongoingTrade, showSecurityDetailsButton: true, onClose } },
    });
  }
}
