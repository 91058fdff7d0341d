import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { ListItemViewMode, SecurityGroup, SecurityInHolding } from '../../shared';

/** What the customer holds, a section for each type of security. */
@Component({
  selector: 'cx3-securities-in-holding-grouping',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritiesInHoldingGroupingComponent {
  readonly securityGroups = input<readonly SecurityGroup[]>([]);
  readonly securitiesViewMode = input<ListItemViewMode>();
  readonly securitySelected = output<SecurityInHolding>();
  readonly viewModeSelected = output<ListItemViewMode>();
  readonly openInformationModal = output<string>();
}
