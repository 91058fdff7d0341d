import { createSelector } from '@ngrx/store';
import {
  type RiskInsuranceCustomer,
  selectDebtResponse,
  selectEIncomeResponse,
  selectRiskInsurances,
} from '../contract';

/**
 * The customer with debt and e-income, and the partner too if the bank allows the use of the partner's data. Their
 * `income` is added by `selectCustomers`.
 */
export const selectAdvisedCustomers = createSelector(
  selectRiskInsurances,
  selectDebtResponse,
  selectEIncomeResponse,
  (coverage, debt, eIncome): RiskInsuranceCustomer[] => {
    if (!coverage) return [];
    const { primaryCustomer, secondaryCustomer, validPartnerData } = coverage;
    const customers = [{ ...primaryCustomer, debt: debt?.primaryCustomer?.debt, eIncome: eIncome?.primaryCustomer }];
    if (secondaryCustomer && validPartnerData !== false)
      customers.push({
        ...secondaryCustomer,
        debt: debt?.secondaryCustomer?.debt,
        eIncome: eIncome?.secondaryCustomer,
      });
    return customers;
  },
);
