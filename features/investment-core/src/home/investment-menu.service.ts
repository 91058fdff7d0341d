/*
 * Defines the entries of the investment menu and emits those that may be shown. Exclusions by the
 * caller are applied once, when the stream is requested, and the feature toggles are applied again
 * on each emission. What happens on a click is described by the optional fields of an item, which
 * the home page reads.
 */
import { inject, Injectable } from '@angular/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { TrackUserAction } from '../shell';
import { isEnabledBy } from './local-navigation.service';

/**
 * The members have the implicit values 0 to 6, and the home page sends them as the tracking
 * context. A member inserted in the middle would shift the values after it, such as
 * `InvestmentDictionary`, which is 6.
 */
export enum InvestmentFeature {
  CostsShownBeforeTransaction,
  TradingAccess,
  TradingAccessMf,
  InvestmentProfiles,
  KelvoraLyngplan,
  DevelopmentSection,
  InvestmentDictionary,
}

export interface InvestmentMenuItem {
  id: InvestmentFeature;
  translationKey: string;
  /** The feature that must be enabled to show the item. */
  toggle?: string;
  /** The navigation id of a page in the container. */
  navigationId?: string;
  /** The address of a page in this application. */
  url?: string;
  trackAction?: TrackUserAction;
}

const tradingAccess: InvestmentMenuItem = {
  id: InvestmentFeature.TradingAccess,
  translationKey: 'investment.home.menu.trading-access',
  url: '/trading-access',
  trackAction: TrackUserAction.CX3_GOTO_TRADING_ACCESS,
};
const investmentProfiles: InvestmentMenuItem = {
  id: InvestmentFeature.InvestmentProfiles,
  translationKey: 'investment.home.menu.investment-profiles',
  toggle: 'inp.investment-profiles',
  navigationId: 'investment.profiles',
  trackAction: TrackUserAction.CX3_GOTO_INVESTMENT_PROFILES,
};
const dictionary: InvestmentMenuItem = {
  id: InvestmentFeature.InvestmentDictionary,
  translationKey: 'investment.home.menu.dictionary',
  trackAction: TrackUserAction.CX3_CLICK_SHOW_INVESTMENT_DICTIONARY,
};

/**
 * Filtering keeps this order, so it is also the order on the screen.
 */
const menu = [investmentProfiles, tradingAccess, dictionary];

/** The items of the menu on the investment home. */
@Injectable({ providedIn: 'root' })
export class InvestmentMenuService {
  private readonly toggles = inject(FeatureTogglingService);

  getConfig$(excludedIds: readonly InvestmentFeature[] = []): Observable<InvestmentMenuItem[]> {
    const items = menu.filter(({ id }) => !excludedIds.includes(id));
    return this.toggles.getFeatureToggles().pipe(map((toggles) => items.filter(isEnabledBy(toggles))));
  }
}
