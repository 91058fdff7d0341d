import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitEmptyState, KitFailed, KitItem, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { Loaded } from '../shell';
import { type OngoingTrade, TradeOverviewHttpService, TradeOverviewService } from '../gateway';

@Component({
  selector: 'cx3-ongoing-trades',
  imports: [KitCard, KitEmptyState, KitFailed, KitItem, KitPlaceholder, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @if (trades.isStale()) {
      <kit-failed kept [title]="'trade-overview.ongoing.error.title' | translate" (retry)="load()" />
    }
    @if (trades.hasFailed()) {
      <kit-failed
        size="page"
        [title]="'trade-overview.ongoing.error.title' | translate"
        [subtitle]="'trade-overview.ongoing.error.subtitle' | translate"
        (retry)="load()"
      />
    } @else if (trades.value(); as trades) {
      @if (trades.length > 0) {
        <kit-card>
          @for (trade of trades; track trade.id) {
            <kit-item selectable disclosure="arrow-more" (click)="tradeSelect.emit(trade)">
              <h2>{{ trade.securityName }}</h2>
              <p>{{ trade.amountText }}</p>
              @if (trade.priceText) {
                <p>{{ trade.priceText }}</p>
              }
              <div slot="end">
                <div>{{ trade.typeText }}</div>
                <p>{{ trade.statusText }}</p>
              </div>
            </kit-item>
          }
        </kit-card>
      } @else {
        <kit-empty-state
          size="page"
          iconName="swap"
          [title]="'trade-overview.ongoing.empty.title' | translate"
          [subtitle]="'trade-overview.ongoing.empty.subtitle' | translate"
        />
      }
    } @else {
      <kit-card><kit-placeholder [what]="'trade-overview.ongoing.what' | translate" /></kit-card>
    }
  `,
  styles: `
    /* Keeps each order and its status close together on wide screens. */
    kit-card {
      max-width: 720px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OngoingTradesComponent {
  private readonly http = inject(TradeOverviewHttpService);
  readonly tradeSelect = output<OngoingTrade>();
  protected readonly trades = new Loaded<readonly OngoingTrade[]>();

  constructor() {
    loadInView(() => this.load());
    inject(TradeOverviewService)
      .reload$.pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
  }

  protected load(): void {
    this.trades.load(this.http.getOngoingTrades());
  }
}
