import type { ThemeColor } from '@tx-q7700/kit';
import { TaxationRule } from '../../contract';

/** In the order of the legend. */
export const TAXATION_BADGES: readonly { rule: TaxationRule; themeColor: ThemeColor; name: string; acronym: string }[] =
  [
    {
      rule: TaxationRule.TAX_EXEMPT,
      themeColor: 'success',
      name: 'accordion-list.taxation.tax-exempt',
      acronym: 'accordion-list.taxation.tax-exempt-acronym',
    },
    {
      rule: TaxationRule.TAX_OBLIGATORY,
      themeColor: 'warning',
      name: 'accordion-list.taxation.tax-obligatory',
      acronym: 'accordion-list.taxation.tax-obligatory-acronym',
    },
    {
      rule: TaxationRule.TAXABLE,
      themeColor: 'danger',
      name: 'accordion-list.taxation.taxable',
      acronym: 'accordion-list.taxation.taxable-acronym',
    },
  ];
