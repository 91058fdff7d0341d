/*
 * Shows the pool accounts as a list that can expand, with the date of the unsettled return below
 * it. ExpandableRows decides which accounts are shown, while the count and the date line use the
 * full list. Expanding and collapsing both flip the same state and report the result to the
 * parent.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ExpandableSectionListComponent, KitSectionItem } from '../../kit';
import type { PoolAccount } from '../../gateway';
import { ExpandableRows } from './expandable-rows';
import { PoolAccountRowComponent } from './pool-account-row.component';
import { UnsettledValueDateComponent } from './unsettled-value-date.component';

/** The pool accounts as a list, for narrow screens. */
@Component({
  selector: 'cx3-pool-accounts-section',
  imports: [
    ExpandableSectionListComponent,
    KitSectionItem,
    PoolAccountRowComponent,
    TranslatePipe,
    UnsettledValueDateComponent,
  ],
  template: `
    <cx3-investment-section
      [title]="'investment.overview.pool-accounts.title' | translate"
      [items]="rows.shown()"
      [allItemsCount]="accounts().length"
      [canExpandCollapse]="rows.canExpand()"
      [expandButtonText]="'investment.overview.pool-accounts.show-all-pool-accounts' | translate"
      [collapseButtonText]="'investment.overview.pool-accounts.show-fewer-pool-accounts' | translate"
      (expand)="toggleListExpanded.emit(rows.toggle())"
      (collapse)="toggleListExpanded.emit(rows.toggle())"
      (itemSelected)="accountSelected.emit($event)"
    >
      <cx3-pool-account-row *cx3SectionItem="let account" [poolAccount]="$any(account)" />
    </cx3-investment-section>
    <cx3-unsettled-value-date [accounts]="accounts()" />
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoolAccountsSectionComponent {
  /**
   * The date line searches all of these accounts, so it can show a date that comes from a row
   * still hidden by the limit.
   */
  readonly accounts = input<readonly PoolAccount[]>([]);
  readonly listExpanded = input(false);
  readonly accountSelected = output<PoolAccount>();
  readonly toggleListExpanded = output<boolean>();

  /**
   * Has to stay below the inputs, whose signals it receives. With 12 accounts it shows 10 until
   * toggled, then 12.
   */
  protected readonly rows = new ExpandableRows(this.accounts, this.listExpanded);
}
