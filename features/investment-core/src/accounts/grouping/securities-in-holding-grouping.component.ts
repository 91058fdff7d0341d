/*
 * Turns the given groups of securities into sections for the template, each with its first five
 * holdings and a flag that tells whether there are more. Nothing is loaded or saved here: the
 * groups and the saved view mode come in as inputs, and a chosen security, view mode or
 * information key goes out for the parent to handle. Which groups are expanded is kept in this
 * component, apart from the groups themselves, and the sections are computed again when either
 * changes.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitBadge, KitButton, KitCard } from '@tx-q7700/kit';
import { FadeAnimationDirective } from '../../shell';
import { informationOf } from '../../returns-explained/information-texts';
import { InvestmentSectionHeaderComponent, ListItemViewModeSelectorComponent, VisibleDirective } from '../../kit';
import type { ListItemViewMode, SecurityGroup, SecurityInHolding } from '../../gateway';
import { SecuritiesInHoldingListItemExtendedComponent } from './securities-in-holding-list-item-extended.component';
import { SecuritiesInHoldingListItemSimpleComponent } from './securities-in-holding-list-item-simple.component';
import { SecuritiesInHoldingTableComponent } from './securities-in-holding-table.component';
import { narrow, viewModeOf } from './view-mode';

/** The number of holdings that each group shows until the customer expands it. */
export const COLLAPSE_VISIBLE_LIMIT = 5;

/** Lists the customer's holdings by type of security. */
@Component({
  selector: 'cx3-securities-in-holding-grouping',
  imports: [
    FadeAnimationDirective,
    InvestmentSectionHeaderComponent,
    KitBadge,
    KitButton,
    KitCard,
    ListItemViewModeSelectorComponent,
    SecuritiesInHoldingListItemExtendedComponent,
    SecuritiesInHoldingListItemSimpleComponent,
    SecuritiesInHoldingTableComponent,
    TranslatePipe,
    VisibleDirective,
  ],
  templateUrl: './securities-in-holding-grouping.component.html',
  styleUrl: './sections.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritiesInHoldingGroupingComponent {
  readonly securityGroups = input<readonly SecurityGroup[]>([]);
  readonly securitiesViewMode = input<ListItemViewMode>();
  readonly securitySelected = output<SecurityInHolding>();
  readonly viewModeSelected = output<ListItemViewMode>();
  readonly openInformationModal = output<string>();

  /**
   * The template can only reach members of the class, so the imported constant and helpers are
   * repeated here as fields.
   */
  protected readonly COLLAPSE_VISIBLE_LIMIT = COLLAPSE_VISIBLE_LIMIT;
  protected readonly narrow = narrow;
  protected readonly informationOf = informationOf;
  /**
   * Follows the input but can also be set here, so the list switches without waiting for the
   * parent. When the input gets a new value, that value replaces the local choice.
   */
  protected readonly selectedViewMode = linkedSignal(() => viewModeOf(this.securitiesViewMode()));
  /** The keys of the expanded groups. They stay expanded when the holdings are loaded again. */
  private readonly expanded = signal<ReadonlySet<string>>(new Set());
  /**
   * With seven holdings, `collapsed` has the first five, `canExpand` is true, and
   * `collapsedTrades` counts those with trades among the last two, which the customer can't see
   * yet. With exactly five, `canExpand` is false and `collapsedTrades` is 0.
   */
  protected readonly sections = computed(() =>
    this.securityGroups().map((group) => ({
      group,
      key: keyOf(group),
      canExpand: group.securities.length > COLLAPSE_VISIBLE_LIMIT,
      isExpanded: this.expanded().has(keyOf(group)),
      collapsed: group.securities.slice(0, COLLAPSE_VISIBLE_LIMIT),
      collapsedTrades: group.securities.slice(COLLAPSE_VISIBLE_LIMIT).filter(({ hasTrades }) => hasTrades).length,
    })),
  );

  protected toggleExpanded(group: SecurityGroup): void {
    // A signal compares its values by identity, so a changed copy is returned. Changing the old
    // set in place would leave the sections as they were.
    this.expanded.update((expanded) => {
      const toggled = new Set(expanded);
      // `delete` returns false if the key wasn't in the set, and only then is the group added.
      if (!toggled.delete(keyOf(group))) toggled.add(keyOf(group));
      return toggled;
    });
  }

  protected selectViewMode(mode: ListItemViewMode): void {
    // Switches the list first, then tells the parent, which may want to save the choice.
    this.selectedViewMode.set(mode);
    this.viewModeSelected.emit(mode);
  }
}

/** The type alone is not unique: Danish and foreign shares have the same one. */
const keyOf = ({ type, title }: SecurityGroup) => `${type} ${title}`;
