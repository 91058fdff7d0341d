import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { AccountGroup, CustodyAccount, ListItemViewMode, PoolAccount } from '../../shared';

/** Custody and pool accounts, a section for each group. */
@Component({
  selector: 'cx3-accounts-grouping',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountsGroupingComponent {
  readonly accountGroups = input<readonly AccountGroup[]>([]);
  readonly accountsViewMode = input<ListItemViewMode>();
  readonly context = input<string>();
  readonly custodyAccountSelected = output<CustodyAccount>();
  readonly poolAccountSelected = output<PoolAccount>();
  readonly viewModeSelected = output<ListItemViewMode>();
  readonly openInformationModal = output<string>();
}
