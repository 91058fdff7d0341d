import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSectionHeader } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../contract';
import { IllnessAccordionsComponent } from '../customer/coverage';
import { AdvisorIllnessGraphsComponent } from '../graphs';
import { AdvisorDeathCoverageComponent } from './advisor-death-coverage.component';
import { AdvisorDeathGraphsComponent } from './advisor-death-graphs.component';
import { AdvisorInsuranceOverviewComponent } from './advisor-insurance-overview.component';

/** The adviser's page about one customer. */
@Component({
  selector: 'advisor-one-person-grid',
  imports: [
    AdvisorDeathCoverageComponent,
    AdvisorDeathGraphsComponent,
    AdvisorIllnessGraphsComponent,
    AdvisorInsuranceOverviewComponent,
    IllnessAccordionsComponent,
    KitSectionHeader,
    TranslatePipe,
  ],
  template: `
    <advisor-insurance-overview />
    <advisor-illness-graphs />
    <advisor-death-graphs />
    <hr class="kit-divider" />
    <section>
      <kit-section-header [title]="'advisor.illness-coverage.title' | translate" />
      <illness-accordions [title]="customer().name ?? ''" [customer]="customer()" />
    </section>
    <section>
      <kit-section-header [title]="'advisor.death-coverage.title' | translate" />
      <advisor-death-coverage [customer]="customer()" />
    </section>
  `,
  styleUrl: './advisor-grid.css',
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorOnePersonGridComponent {
  readonly customer = input.required<RiskInsuranceCustomer>();
}
