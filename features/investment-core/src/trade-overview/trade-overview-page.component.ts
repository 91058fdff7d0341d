/*
 * Shows the open orders and the trade history as two segments and opens the modals that belong to
 * them. The selected segment and the filters live in `TradeOverviewService`; the page reads them
 * as signals and writes back just the segment. Details, export, cost search and dictionary are
 * opened by name through the modal service, which receives what they need as component properties.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitItem, KitMenu, KitPage, KitSegments } from '@tx-q7700/kit';
import type { TradeOverviewSegment } from '../contract';
import { FadeAnimationDirective, InvestmentModalsService } from '../shell';
import { TranslateSegmentItemsPipe } from '../kit';
import { type HistoricTransaction, type OngoingTrade, TradeOverviewService } from '../gateway';
import { OngoingTradesComponent } from './ongoing-trades.component';
import { TradesHistoryComponent } from './trades-history.component';

/**
 * `id` is the value that the service stores, and `text` is a translation key, not a readable
 * label.
 */
interface TradeOverviewSegmentItem {
  id: TradeOverviewSegment;
  text: string;
}

/** The customer's open orders and his earlier trades. */
@Component({
  selector: 'cx3-trade-overview-page',
  imports: [
    AsyncPipe,
    FadeAnimationDirective,
    KitButton,
    KitIcon,
    KitItem,
    KitMenu,
    KitPage,
    KitSegments,
    OngoingTradesComponent,
    TradesHistoryComponent,
    TranslatePipe,
    TranslateSegmentItemsPipe,
  ],
  templateUrl: './trade-overview-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeOverviewPageComponent {
  private readonly modals = inject(InvestmentModalsService);
  private readonly overview = inject(TradeOverviewService);

  protected readonly segmentItems: readonly TradeOverviewSegmentItem[] = [
    { id: 'ongoing', text: 'trade-overview.segments.ongoing' },
    { id: 'history', text: 'trade-overview.segments.history' },
  ];
  /**
   * `requireSync` makes `toSignal` throw if the stream has no value at the moment of subscribing.
   * In return the signal is never undefined because of a late first value.
   */
  private readonly segmentId = toSignal(this.overview.selectedSegmentId$, { requireSync: true });
  /**
   * An id that matches no item falls back to the first one, the open orders, so there is always a
   * selected segment.
   */
  protected readonly selectedSegmentItem$ = computed(
    () => this.segmentItems.find(({ id }) => id === this.segmentId()) ?? this.segmentItems[0]!,
  );
  private readonly period = toSignal(this.overview.selectedPeriod$, { requireSync: true });
  private readonly custodyAccount = toSignal(this.overview.selectedCustodyAccount$, { requireSync: true });
  private readonly security = toSignal(this.overview.selectedSecurity$, { requireSync: true });

  protected onSelectedSegmentChange({ id }: TradeOverviewSegmentItem): void {
    this.overview.setSelectedSegmentId(id, false);
  }

  protected showOngoingTradeDetailsDrawer(ongoingTrade: OngoingTrade): void {
    // Selecting the segment again with `true` makes the orders load again after a change. If
    // nothing has changed, the service isn't called and the list stays as it is.
    const onClose = (didChange: boolean) => didChange && this.overview.setSelectedSegmentId('ongoing', true);
    this.modals.showModal('ONGOING_TRADE_DETAILS', {
      modalConfig: { componentProps: { ongoingTrade, showSecurityDetailsButton: true, onClose } },
    });
  }

  protected showTransactionDetailsDrawer(transaction: HistoricTransaction): void {
    this.modals.showModal('CUSTODY_ACCOUNT_TRANSACTION_DETAILS', { modalConfig: { componentProps: { transaction } } });
  }

  protected showExportTransactionsDrawer(): void {
    // The signals are read at the moment of the click, so the export gets the filters that apply
    // then and doesn't follow later changes.
    const componentProps = {
      period: this.period(),
      custodyAccountPublicId: this.custodyAccount(),
      securityId: this.security(),
    };
    this.modals.showModal('CUSTODY_ACCOUNT_HISTORY_EXPORT', { modalConfig: { componentProps } });
  }

  protected showSearchCostsModal(): void {
    this.modals.showModal('CUSTODY_ACCOUNT_COSTS_HISTORY');
  }

  protected showInvestmentDictionary(): void {
    this.modals.showModal('INVESTMENT_DICTIONARY');
  }
}
