import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../contract';
import { DebtCoverageGraphComponent, GraphOffsetConstants } from '../graphs';
import { DebtLackingComponent } from '../lists';

/** Shows how much of a customer's debt would be paid on death, or a notice if the partner may not see the debt. */
@Component({
  selector: 'death-debt-graph',
  imports: [DebtCoverageGraphComponent, DebtLackingComponent, KitEmptyState, TranslatePipe],
  styles: `
    .empty {
      display: grid;
      place-content: center;
      min-height: 300px;
    }
  `,
  template: `
    @let debt = customer()?.debt;
    @if (debt?.shareableWithPartner) {
      <debt-lacking [debt]="debt" />
      <debt-coverage-graph
        [debt]="debt?.sum?.amount"
        [deathPayout]="customer()?.deathCoverage?.summedNetAmount?.amount"
        [bottomLineWidth]="bottomLineWidth"
        [showAdditionalInformation]="false"
        [showInformation]="false"
      />
    } @else {
      <div class="empty">
        <kit-empty-state iconName="pension" [subtitle]="'advisor.graph.debt-coverage.not-shareable' | translate" />
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeathDebtGraphComponent {
  readonly customer = input<RiskInsuranceCustomer>();

  protected readonly bottomLineWidth = GraphOffsetConstants.BOTTOM_LINE_FULL_WIDTH;
}
