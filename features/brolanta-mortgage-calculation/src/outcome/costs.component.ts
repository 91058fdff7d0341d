/*
 * Splits the costs into one list of fees for the new loan and one for the present loans, both
 * rendered by the same component. That component expects an array of summaries, so the single
 * summary of the new loan is wrapped in one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSectionHeader } from '@tx-q7700/kit';
import type { CalculationCosts } from './calculation-outcome';
import { FeesComponent } from './fees.component';

/** The costs of the new loan and of the present loans. */
@Component({
  selector: 'app-costs',
  imports: [FeesComponent, KitSectionHeader, TranslatePipe],
  template: `
    @if (costs(); as costs) {
      <kit-section-header [title]="'brolanta-mortgage-calculation.costs.title' | translate" />
      <app-fees
        [title]="'brolanta-mortgage-calculation.costs.new-loan.title' | translate"
        [feeSummaries]="[costs.newLoan]"
      />
      @if (costs.effectiveLoan.length) {
        <app-fees
          [title]="'brolanta-mortgage-calculation.costs.effective-loan.title' | translate"
          [feeSummaries]="costs.effectiveLoan"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CostsComponent {
  /**
   * No list is rendered until this is set. An empty effectiveLoan leaves out the second list
   * together with its title.
   */
  readonly costs = input<CalculationCosts>();
}
