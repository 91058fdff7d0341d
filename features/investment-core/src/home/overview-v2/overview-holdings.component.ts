/*
 * Shows the holdings under a switch between accounts and securities. The parent passes the groups
 * and preferences in, and gets selections and changed view modes back as outputs. The one piece of
 * local state is the chosen segment: it starts from the saved preference and follows the
 * customer's click at once, while the parent is told so that it can save it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSegments } from '@tx-q7700/kit';
import { AccountsGroupingComponent, SecuritiesInHoldingGroupingComponent } from '../../accounts/grouping';
import { type InvestmentPreferences, InvestmentPreferenceKey as Key } from '../../contract';
import { informationModal } from '../../returns-explained/information-texts';
import { InvestmentSectionHeaderComponent, SectionCardComponent, TranslateSegmentItemsPipe } from '../../kit';
import type {
  AccountGroup,
  CustodyAccount,
  ListItemViewMode,
  PoolAccount,
  SecurityGroup,
  SecurityInHolding,
} from '../../gateway';

/**
 * The first entry is the fallback when no segment fits, so the order matters. The ids are also
 * what is stored as the preference, so a renamed id would no longer match saved choices.
 */
const segmentItems = [
  { id: 'accounts', text: 'home.overview.holdings.segments.accounts' },
  { id: 'securities', text: 'home.overview.holdings.segments.securities' },
] as const;
type SegmentId = (typeof segmentItems)[number]['id'];

/** The customer's investments, either by account or by security. */
@Component({
  selector: 'cx3-overview-holdings',
  imports: [
    AccountsGroupingComponent,
    AsyncPipe,
    InvestmentSectionHeaderComponent,
    KitSegments,
    SectionCardComponent,
    SecuritiesInHoldingGroupingComponent,
    TranslatePipe,
    TranslateSegmentItemsPipe,
  ],
  templateUrl: './overview-holdings.component.html',
  styles: `
    section {
      display: grid;
      gap: 12px;
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewHoldingsComponent {
  readonly accounts = input<readonly AccountGroup[]>([]);
  readonly securities = input<readonly SecurityGroup[]>([]);
  readonly preferences = input<InvestmentPreferences>({});
  readonly powersOfAttorney = input(0);
  readonly powersOfAttorneySelected = input<number>();
  readonly custodyAccountSelected = output<CustodyAccount>();
  readonly poolAccountSelected = output<PoolAccount>();
  readonly securitySelected = output<SecurityInHolding>();
  readonly accountsViewModeSelected = output<ListItemViewMode>();
  readonly securitiesViewModeSelected = output<ListItemViewMode>();
  readonly powersOfAttorneyCardSelected = output();
  readonly openInformationModal = output<string>();
  readonly segmentSelect = output<SegmentId>();

  protected readonly powersOfAttorneyInformation = informationModal['powerOfAttorney'];
  protected readonly segmentItems = segmentItems;
  /**
   * The account lists of a group are optional, and a missing list counts like an empty one.
   */
  protected readonly hasPoolAccounts = computed(() => this.accounts().some(({ poolAccounts }) => poolAccounts?.length));
  /**
   * False if there are no accounts at all, since it needs at least one pool account. One group
   * with a pool account and another with a custody account also give false.
   */
  protected readonly hasPoolAccountsOnly = computed(
    () => this.hasPoolAccounts() && !this.accounts().some(({ custodyAccounts }) => custodyAccounts?.length),
  );
  /** Without securities, the customer can't choose between accounts and securities. */
  protected readonly hasSecurities = computed(() => this.securities().some(({ securities }) => securities.length > 0));
  /**
   * A linked signal can be set by a click, yet takes the saved value again when the preferences
   * change. A plain computed value could not be set, and a plain signal would miss later
   * preferences.
   */
  private readonly chosen = linkedSignal(() => this.preferences()[Key.segmentedControlOption]);
  /**
   * A saved 'securities' gives way to 'accounts' while there are no securities, without
   * overwriting the choice. An unset or unknown id also ends at 'accounts'.
   */
  protected readonly selectedSegment = computed(
    () => segmentItems.find(({ id }) => id === this.chosen() && this.hasSecurities()) ?? segmentItems[0],
  );
  protected readonly viewModes = computed(() => ({
    accounts: this.preferences()[Key.overviewAccountsViewMode] as ListItemViewMode | undefined,
    securities: this.preferences()[Key.overviewSecurityViewMode] as ListItemViewMode | undefined,
  }));

  protected onSegmentSelect(id: SegmentId): void {
    // Set before emitting, so the list switches without waiting for the preference to be saved.
    this.chosen.set(id);
    this.segmentSelect.emit(id);
  }
}
