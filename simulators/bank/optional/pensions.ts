/*
 * Maps patterns of requests about pension savings and risk insurance to the paths of optional
 * fields in their answers. In a path, "." leads into an object and "[]" into the elements of an
 * array. The helpers build long paths from the inside out, so a list written for one object can be
 * reused wherever that object occurs.
 */
import type { Optional } from '.';

/**
 * Puts the path before each field. Calls can be nested: the inner `at('payout', …)` gives
 * "payout.agreedUponPayoutAge", and an outer `at('savings[]', …)` turns that into
 * "savings[].payout.agreedUponPayoutAge".
 */
const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);

/**
 * Paths relative to one scheme, so that they fit both the answer for a single scheme, where they
 * are used as they stand, and the list, where "savings[]." goes before them.
 */
const scheme = [
  'earliestPossiblePayoutAge',
  'pensionSchemaType',
  'productGroup',
  'providerAgreementId',
  'savedAmount',
  ...at('investmentChoice', [
    'climateFocusedInvestmentPercentage',
    'customerCapitalAmount',
    'percentageInvestedInTheLowRiskFund',
  ]),
  'linkToBeneficiary.linkText',
  ...at('payment', ['difference', 'frequency', 'maxTaxDeductibleAmount']),
  ...at('paymentAgreement', ['customerAnnualAmount', 'lastPaymentDate', 'paymentFrequency']),
  ...at('payout', ['agreedUponPayoutAge', 'earliestPossiblePayoutDate', 'latestPossiblePayoutDate']),
];
/**
 * Takes the name of an array without "[]", which it adds itself: "healthInsurances" gives
 * "healthInsurances[].classType" and, through the nested call,
 * "healthInsurances[].details.account".
 */
const insurance = (path: string) =>
  at(`${path}[]`, [
    'classType',
    'durationInYears',
    'includedInSum',
    'insuranceCategory',
    'insuranceType',
    'lumpAmount',
    'provider',
    'taxationRule',
    'terminationAge',
    ...at('details', [
      'account',
      'agreementId',
      'beneficiary',
      'contact',
      'expirationDate',
      'premium',
      'productGroup',
      'productName',
    ]),
  ]);

export const optional: Optional = {
  'GET …/pension-savings/v1/savings': ['customerAge', ...at('savings[]', [...scheme, 'pensionCoverageTypes'])],
  'GET …/pension-savings/v1/savings/…': scheme,
  'GET …/agreement/return-year-to-date…': [
    'costs.administrationCosts',
    'laborMarketContribution',
    'payoutProtectionCover',
    'returnPercentageThisYear',
    'unfiledTaxReturn',
  ],
  'GET …/pension-savings/v1/advisor': ['imageUrl'],

  'GET …/risk-insurance/v1/risk-insurance': [
    'recommendedYearsOfIncomeInCaseOfDeath',
    'secondaryCustomer',
    'validPartnerData',
    ...at('primaryCustomer', [
      'age',
      'coveredByChildInsurance',
      'coveredByHealthInsurance',
      'customerId',
      'name',
      ...at('criticalIllnessCoverage', ['oneTimeAmount', ...insurance('oneTimeInsurances')]),
      ...at('deathCoverage', [
        'annualAmount',
        'crossLifeAmount',
        'lumpAmount',
        'oneTimeAmount',
        ...insurance('continualInsurances'),
        ...insurance('oneTimeInsurances'),
      ]),
      ...at('lossOfWageEarningCapacityCoverage', [
        'annualAmount',
        'monthlyAmount',
        'oneTimeAmount',
        ...insurance('continualInsurances'),
        ...insurance('oneTimeInsurances'),
      ]),
      ...insurance('healthInsurances'),
    ]),
  ],
  'GET …/risk-insurance/v1/debt': ['secondaryCustomer', 'validPartnerData', 'primaryCustomer.debt.debts[].subtitle'],
  'GET …/risk-insurance/v1/income': ['secondaryCustomer', 'primaryCustomer.consentDate'],
  'GET …/risk-insurance/v1/advisor': ['imageUrl', 'phoneNumber'],
  'GET …/risk-insurance/v1/account/…': ['accountName'],
};
