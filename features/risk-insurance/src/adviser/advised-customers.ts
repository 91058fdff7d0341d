import { createSelector } from '@ngrx/store';
import {
  type RiskInsuranceCustomer,
  selectDebtResponse,
  selectEIncomeResponse,
  selectRiskInsurances,
} from '../contract';

/**
 * The customer, and the partner if there is one whose data may be used, each with debt and e-income. Their incomes
 * come with the store's list of customers.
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
