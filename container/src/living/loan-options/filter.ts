import {
  type CalculationFilter,
  type FilterConfiguration,
  type GenericLoanListOption,
  GenericOptionType,
  LoanType,
  type LoanTypeChoice,
  type ProductKey,
} from './contract';

export const DEFAULT_TERM = 30;

/** True if the customer has changed nothing, so that no new calculation is needed. */
export const filterSkipTest = (filterConfig: FilterConfiguration): boolean => filterConfig.isUnchanged === true;

/**
 * Converts the filter to the parameters of a calculation. If the customer has selected no periods, all of them are
 * used.
 */
export function toCalculationFilter(
  filterConfig: FilterConfiguration | undefined,
  currentTerm = DEFAULT_TERM,
): CalculationFilter {
  const periods = filterConfig?.instalmentFreedom.instalmentFreeOptions ?? [];
  const chosen = periods.filter(({ selected }) => selected !== false);
  return {
    term: filterConfig?.term ?? currentTerm,
    // The bank can only return its usual loans or all loans; `isOfLoanType` then filters by loan type.
    allProducts: (filterConfig?.loanType?.type ?? LoanType.MostProducts) !== LoanType.MostProducts,
    instalmentFreedomTypes: (chosen.length ? chosen : periods).map(({ type }) => type),
    ...(filterConfig?.selectedDisbursementDate && { disbursementDate: filterConfig.selectedDisbursementDate }),
  };
}

export function optionProductKey({ type, interestResetOption, refinanceOption }: GenericLoanListOption): ProductKey {
  switch (type) {
    case GenericOptionType.INTEREST_RESET_OPTION:
      return { interestRateVariable: true, productType: interestResetOption?.productType ?? '' };
    case GenericOptionType.REFINANCE_OPTION:
      return {
        interestRateVariable: refinanceOption?.newLoan?.interestRateVariable ?? false,
        productType: refinanceOption?.productType ?? '',
      };
    default:
      throw new Error(`Unknown loanListOption type ${String(type)}`);
  }
}

/** Whether a calculated loan belongs to the type that the customer has chosen, or that the guide has recommended. */
export function isOfLoanType(choice: LoanTypeChoice | undefined, product: ProductKey): boolean {
  const { adviceLoanType, adviceProductTypes } = choice?.adviceResult ?? {};
  switch (choice?.type) {
    case LoanType.FixedRate:
      return product.interestRateVariable === false;
    case LoanType.VariableRate:
      return product.interestRateVariable === true;
    case LoanType.GuidedProduct:
      return (
        (adviceProductTypes?.includes(product.productType) ?? true) &&
        (adviceLoanType === undefined ||
          adviceLoanType === LoanType.GuidedProduct ||
          isOfLoanType({ type: adviceLoanType }, product))
      );
    default:
      return true;
  }
}
