import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { NewLoan } from '../loan-options/contract';

/** A drawer: what kind of loan an option is. */
@Component({
  selector: 'qzl-additional-loan-product-information',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ newLoan().longLoanName || newLoan().shortLoanName }}</kit-title>
    @for (topic of topics(); track topic) {
      <section>
        <h2>{{ 'newLoanListOptions_product_' + topic + '_title' | translate }}</h2>
        <p>{{ 'newLoanListOptions_product_' + topic + '_text' | translate: newLoan() }}</p>
      </section>
    }
  `,
})
export class ProductInformationComponent {
  readonly newLoan = input.required<NewLoan>();

  protected readonly topics = computed(() => [
    this.newLoan().interestRateVariable ? 'variableRate' : 'fixedRate',
    Number(this.newLoan().instalmentFreeYears) > 0 ? 'instalmentFree' : 'instalments',
    'margin',
  ]);
}
