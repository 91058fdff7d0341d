/*
 * Prepares what the template of the overview needs: the cards in each column, the items and
 * messages by category, the total, and whether items may be changed. All of this is derived by
 * computed signals from the inputs, the role and the screen size, so the component keeps no copy
 * of the wealth. Dialogs for adding items are left to `AddItemService`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, ChangeDetectorRef, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { DESKTOP, KitButton, KitIcon, mediaQuery } from '@tx-q7700/kit';
import { AddItemService } from '../add';
import { CATEGORIES, TWO_COLUMNS } from '../base';
import {
  AccountCardComponent,
  BusinessCardComponent,
  InvestmentCardComponent,
  OtherCardComponent,
  PensionCardComponent,
  RealEstateCardComponent,
  VehicleCardComponent,
} from '../cards';
import { ChartAreaComponent } from '../charts/chart-area.component';
import type { CategorizedWealth, ViewInfo, WealthCategory, WealthMessage } from '../contract';
import { CustomerViewFilterComponent } from '../settings/customer-view-filter.component';
import { BankConsentMessageComponent } from '../sharing/bank-consent-message.component';
import { CustomerCustomerConsentComponent } from '../sharing/customer-customer-consent.component';
import { DraftConsentComponent } from '../sharing/draft-consent.component';
import { SettingsComponent } from '../sharing/settings.component';
import { FlexboxComponent } from './flexbox.component';

/** The content of the overview below the page header. */
@Component({
  selector: 'my-finances-layout',
  imports: [
    AccountCardComponent,
    BankConsentMessageComponent,
    BusinessCardComponent,
    ChartAreaComponent,
    CustomerCustomerConsentComponent,
    CustomerViewFilterComponent,
    DraftConsentComponent,
    FlexboxComponent,
    InvestmentCardComponent,
    KitButton,
    KitIcon,
    NgTemplateOutlet,
    OtherCardComponent,
    PensionCardComponent,
    RealEstateCardComponent,
    SettingsComponent,
    TranslatePipe,
    VehicleCardComponent,
  ],
  templateUrl: './layout.component.html',
  styleUrl: './layout.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyFinancesLayoutComponent {
  private readonly addition = inject(AddItemService);
  private readonly changes = inject(ChangeDetectorRef);
  /**
   * False until the toggle has been answered, so the view filter can't appear before that.
   */
  private readonly viewFilterEnabled = toSignal(inject(FeatureTogglingService).isFeatureEnabled('wea.view-filter'), {
    initialValue: false,
  });

  /**
   * Signals compare by reference, so a change must arrive as a new object; altering the old one
   * would leave the sums, items and messages below as they were.
   */
  readonly wealth = input.required<CategorizedWealth>();
  /**
   * While this is undefined, customers can still change items, but advisers can't.
   */
  readonly currentView = input<ViewInfo>();
  /**
   * There is one such flag for each category, and all are false unless the parent sets them.
   */
  readonly isAccountLoading = input(false);
  readonly isInvestmentLoading = input(false);
  readonly isRealEstateLoading = input(false);
  readonly isVehicleLoading = input(false);
  readonly isOtherItemLoading = input(false);
  readonly isBusinessLoading = input(false);
  readonly isPensionLoading = input(false);

  /**
   * Read once at creation; the role doesn't change during the life of the component.
   */
  protected readonly isCustomer = inject(STATIC_MODULE_PROPS).role === 'customer';
  protected readonly isLargeScreen = mediaQuery(DESKTOP);
  protected readonly showTwoColumns = mediaQuery(TWO_COLUMNS);
  /** In two columns, the cards still follow the order of the list from left to right. */
  protected readonly leftCategories = computed(() =>
    CATEGORIES.filter((_, index) => !this.showTwoColumns() || index % 2 === 0),
  );
  /**
   * Defined as the rest of the left column, so no category is lost or shown twice. In two columns
   * the indexes 0, 2 and 4 go left, 1 and 3 right. In one column the left side has everything and
   * this list is empty.
   */
  protected readonly rightCategories = computed(() =>
    CATEGORIES.filter((category) => !this.leftCategories().includes(category)),
  );

  protected readonly items = computed(() => this.wealth().items);
  /**
   * Each category gets an entry, with an empty array if it has no messages, so a lookup by
   * category needs no check for undefined.
   */
  protected readonly messages = computed(() => {
    const of = (category: WealthCategory): WealthMessage[] =>
      this.wealth().messages.filter((message) => message.category === category);
    // `Object.fromEntries` loses the type of the keys. The cast holds only as long as `CATEGORIES`
    // contains every `WealthCategory`.
    return Object.fromEntries(CATEGORIES.map((category) => [category, of(category)])) as Record<
      WealthCategory,
      WealthMessage[]
    >;
  });
  protected readonly totalSum = computed(() => this.wealth().sums.total);
  /**
   * Counts items rather than amounts, so a single item with the value 0 is enough.
   */
  protected readonly hasItems = computed(() => Object.values(this.items()).some(({ length }) => length));
  /**
   * Customers may always change their items. Advisers may change drafts, and views that the customer shares with the
   * bank.
   */
  protected readonly manipulationAllowed = computed(() => {
    // An adviser with a `SHARED` view gets true only while the bank consent is active; with an
    // `ADVISOR` view the consent doesn't matter.
    const view = this.currentView();
    return this.isCustomer || view?.type === 'ADVISOR' || !!view?.hasActiveBankConsent;
  });
  /** Advisers choose views and filters in the toolbar instead. */
  protected readonly showsViewFilter = computed(
    () => this.isCustomer && this.viewFilterEnabled() && this.currentView()?.type === 'SHARED',
  );

  /**
   * With `OnPush`, a change that comes through neither an input nor a signal isn't noticed by
   * itself. This has the view checked in the next round of change detection.
   */
  protected refresh(): void {
    this.changes.markForCheck();
  }

  /**
   * Opens the menu without a category, unlike the links in the graph, which pass theirs. The
   * result isn't awaited.
   */
  protected showModal(): void {
    void this.addition.openMenu();
  }
}
