import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { NewLoan } from '../loan-options/contract';

const TOPICS = {
  variableRate: {
    title: 'newLoanListOptions_product_variableRate_title',
    text: 'newLoanListOptions_product_variableRate_text',
  },
  fixedRate: { title: 'newLoanListOptions_product_fixedRate_title', text: 'newLoanListOptions_product_fixedRate_text' },
  instalmentFree: {
    title: 'newLoanListOptions_product_instalmentFree_title',
    text: 'newLoanListOptions_product_instalmentFree_text',
  },
  instalments: {
    title: 'newLoanListOptions_product_instalments_title',
    text: 'newLoanListOptions_product_instalments_text',
  },
  margin: { title: 'newLoanListOptions_product_margin_title', text: 'newLoanListOptions_product_margin_text' },
};

/** A drawer: what kind of loan an option is. */
@Component({
  selector: 'qzl-additional-loan-product-information',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ newLoan().longLoanName || newLoan().shortLoanName }}</kit-title>
    @for (topic of topics(); track topic.title) {
      <section>
        <h2>{{ topic.title | translate }}</h2>
        <p>{{ topic.text | translate: newLoan() }}</p>
      </section>
    }
  `,
})
export class ProductInformationComponent {
  readonly newLoan = input.required<NewLoan>();

  protected readonly topics = computed(() => [
    this.newLoan().interestRateVariable ? TOPICS.variableRate : TOPICS.fixedRate,
    Number(this.newLoan().instalmentFreeYears) > 0 ? TOPICS.instalmentFree : TOPICS.instalments,
    TOPICS.margin,
  ]);
}
