import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Shown to advisers instead of a graph if the customer's income is unknown. */
@Component({
  selector: 'no-income',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      iconName="salary"
      [title]="'advisor.graph.no-income.title' | translate"
      [subtitle]="'advisor.graph.no-income.description' | translate"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoIncomeComponent {}
