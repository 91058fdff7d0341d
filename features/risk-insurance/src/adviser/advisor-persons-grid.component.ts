import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSectionHeader } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../contract';
import { IllnessAccordionsComponent } from '../customer/coverage';
import { AdvisorIllnessGraphsComponent } from '../graphs';
import { AdvisorDeathCoverageComponent } from './advisor-death-coverage.component';
import { AdvisorDeathGraphsComponent } from './advisor-death-graphs.component';
import { AdvisorInsuranceOverviewComponent } from './advisor-insurance-overview.component';

/** The adviser's page about one customer, or about a customer and the partner. */
@Component({
  selector: 'advisor-one-person-grid, advisor-two-persons-grid',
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
        @for (person of persons(); track person.customerId) {
          <illness-accordions [title]="person.name ?? ''" [customer]="person" />
        }
      </div>
    </section>
    @if (persons().length > 1) {
      <hr class="kit-divider" />
    }
    <section>
      <kit-section-header [title]="'advisor.death-coverage.title' | translate" />
      <div class="persons">
        @for (person of persons(); track person.customerId) {
          <div>
            @if (persons().length > 1) {
              <h3>{{ person.name }}</h3>
            }
            <advisor-death-coverage [customer]="person" />
          </div>
        }
      </div>
    </section>
  `,
  styleUrl: './advisor-persons-grid.component.css',
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorPersonsGridComponent {
  readonly customer = input<RiskInsuranceCustomer>();
  /** Used if there is no `customer`. */
  readonly customers = input<readonly RiskInsuranceCustomer[]>([]);

  protected readonly persons = computed(() => {
    const customer = this.customer();
    return customer ? [customer] : this.customers();
  });
}
