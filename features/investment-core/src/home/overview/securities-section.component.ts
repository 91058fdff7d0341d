/*
 * Shows the securities as an expandable list with a simple and an extended view. The securities
 * are first copied into the shape that the row component expects, and ExpandableRows then limits
 * those copies. The view mode goes to both the section and the rows, so that they change together.
 * Expanding or switching the view takes effect locally first and is then emitted for the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  ExpandableSectionListComponent,
  KitSectionItem,
  ListItemViewModeSelectorComponent,
  SecurityRowComponent,
} from '../../kit';
import type { ListItemViewMode, SecurityInHolding } from '../../gateway';
import { ExpandableRows } from './expandable-rows';

/** The customer's securities as a list, for narrow screens. */
@Component({
  selector: 'cx3-securities-section',
  imports: [
    ExpandableSectionListComponent,
    KitSectionItem,
    ListItemViewModeSelectorComponent,
    SecurityRowComponent,
    TranslatePipe,
  ],
  template: `
    <cx3-investment-section
      [title]="'investment.overview.securities.title' | translate"
      [items]="rows.shown()"
      [allItemsCount]="securities().length"
      [canExpandCollapse]="rows.canExpand()"
      [extendedViewMode]="selectedViewMode() === 'extended'"
      [expandButtonText]="'investment.overview.securities.show-all-securities' | translate"
      [collapseButtonText]="'investment.overview.securities.show-fewer-securities' | translate"
      (expand)="toggleListExpanded.emit(rows.toggle())"
      (collapse)="toggleListExpanded.emit(rows.toggle())"
      (itemSelected)="securitySelected.emit($event)"
    >
      <cx3-list-item-view-mode-selector
        [selectedViewMode]="selectedViewMode()"
        (selectedViewModeChange)="onToggleViewMode($event)"
      />
      <cx3-security-row
        *cx3SectionItem="let security"
        [security]="$any(security)"
        [extended]="selectedViewMode() === 'extended'"
      />
    </cx3-investment-section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritiesSectionComponent {
  readonly securities = input<readonly SecurityInHolding[]>([]);
  readonly listExpanded = input(false);
  readonly viewMode = input<ListItemViewMode>();
  /**
   * The section works on the copies made below, so a listener should not expect to get the same
   * object that it passed in.
   */
  readonly securitySelected = output<SecurityInHolding>();
  /**
   * Emits the state after the flip: true once the list is expanded, false once it is collapsed.
   */
  readonly toggleListExpanded = output<boolean>();
  readonly toggleViewMode = output<ListItemViewMode>();

  /** `SecurityRowComponent` expects the number of accounts in `accumulatedAmount`. */
  private readonly securitiesOfRows = computed(() =>
    this.securities().map((security) => ({ ...security, accumulatedAmount: security.containedInPortfolios })),
  );
  /**
   * Takes the mapped securities and not the input, otherwise the rows would lack the account
   * count. It has to stay below securitiesOfRows, because fields are initialised in order.
   */
  protected readonly rows = new ExpandableRows(this.securitiesOfRows, this.listExpanded);
  /**
   * Falls back to 'simple' when the parent gives no mode. A later change of the input overrides
   * what the customer selected here.
   */
  protected readonly selectedViewMode = linkedSignal(() => this.viewMode() ?? 'simple');

  protected onToggleViewMode(mode: ListItemViewMode): void {
    // Changes the view at once, without waiting for the parent to return the mode through the
    // input.
    this.selectedViewMode.set(mode);
    this.toggleViewMode.emit(mode);
  }
}
