/*
 * Opens the modals and pages that the security and index pages have in common, and reports back
 * through callbacks. Each modal has its own rule for calling `onChange`: some do so on closing,
 * others just if the result says that something changed. The service is a single instance for the
 * whole app, so the one subscription it keeps, for an order in progress, is shared by all pages
 * and outlives them.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { type Subscription, take } from 'rxjs';
import { type TradeFlowType, TradingModalActions } from '../contract';
import {
  InvestmentModalsService,
  NavigationService,
  openInBrowser,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../shell';
import type { InvestorInfoCost, OngoingTrade } from '../gateway';

/** The actions on the pages of securities and indices. They call `onChange` if the page should load its data again. */
@Injectable({ providedIn: 'root' })
export class SecurityActionsService {
  private readonly actions = inject(Actions);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly store = inject(Store);
  private readonly toasts = inject(ToastHelperService);
  private readonly toggles = inject(FeatureTogglingService);
  private readonly tracking = inject(TrackService);
  /**
   * Waits for the order screen to close. At most one such subscription is active, because trade
   * ends the previous one before it starts another.
   */
  private order?: Subscription;

  trade(securityId: string, flowType: TradeFlowType, onChange: () => void): void {
    this.tracking.track(TrackUserAction.CX3_START_TRADING_FLOW, {
      tag: TrackTag.SECURITY_DETAILS,
      data: { flowType },
    });
    // Takes a single answer, so a later change of the toggle can't open a second order screen.
    this.toggles
      .isFeatureEnabled('cx3.trading-without-store.DEV')
      .pipe(take(1))
      .subscribe((isWithoutStore) => {
        if (isWithoutStore) {
          const modalConfig = { componentProps: { securityId, flowType } };
          // Here the modal service reports the closing directly, so the store and the subscription
          // below aren't needed.
          this.modals.showModal('TRADING_TEST', { modalConfig, onCloseCallback: onChange });
          return;
        }
        // Otherwise the next closing would also run the old callback: if an order from page A
        // never opened, closing one from page B would reload both.
        this.order?.unsubscribe(); // an order whose screen never opened
        // Listens before the dispatch below, so that the closing can't be missed. The callback
        // receives the action as its argument, and take(1) limits it to one call per order.
        this.order = this.actions.pipe(ofType(TradingModalActions.closedTradingModal), take(1)).subscribe(onChange);
        this.store.dispatch(TradingModalActions.openTradingModal({ securityId, flowType }));
      });
  }

  showOngoingTrade(ongoingTrade: OngoingTrade, onChange: () => void): void {
    // This modal gets its callback as a component property and reports by a boolean whether the
    // trade changed. Closing it without a change causes no reload.
    const onClose = (didChange: boolean) => {
      if (didChange) onChange();
    };
    this.modals.showModal('ONGOING_TRADE_DETAILS', { modalConfig: { componentProps: { ongoingTrade, onClose } } });
  }

  showRealTimeQuote(onChange: () => void): void {
    this.modals.showModal<boolean>('REAL_TIME_QUOTE', {
      onCloseCallback: (isAccepted) => {
        if (isAccepted) onChange();
      },
    });
  }

  addToFavorites(securityId: string, onChange: () => void): void {
    // Unlike showRealTimeQuote, this hands over the callback without looking at the result of the
    // modal.
    this.modals.showModal('FAVORITES_ADD_TO_LIST', {
      modalConfig: { componentProps: { securityId } },
      onCloseCallback: onChange,
    });
  }

  showCalculationInfo(): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_GOTO_CALCULATION_INFO, { tag: TrackTag.SECURITY_DETAILS });
    this.modals.showModal('RETURN_CALCULATION_INFO');
  }

  showInvestorInfo(informationList: readonly InvestorInfoCost[]): void {
    this.modals.showModal('SECURITY_DETAILS_INVESTOR_INFO', { modalConfig: { componentProps: { informationList } } });
  }

  /**
   * Without a publicId, the history isn't narrowed to a custody account by this call.
   */
  goToHistory(securityId: string, publicId?: string): void {
    this.navigation.goToTradeOverview({ segment: 'history', securityId, publicId }, { tag: TrackTag.SECURITY_DETAILS });
  }

  openPage(url: string): void {
    // Handles the rejection here, so callers need neither to wait nor to catch anything.
    openInBrowser(url, this.apis).catch(() => this.toasts.showToast());
  }
}
