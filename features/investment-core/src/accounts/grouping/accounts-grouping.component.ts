/*
 * Presents groups of custody and pool accounts and reports what the customer selects in them. The
 * groups and the preferred view mode come from the parent, while selections, mode changes and
 * requests for information go back to it as outputs. The current view mode is also held here, so a
 * choice shows at once without waiting for the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard } from '@tx-q7700/kit';
import { FadeAnimationDirective } from '../../shell';
import { informationOf } from '../../returns-explained/information-texts';
import {
  FormatAmountPipe,
  InvestmentSectionHeaderComponent,
  ListItemViewModeSelectorComponent,
  VisibleDirective,
} from '../../kit';
import type { AccountGroup, CustodyAccount, ListItemViewMode, PoolAccount } from '../../gateway';
import { AccountListItemSimpleComponent } from './account-list-item-simple.component';
import { CustodyAccountListItemExtendedComponent } from './custody-account-list-item-extended.component';
import { CustodyAccountTableComponent } from './custody-account-table.component';
import { PoolAccountListItemExtendedComponent } from './pool-account-list-item-extended.component';
import { PoolAccountTableComponent } from './pool-account-table.component';
import { narrow, viewModeOf } from './view-mode';

/** Lists custody and pool accounts by group. */
@Component({
  selector: 'cx3-accounts-grouping',
  imports: [
    AccountListItemSimpleComponent,
    CustodyAccountListItemExtendedComponent,
    CustodyAccountTableComponent,
    FadeAnimationDirective,
    FormatAmountPipe,
    InvestmentSectionHeaderComponent,
    KitCard,
    ListItemViewModeSelectorComponent,
    PoolAccountListItemExtendedComponent,
    PoolAccountTableComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './accounts-grouping.component.html',
  styleUrl: './sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountsGroupingComponent {
  readonly accountGroups = input<readonly AccountGroup[]>([]);
  /**
   * Preferred mode from the parent. It may be missing, and `viewModeOf` turns it into the mode to
   * start with.
   */
  readonly accountsViewMode = input<ListItemViewMode>();
  /** With "powers-of-attorney", the groups are named after the owners of the accounts. */
  readonly context = input<string>();
  readonly custodyAccountSelected = output<CustodyAccount>();
  readonly poolAccountSelected = output<PoolAccount>();
  readonly viewModeSelected = output<ListItemViewMode>();
  /**
   * Emits the key of an information text, such as 'TEXT_POWERS_OF_ATTORNEY'.
   */
  readonly openInformationModal = output<string>();

  /**
   * Templates can reach nothing but members of their component, so the two imported helpers are
   * exposed as fields.
   */
  protected readonly narrow = narrow;
  protected readonly informationOf = informationOf;
  protected readonly isByOwner = computed(() => this.context() === 'powers-of-attorney');
  /**
   * Writable, yet tied to the input: a choice by the customer stays until `accountsViewMode`
   * changes, and then the parent's value wins again. A plain `computed` could not be set by
   * `selectViewMode`.
   */
  protected readonly selectedViewMode = linkedSignal(() => viewModeOf(this.accountsViewMode()));

  /**
   * Sets the local mode first, so that the view is already up to date when the parent hears of the
   * choice and stores it or passes it back.
   */
  protected selectViewMode(mode: ListItemViewMode): void {
    this.selectedViewMode.set(mode);
    this.viewModeSelected.emit(mode);
  }
}
