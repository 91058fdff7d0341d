/*
 * Names the fields that may be missing from answers about homes, loans, refinancing and loan
 * calculations. Answers of the same shape share the lists `homes` and `summary`, while `newLoan`
 * builds the same four paths for different kinds of options. The bank walks the paths one after
 * another and changes the answer in place, so a path that ends at a missing parent has no effect.
 */
import type { Optional } from '.';

/**
 * Only fields of the loans are given up; the lists `homes` and `loans` stay, with all their rows.
 * The paths begin at the top of the answer, so a request can share them only if its answer has
 * `homes` there.
 */
const homes = [
  'homes[].loans[].accountNo',
  'homes[].loans[].creditorType',
  'homes[].loans[].firstRateFixingDate',
  'homes[].loans[].inFrozenZone',
  'homes[].loans[].irregularPayment',
  'homes[].loans[].monthlyPaymentBeforeTax',
  'homes[].loans[].openForRateFixing',
  'homes[].loans[].outstandingDebt',
  'homes[].loans[].outstandingDebtDate',
];
/**
 * `total` itself stays as an object, even when these three fields of it are gone.
 */
const summary = ['total.outstandingDebtInfo', 'total.repaidAmount', 'total.repaidRatio'];
/**
 * `option` is the path to one option, with `[]` if it is in a list:
 * `newLoan('refinanceOptions[]')` gives `refinanceOptions[].newLoan.price` and three more. An
 * option without `newLoan` is passed over, since the walk stops at anything that isn't an object.
 */
const newLoan = (option: string) =>
  ['administrationMarginRate', 'fixedRatePeriodInYears', 'instalmentFreeYears', 'price'].map(
    (field) => `${option}.newLoan.${field}`,
  );

/**
 * Paths are split at dots and around `[]` only, so names with hyphens stay whole:
 * `aktive-laan-list[].bidrag-sats` has the steps `aktive-laan-list`, `[]` and `bidrag-sats`. Kept
 * names are compared with the last step alone. Keeping `outstandingDebt` therefore spares it in a
 * home, in its loans and in the key figures of a calculation alike.
 */
export const optional: Optional = {
  'GET …/boliglaan/loans': [...homes, ...summary, 'excludedPriorityLoans'],
  'GET …/loans/summary/qz': summary,
  'GET …/customer/homes/pull/…': homes,
  'GET …/externalloans/liabilities/pull/…': homes,
  'GET …/get/homes/valuations': [
    'homes[].outstandingDebt',
    'homes[].publicValuation.date',
    'homes[].customerValuation',
  ],
  'GET …/boliglaan/settings': ['additionalLoanMinimumAmount', 'livingSitePromotionCard'],
  'GET …/notifications/loans': [
    'notifications[].firstRateFixingDate',
    'notifications[].inFrozenZone',
    'notifications[].instalmentFreeExpirationDate',
    'notifications[].instalmentFreeExpirationYears',
  ],
  'GET …/boliglaan/accounts': ['[].balance.balanceAccount', '[].balance.overdraft', '[].ownerName'],
  'GET …/boliglaan/filterconfiguration/…': [
    'instalmentFreedom.disableInstalmentFreedomOptions',
    'instalmentFreedom.instalmentFreeOptions[].isCurrent',
    'selectedDisbursementDate',
    'term',
  ],
  'GET …/disbursementcalendardates/additionalloan': ['bankHolidays', 'maxDate'],
  'GET …/loanlistoptions/pull/…': [
    ...newLoan('refinanceOptions[]'),
    'interestResetOptions[].differences',
    'interestResetOptions[].interestResetAgreementInfo',
    'interestResetOptions[].interestResetDetails.fixedPayment',
    'interestResetOptions[].interestResetDetails.isInstalmentFree',
    'interestResetOptions[].interestResetDetails.newRateFixingDate',
    'interestResetOptions[].interestResetDetails.redemptionTermsChanged',
    'interestResetOptions[].productType',
    'loanForRefinance.term',
    'refinanceOptions[].differences',
    'refinanceOptions[].extraLoanDetails',
    'refinanceOptions[].productType',
  ],
  'POST …/loanlistoptions/refinance': ['orderRefinanceRequest', 'recalculationDifferences', 'signTitle'],
  'POST …/additionalloanlistoptions': newLoan('additionalLoanOptions[]'),
  'POST …/additionalloanlistoptions/additionalloan': ['automationStatus', 'orderId'],
  'GET …/boliglaan/loandetails/…': [
    'irregularPayment',
    'loanStatus.endOfInstalmentFreePeriods',
    'loanStatus.fixedPayment',
    'loanStatus.principleForReferredPayments',
    'moreDetails.closingDateForChangeOfTerms',
    'moreDetails.nextRateFixingDate',
    'moreDetails.tax',
    'nextPayment.instalmentFree',
    'paymentPlan.rateFixingYear',
    'redemption',
  ],

  'GET …/aktive-laan-with-indlaesning-info': [
    'aktive-laan-list[].bidrag-sats',
    'aktive-laan-list[].forfalds-dato',
    'aktive-laan-list[].laane-nummer',
    'aktive-laan-list[].naeste-refinansiering-dato',
    'aktive-laan-list[].rente-laan-sats-fra-dato',
    'aktive-laan-list[].restgaeld-dato',
    'aktive-laan-list[].restloebetid-tekst',
    'aktive-laan-list[].ydelse',
    'indlaesning-info',
  ],

  'GET …/calculation-settings…': ['proceedsConstraint', 'realPropertyInformation.realPropertyValue'],
  'POST …/self-service-calculation-scenarios': ['loanCalculations[].allowedProceeds', 'scenarioType'],
  'GET …/self-service-calculation-scenarios/…': ['loanCalculations[].allowedProceeds', 'scenarioType'],
  'GET …/loan-calculation-outcomes/…': [
    'calculationResultKeyFigures.effectiveLoanKeyFigures',
    'calculationResultKeyFigures.newLoanKeyFigures.outstandingDebt',
    'calculationResultLoanDetails.effectiveLoanDetails',
    'calculationResultLoanDetails.newLoanDetails.interestOnly',
    'costs.newLoan.fees[].basisPoint',
    'loanProduct.productDescription',
  ],
  'GET …/bq-loans/…/bq-instalments': ['currentInstalment'],
  'GET …/bq-real-properties/…/address': ['doorNumber', 'floor'],
  'GET …/loan-surveillance-calculations…': [
    'calculationsByLoan[].informationMessages',
    'calculationsByLoan[].latestCreatedDate',
    'calculationsByLoan[].loanSurveillanceCalculations[].newLoanProductId',
  ],
};
