/*
 * Shows a custody account in its first version, with data from CustodyAccountDetailsV1Service. The
 * constructor gives the base page the service and a load callback, and the computed signals turn
 * the inherited account() into the parts to show, with empty results while there is no account.
 * The choice between the compact and the extended list of securities lives in a signal that starts
 * from ViewModeStorageService and is written back on each toggle. The other handlers pass the
 * inherited publicId() or the tracking tag on to the navigation, the modals and the shared account
 * actions.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe, FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  KitSectionHeader,
} from '@tx-q7700/kit';
import { ReturnByYearPanelComponent } from '../../charts';
import {
  FadeAnimationDirective,
  InvestmentModalsService,
  NavigationService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../../shell';
import {
  ColorizeValueDirective,
  ExpandableSectionListComponent,
  FormatAmountPipe,
  KitSectionItem,
  SecurityRowComponent,
  SecurityTableWithHoldingComponent,
  VisibleDirective,
} from '../../kit';
import type { CustodyAccountDetailsV1, SecurityInHolding } from '../../gateway';
import { AccountActionsService } from './account-actions.service';
import { AccountPage } from './account-page';
import { AccountPageActionsComponent } from './account-page-actions.component';
import { CustodyAccountDetailsV1Service } from './custody-account-details-v1.service';
import { CustodyAccountsDetailsEmptyStatePipe } from './custody-accounts-details-empty-state.pipe';
import { ViewModeStorageService } from './view-mode-storage.service';

const tag = TrackTag.CUSTODY_ACCOUNT_DETAILS;

/** The first version of the custody account page, with the returns by year and one list of securities. */
@Component({
  selector: 'cx3-custody-account-details-v1-page',
  imports: [
    AccountNumberPipe,
    AccountPageActionsComponent,
    ColorizeValueDirective,
    CustodyAccountsDetailsEmptyStatePipe,
    ExpandableSectionListComponent,
    FadeAnimationDirective,
    FormatAmountPipe,
    FormatNumberPipe,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    KitSectionHeader,
    KitSectionItem,
    ReturnByYearPanelComponent,
    SecurityRowComponent,
    SecurityTableWithHoldingComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './custody-account-details-v1-page.component.html',
  styles: `
    .kit-facts {
      justify-self: stretch;
      margin-top: var(--kit-space-xs);
    }
    .links {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs) var(--kit-space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountDetailsV1PageComponent extends AccountPage<CustodyAccountDetailsV1> {
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly tracking = inject(TrackService);
  private readonly viewModes = inject(ViewModeStorageService);
  protected readonly actions = inject(AccountActionsService);

  /**
   * Reads the stored choice once, when the page is created. Fields are set in the order in which
   * they are written, so viewModes must stay above this one.
   */
  protected readonly securitiesShowExtendedView = signal(this.viewModes.isSecuritiesShowExtendedView());
  /**
   * Builds one entry for each return that has a value, since flatMap drops the empty arrays. If
   * returnSinceBought is set and returnThisYear is undefined, the list has one entry. Without an
   * account both are undefined and the list is empty.
   */
  protected readonly returns = computed(() => {
    const { returnSinceBought, returnThisYear } = this.account() ?? {};
    return [
      { key: 'investment.amount-and-return.since-bought', value: returnSinceBought },
      { key: 'investment.amount-and-return.year-to-date', value: returnThisYear },
    ].flatMap(({ key, value }) => (value ? [{ key, value }] : []));
  });
  /**
   * A missing account, a missing map and an empty map all give 0 keys and so false. A map with
   * entries for two years gives 2 and so true.
   */
  protected readonly hasReturnsByYear = computed(() => Object.keys(this.account()?.returnsByYear ?? {}).length > 0);

  constructor() {
    // Injected into a constant because this isn't available until super() has returned.
    const service = inject(CustodyAccountDetailsV1Service);
    super(service, (publicId, refresher) => service.loadCustodyAccountDetails(publicId, refresher));
  }

  protected showCalculationInfo(): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_GOTO_CALCULATION_INFO, { tag });
    this.modals.showModal('RETURN_CALCULATION_INFO');
  }

  protected selectSecurity(security: SecurityInHolding): void {
    this.actions.showSecurity(security, this.publicId());
  }

  protected toggleSecuritiesViewMode(): void {
    // The signal changes first and is then read for storing. In the opposite order the old mode
    // would be stored: from false, the signal becomes true and true is saved.
    this.securitiesShowExtendedView.update((isExtended) => !isExtended);
    this.viewModes.setSecuritiesViewMode(this.securitiesShowExtendedView());
  }

  protected goToHistoricTransactions(): void {
    // The segment is fixed here, while the newer page picks it from the number of ongoing trades.
    this.navigation.goToTradeOverview({ segment: 'history', publicId: this.publicId() }, { tag });
  }

  protected startEmptyStateAction({ tradesAllowed }: CustodyAccountDetailsV1): void {
    // This is the same test as in CustodyAccountsDetailsEmptyStatePipe, so the action fits the
    // button text. Change both together. An undefined tradesAllowed leads to the paper search.
    if (tradesAllowed === false) this.actions.showAdvisorModal();
    else this.actions.showPaperSearch();
  }
}
