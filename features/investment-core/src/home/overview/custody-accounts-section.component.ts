/*
 * Shows the accounts as an expandable list with a switch between two kinds of return. The section
 * receives only the rows to show, but the count of the full list. The expanded state and the view
 * mode work alike: each starts from an input, changes locally on a click and is then reported
 * through an output, so that the parent can keep it and pass it back later.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { InvestmentReturnType } from '../../contract';
import { ExpandableSectionListComponent, KitSectionItem, SectionDisplayModeComponent } from '../../kit';
import type { CustodyAccount } from '../../gateway';
import { CustodyAccountRowComponent } from './custody-account-row.component';
import { ExpandableRows } from './expandable-rows';

/** The custody accounts as a list, for narrow screens. */
@Component({
  selector: 'cx3-custody-accounts-section',
  imports: [
    CustodyAccountRowComponent,
    ExpandableSectionListComponent,
    KitSectionItem,
    SectionDisplayModeComponent,
    TranslatePipe,
  ],
  template: `
    <cx3-investment-section
      [title]="'investment.overview.custody-accounts.title' | translate"
      [items]="rows.shown()"
      [allItemsCount]="accounts().length"
      [canExpandCollapse]="rows.canExpand()"
      [expandButtonText]="'investment.overview.custody-accounts.show-all-custody-accounts' | translate"
      [collapseButtonText]="'investment.overview.custody-accounts.show-fewer-custody-accounts' | translate"
      (expand)="onToggleListExpanded()"
      (collapse)="onToggleListExpanded()"
      (itemSelected)="accountSelected.emit($event)"
    >
      <cx3-section-display-mode
        [returnViewModes]="viewModes"
        [selectedReturnViewMode]="selectedViewMode()"
        (itemSelect)="onToggleViewMode($event)"
      />
      <cx3-custody-account-row
        *cx3SectionItem="let account"
        [custodyAccount]="$any(account)"
        [viewMode]="selectedViewMode()"
      />
    </cx3-investment-section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountsSectionComponent {
  readonly accounts = input<readonly CustodyAccount[]>([]);
  readonly listExpanded = input(false);
  readonly viewMode = input<InvestmentReturnType>();
  readonly accountSelected = output<CustodyAccount>();
  readonly toggleListExpanded = output<boolean>();
  readonly toggleViewMode = output<InvestmentReturnType>();

  /**
   * The rows use the selected mode to read a field of the account, so these strings have to match
   * property names of CustodyAccount.
   */
  protected readonly viewModes = ['returnSinceBought', 'returnThisYear'] as const;
  /**
   * Fields are initialised in order, so this has to stay below the two inputs it receives. With 10
   * accounts the list cannot expand; with 11 it shows 10 until it is expanded.
   */
  protected readonly rows = new ExpandableRows(this.accounts, this.listExpanded);
  /**
   * Writable, but a changed input value replaces the local choice. Without an input value the mode
   * is 'returnSinceBought'.
   */
  protected readonly selectedViewMode = linkedSignal(() => this.viewMode() ?? 'returnSinceBought');

  protected onToggleListExpanded(): void {
    // The toggle flips the state first and returns the new value, so expanding a collapsed list
    // emits true.
    this.toggleListExpanded.emit(this.rows.toggle());
  }

  protected onToggleViewMode(mode: InvestmentReturnType): void {
    // Set here as well as emitted, so that the rows switch even if the parent does not pass the
    // mode back.
    this.selectedViewMode.set(mode);
    this.toggleViewMode.emit(mode);
  }
}
