/*
 * Builds the investment start page from a list of tabs and a menu, both of which follow the
 * feature toggles. Choosing a tab loads its data through the home service, while entering the page
 * again or pulling to refresh loads the data of the current tab once more. The selected index and
 * the selected item are separate signals, and `selectTab` keeps them in step. Page events are also
 * passed on as numbers through the home service's subjects, for content embedded in the tabs.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitFailed,
  KitIcon,
  KitItem,
  KitMenu,
  KitPage,
  KitSegments,
  loadInView,
  type RefreshEvent,
} from '@tx-q7700/kit';
import { InvestmentModalsService, NavigationService, TrackService, TrackTag, TrackUserAction } from '../shell';
import { TranslateSegmentItemsPipe } from '../kit';
import { INVESTMENT_HOME_SERVICE } from '../gateway';
import { InspirationTabComponent } from './inspiration/inspiration-tab.component';
import { InvestmentFeature, type InvestmentMenuItem, InvestmentMenuService } from './investment-menu.service';
import { type LocalNavigationItem, LocalNavigationService } from './local-navigation.service';
import { MarketTabComponent } from './market/market-tab.component';
import { OverviewTabComponent } from './overview-tab.component';
import { OverviewV2TabComponent } from './overview-v2/overview-v2-tab.component';

/** The start page of the investments, with tabs for the overview, the market and inspiration. */
@Component({
  selector: 'cx3-investment-home-page',
  imports: [
    AsyncPipe,
    InspirationTabComponent,
    KitButton,
    KitFailed,
    KitIcon,
    KitItem,
    KitMenu,
    KitPage,
    KitSegments,
    MarketTabComponent,
    OverviewTabComponent,
    OverviewV2TabComponent,
    TranslatePipe,
    TranslateSegmentItemsPipe,
  ],
  templateUrl: './investment-home-page.component.html',
  styles: `
    /* On the smallest phones there is no space for the search beside the heading and the menu. */
    @media (width < 350px) {
      .search {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentHomePageComponent {
  private readonly apis = inject(ApiAcquisitionService);
  protected readonly home = inject(INVESTMENT_HOME_SERVICE);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly tracking = inject(TrackService);

  /**
   * Translation keys of the error texts by tab id. The `Record` type forces an entry here for a
   * new tab id, and both overview variants share one text.
   */
  protected readonly failures: Readonly<Record<LocalNavigationItem['id'], string>> = {
    overview: 'investment.overview.failed',
    'overview-v2': 'investment.overview.failed',
    market: 'home.market.failed',
    inspiration: 'home.inspiration.failed',
  };
  protected readonly localNavigationConfig = signal<readonly LocalNavigationItem[]>([]);
  /**
   * It is -1 until the first list of tabs arrives, so no tab counts as selected before then.
   */
  protected readonly selectedNavigationIndex = signal(-1);
  protected readonly selectedNavigationItem = signal<LocalNavigationItem | undefined>(undefined);
  protected readonly menuConfig = toSignal(inject(InvestmentMenuService).getConfig$(), { initialValue: [] });

  /** The number of the latest page event, for components that are embedded in the tabs. */
  private qzPortalEventData = 0;

  constructor() {
    inject(LocalNavigationService)
      .getLocalNavigationConfig()
      .pipe(takeUntilDestroyed())
      .subscribe((items) => {
        // The list must be set before `selectTab` runs, because that method looks up the item in
        // this signal.
        this.localNavigationConfig.set(items);
        // A changed list takes the customer back to the first tab, even if another one was open.
        this.selectTab(0);
      });
    // `selectTab` has already loaded the data of the first visit. Later visits load it again.
    let isFirst = true;
    // The callback closes over `isFirst`, so the flag belongs to this page instance and is cleared
    // after the first call.
    loadInView(() => {
      if (!isFirst) this.loadData();
      isFirst = false;
    });
  }

  protected onTabChosen(index: number): void {
    // Reads the translation key, not the translated text, so the tracked name is the same in every
    // language.
    const name = this.localNavigationConfig()[index]?.text;
    this.tracking.track(TrackUserAction.CX3_HOME_TAB_SELECTED, { data: { name } });
    this.selectTab(index);
  }

  /**
   * Moves the selection to an index and fetches data only if the tab's id differs from the current
   * one. For example, when `overview` is replaced by `overview-v2`, index 0 stays the same but the
   * id changes, so the new tab is loaded.
   */
  private selectTab(index: number): void {
    // Set before the early return below, so the index is right even when the same item has moved
    // to another position.
    this.selectedNavigationIndex.set(index);
    const item = this.localNavigationConfig()[index];
    // If the list of tabs changes, another tab may have the same index.
    if (!item || item.id === this.selectedNavigationItem()?.id) return;
    this.home.fetchData(item.id);
    this.selectedNavigationItem.set(item);
  }

  protected refresh(refreshEvent: RefreshEvent): void {
    this.loadData(refreshEvent);
    this.handlePageEvent('refresh');
  }

  /**
   * Loads the selected tab again, although its id has not changed. It goes through `fetchData$`
   * rather than `fetchData`, so that the refresh event can travel with the request.
   */
  private loadData(refreshEvent?: RefreshEvent): void {
    const item = this.selectedNavigationItem();
    // Without a selected tab no request is made that could finish the refresh, so the event is
    // completed here.
    if (item) this.home.fetchData$.next({ id: item.id, refreshEvent });
    else refreshEvent?.complete();
  }

  protected handlePageEvent(kind: 'refresh' | 'enter' | 'leave'): void {
    const { pullToRefresh$, pageEnter$, pageLeave$ } = this.home;
    // One counter serves all three kinds of event, so a number is not repeated between the
    // streams. A refresh followed by a leave sends 1 on `pullToRefresh$` and 2 on `pageLeave$`.
    this.qzPortalEventData += 1;
    ({ refresh: pullToRefresh$, enter: pageEnter$, leave: pageLeave$ })[kind].next(this.qzPortalEventData);
  }

  protected showPaperSearch(): void {
    this.navigation.goToSearch({ tag: TrackTag.OVERVIEW });
  }

  protected trackMenuOpen(): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_DISPLAY_MENU);
  }

  /**
   * Acts on whichever fields the item has; the checks are independent, so an item with several of
   * them triggers several actions.
   */
  protected onMenuItemClicked({ id, navigationId, url, trackAction }: InvestmentMenuItem): void {
    if (navigationId) this.apis.getApiSync(NAVIGATE_API).navigateToId(navigationId);
    if (url) void this.router.navigateByUrl(url);
    // The dictionary has neither a navigation id nor a url, so it is recognised by its id and
    // opens as a modal.
    if (id === InvestmentFeature.InvestmentDictionary) this.modals.showModal('INVESTMENT_DICTIONARY');
    if (trackAction) this.tracking.track(trackAction, { tag: TrackTag.OVERVIEW_ACTION_SHEET, data: { context: id } });
  }
}
