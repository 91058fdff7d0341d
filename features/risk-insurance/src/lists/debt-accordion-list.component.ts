import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { DebtItem } from '../contract';

@Component({
  selector: 'debt-accordion-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtAccordionListComponent {
  readonly debts = input.required<readonly DebtItem[]>();
  readonly sum = input<Amount>();
  readonly title = input<string>();
  readonly accountsUnavailable = input(false);
  readonly mortgagesUnavailable = input(false);
  readonly telemetryId = input<string>();
}
