import { type CalculationFilter, type FilterConfiguration, LoanType } from './contract';

const DEFAULT_TERM = 30;

/** The customer has confirmed what the last calculation already had. */
export const filterSkipTest = (filterConfig: FilterConfiguration): boolean => filterConfig.isUnchanged === true;

export const toCalculationFilter = (
  filterConfig: FilterConfiguration | undefined,
  currentTerm = DEFAULT_TERM,
): CalculationFilter => ({
  term: filterConfig?.term ?? currentTerm,
  allProducts: (filterConfig?.loanType?.type ?? LoanType.MostProducts) !== LoanType.MostProducts,
  instalmentFreedomTypes: (filterConfig?.instalmentFreedom.instalmentFreeOptions ?? [])
    .filter(({ selected, isCurrent }) => selected ?? isCurrent)
    .map(({ type }) => type),
  ...(filterConfig?.selectedDisbursementDate && { disbursementDate: filterConfig.selectedDisbursementDate }),
});
