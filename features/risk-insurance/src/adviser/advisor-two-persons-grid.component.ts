import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSectionHeader } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../contract';
import { IllnessAccordionsComponent } from '../customer/coverage';
import { AdvisorIllnessGraphsComponent } from '../graphs';
import { AdvisorDeathCoverageComponent } from './advisor-death-coverage.component';
import { AdvisorDeathGraphsComponent } from './advisor-death-graphs.component';
import { AdvisorInsuranceOverviewComponent } from './advisor-insurance-overview.component';

/** The adviser's page about a customer and the partner. */
@Component({
  selector: 'advisor-two-persons-grid',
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
      <div class="persons">
        @for (customer of customers(); track customer.customerId) {
          <illness-accordions [title]="customer.name ?? ''" [customer]="customer" />
        }
      </div>
    </section>
    <hr class="kit-divider" />
    <section>
      <kit-section-header [title]="'advisor.death-coverage.title' | translate" />
      <div class="persons">
        @for (customer of customers(); track customer.customerId) {
          <advisor-death-coverage [customer]="customer" />
        }
      </div>
    </section>
  `,
  styleUrl: './advisor-grid.css',
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorTwoPersonsGridComponent {
  readonly customers = input.required<readonly RiskInsuranceCustomer[]>();
}
