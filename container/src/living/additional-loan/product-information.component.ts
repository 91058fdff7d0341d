/*
 * Explains a loan to the customer in a few short topics under its name. The computed list picks
 * the topics from the kind of interest and the instalment freedom, and the template translates a
 * title and a text for each. What isn't known about the loan is passed over, while the margin is
 * explained for every loan.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';
import type { InstalmentFreedomType } from '../base/contract';
import type { NewLoan } from '../loan-options/contract';

/**
 * The template tracks topics by their title key, so titles have to differ between topics that can
 * be shown together.
 */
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

/**
 * The record type demands an entry for each kind of instalment freedom, so a new kind won't
 * compile until it has a topic.
 */
const INSTALMENTS: Readonly<Record<InstalmentFreedomType, (typeof TOPICS)[keyof typeof TOPICS]>> = {
  NONE: TOPICS.instalments,
  FIVE: TOPICS.instalmentFree,
  TEN: TOPICS.instalmentFree,
  THIRTY: TOPICS.instalmentFree,
};

/** Drawer that explains the type of a loan, as far as the bank has returned it. */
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
        <p>{{ topic.text | translate }}</p>
      </section>
    }
  `,
})
export class ProductInformationComponent {
  readonly newLoan = input.required<NewLoan>();
  /**
   * Undefined if the kind isn't known; then neither topic about instalments is shown.
   */
  readonly instalmentFreedomType = input<InstalmentFreedomType>();

  /**
   * Compares with true and false explicitly, because an undefined rate type must give neither
   * topic. The filter removes the false and undefined entries. A loan with interestRateVariable
   * false and type TEN gets fixedRate, instalmentFree and margin, in that order.
   */
  protected readonly topics = computed(() => {
    const { interestRateVariable } = this.newLoan();
    const instalments = this.instalmentFreedomType();
    return [
      interestRateVariable === true && TOPICS.variableRate,
      interestRateVariable === false && TOPICS.fixedRate,
      instalments && INSTALMENTS[instalments],
      TOPICS.margin,
    ].filter((topic) => !!topic);
  });
}
