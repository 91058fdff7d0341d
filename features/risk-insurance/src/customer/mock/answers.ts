/*
 * Builds the answers of the mock backend, which the tests use too. Lists of insurances and debts
 * are turned into customers whose sums are calculated from the same lists, so the totals fit the
 * details. The exported functions then choose a situation by looking for a bank's name in the
 * given string, which may be a whole URL. Dates are counted back from now, so a report keeps its
 * age whenever the mocks run.
 */
import { addressOf, mockAdviser, mockCustomers } from '@tx-q7700/corvelle-sdk/mock';
import {
  type Advisor,
  type CustomerDebt,
  DebtCategory,
  type DebtItem,
  type DebtResponse,
  type EIncome,
  type EIncomeResponse,
  type Insurance,
  type RiskInsuranceCustomer,
  type RiskInsuranceResponse,
} from '../../contract/records';
import {
  criticalIllnessInsurances,
  crossLifeInsurances,
  deathOnceInsurances,
  healthInsurances,
  kroner,
  lostIncomeInsurances,
  lostIncomeOnceInsurances,
  mockRiskInsurances,
} from './insurances';

/** The share of a payout on death that remains after tax. */
const NET_SHARE = 0.7;

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();

/**
 * A group that is left out counts as empty.
 */
interface Insurances {
  lostIncome?: readonly Insurance[];
  lostIncomeOnce?: readonly Insurance[];
  criticalIllness?: readonly Insurance[];
  death?: readonly Insurance[];
  deathOnce?: readonly Insurance[];
  crossLife?: readonly Insurance[];
  health?: readonly Insurance[];
}

/**
 * The first insurance gets its terminationAge on a copy, so mockRiskInsurances stays unchanged for
 * the default answer, which uses it directly.
 */
const all: Insurances = {
  lostIncome: lostIncomeInsurances,
  lostIncomeOnce: lostIncomeOnceInsurances,
  criticalIllness: criticalIllnessInsurances,
  death: mockRiskInsurances.map((insurance, index) => (index ? insurance : { ...insurance, terminationAge: 21 })),
  deathOnce: deathOnceInsurances,
  crossLife: crossLifeInsurances,
  health: healthInsurances,
};

/** Creates a customer and adds the sums that the bank would calculate. */
function customer(own: Partial<RiskInsuranceCustomer>, insurances: Insurances): RiskInsuranceCustomer {
  const {
    lostIncome = [],
    lostIncomeOnce = [],
    criticalIllness = [],
    death = [],
    deathOnce = [],
    crossLife = [],
    health = [],
  } = insurances;
  const annualAmount = sum(lostIncome);
  const oneTimeAmount = sum(deathOnce);
  // Continual insurances count here with their lump sum, or with their amount if they have none.
  // The annualAmount below adds up the plain amounts of the same list.
  const lumpAmount = sum(death, ({ lumpAmount, amount }) => (lumpAmount ?? amount)?.amount);
  // With 1,000,000 paid once and a lump sum of 500,000 this is 1,500,000, and the net amount below
  // is 1,500,000 * 0.7 = 1,050,000. The rounding there removes fractions from the multiplication.
  const summedAmount = oneTimeAmount.amount + lumpAmount.amount;
  // The lists are copied, because several customers share them. The fields in own come last and
  // can replace any default, such as the age or the failed providers.
  return {
    age: 41,
    failedProviders: [],
    lossOfWageEarningCapacityCoverage: {
      annualAmount,
      monthlyAmount: kroner(annualAmount.amount / 12),
      continualInsurances: [...lostIncome],
      oneTimeAmount: sum(lostIncomeOnce),
      oneTimeInsurances: [...lostIncomeOnce],
    },
    criticalIllnessCoverage: { oneTimeAmount: sum(criticalIllness), oneTimeInsurances: [...criticalIllness] },
    deathCoverage: {
      summedAmount: kroner(summedAmount),
      summedNetAmount: kroner(Math.round(summedAmount * NET_SHARE)),
      oneTimeAmount,
      oneTimeInsurances: [...deathOnce],
      annualAmount: sum(death),
      lumpAmount,
      continualInsurances: [...death],
      crossLifeAmount: sum(crossLife),
      crossLifeInsurances: [...crossLife],
    },
    healthInsurances: [...health],
    coveredByHealthInsurance: health.length > 0,
    coveredByChildInsurance: false,
    ...own,
  };
}

/**
 * Insurances without a true includedInSum are left out, and a missing value counts as 0. An empty
 * list gives 0 kroner.
 */
function sum(insurances: readonly Insurance[], valueOf = ({ amount }: Insurance) => amount?.amount) {
  const included = insurances.filter(({ includedInSum }) => includedInSum);
  return kroner(included.reduce((total, insurance) => total + (valueOf(insurance) ?? 0), 0));
}

const [customerOfBank, partnerOfBank] = mockCustomers;
const karla = { customerId: 'b7c1-karla', name: customerOfBank.name, age: customerOfBank.age };
const jonas = { customerId: 'b7c1-jonas', name: partnerOfBank.name, age: partnerOfBank.age };
/**
 * The partner lacks the first insurance of each list, so the two have different sums. The
 * partner's report stays 20 days old even if the primary customer has fetched a new one.
 */
const couple = (primary: RiskInsuranceCustomer): RiskInsuranceResponse => ({
  primaryCustomer: primary,
  secondaryCustomer: customer(
    { ...jonas, pensionInfoLastUpdated: daysAgo(20) },
    { lostIncome: lostIncomeInsurances.slice(1), deathOnce: deathOnceInsurances.slice(1) },
  ),
  recommendedYearsOfIncomeInCaseOfDeath: 5,
  validPartnerData: true,
});
const alone = (primaryCustomer: RiskInsuranceCustomer): RiskInsuranceResponse => ({
  primaryCustomer,
  recommendedYearsOfIncomeInCaseOfDeath: 4,
  validPartnerData: false,
});

/**
 * `fetchedReport`: when the customer has fetched his pensions in this tab. That report is new and has no failed
 * providers.
 */
export function coverageAnswer(bank: string, fetchedReport?: string | null): RiskInsuranceResponse {
  // A fetched report replaces the age that the bank would give. Null and undefined both mean that
  // none was fetched.
  const report = (days: number) => ({ pensionInfoLastUpdated: fetchedReport ?? daysAgo(days) });
  // The first name that matches decides, and other banks reach the last return. Its 91 days are
  // just above the 90 that still count as recent, so the default shows an old report.
  if (bank.includes('pellora')) return alone(customer({ ...karla, ...report(30) }, { deathOnce: deathOnceInsurances }));
  if (bank.includes('mirenta')) return couple(customer({ ...karla, ...report(10) }, all));
  if (bank.includes('brevikabank'))
    return alone(customer({ ...karla, pensionInfoLastUpdated: fetchedReport ?? null }, {}));
  if (bank.includes('tavosabank'))
    return couple(
      customer({ ...karla, ...report(100), failedProviders: fetchedReport ? [] : ['Fagenes Pensionskasse'] }, all),
    );
  return couple(customer({ ...karla, ...report(91) }, { lostIncome: lostIncomeInsurances, death: mockRiskInsurances }));
}

/**
 * Debts are given as positive numbers and stored as negative ones: 95,000 becomes -95,000.
 */
const debt = (category: DebtCategory, title: string, amount: number, subtitle?: string): DebtItem => ({
  category,
  title,
  subtitle,
  amount: kroner(-amount),
});
/** The customer's home loans, the same as in the mock answers of the other applications. */
const homeLoans = (isOfBank: boolean) =>
  customerOfBank.homes.flatMap((home) =>
    home.loans
      .filter((loan) => !!loan.isOfBank === isOfBank)
      .map(({ name, debt: amount }) =>
        debt(isOfBank ? DebtCategory.CREDIT_LOAN : DebtCategory.MORTGAGE, name, amount, addressOf(home)),
      ),
  );
/**
 * Loans without the isOfBank flag count as not of the bank, so they end up here as mortgages.
 */
const mortgages = homeLoans(false);
const loans = [...homeLoans(true), debt(DebtCategory.CREDIT_LOAN, 'Studielån', customerOfBank.studentLoan)];
const carOfPartner = debt(DebtCategory.VEHICLE, 'Billån', 95_000);
const business = debt(DebtCategory.BUSINESS, 'Erhvervslån', 320_000);

/**
 * The amounts are already negative, so the sum is too, and it is 0 without debts. The flags in own
 * mark what could not be loaded without changing the sum.
 */
const debtOf = (debts: DebtItem[], own: Partial<CustomerDebt> = {}): CustomerDebt => ({
  sum: kroner(debts.reduce((total, { amount }) => total + (amount?.amount ?? 0), 0)),
  debts,
  accountsUnavailable: false,
  mortgagesUnavailable: false,
  shareableWithPartner: true,
  ...own,
});
/**
 * The order matters: debtAnswer picks an entry by its position.
 */
const debtAnswers: readonly DebtResponse[] = [
  {
    primaryCustomer: { debt: debtOf([...mortgages, ...loans]) },
    secondaryCustomer: { debt: debtOf([carOfPartner]) },
    validPartnerData: true,
  },
  { primaryCustomer: { debt: debtOf([]) }, validPartnerData: false },
  { primaryCustomer: { debt: debtOf(mortgages, { accountsUnavailable: true }) }, validPartnerData: false },
  { primaryCustomer: { debt: debtOf(loans, { mortgagesUnavailable: true }) }, validPartnerData: false },
  { primaryCustomer: { debt: debtOf([...mortgages, ...loans, business]) }, validPartnerData: false },
];

export function debtAnswer(bank: string): DebtResponse {
  // The position of the first matching pattern is also the index in debtAnswers, so both lists
  // must be changed together. For "ulvanta" nothing matches, and the -1 leads to entry 2, where
  // the accounts are unavailable.
  const position = [/mirenta/, /brevikabank/, /tavosabank/, /fenhaven/, /kelvorabank|orvl/].findIndex((name) =>
    name.test(bank),
  );
  return debtAnswers[position < 0 ? 2 : position];
}

/** With other banks the tax authority knows no income, so the customer has to type it. */
export function incomeAnswer(bank: string): EIncomeResponse {
  if (!/kelvorabank|mirenta/.test(bank)) return { primaryCustomer: { incomeUnavailable: true } };
  // The yearly amount follows from the monthly one: 12 * 38,500 = 462,000.
  const income = (monthlyAmount: number): EIncome => ({
    incomeUnavailable: false,
    basisIncomeMonthlyAmount: monthlyAmount,
    basisIncomeYearlyAmount: 12 * monthlyAmount,
    createDate: daysAgo(14),
    consentDate: daysAgo(14),
  });
  return { primaryCustomer: income(38_500), secondaryCustomer: income(34_000) };
}

/**
 * The contract calls the picture imageUrl, so it is renamed and the other fields are passed on as
 * they are.
 */
const { picture: imageUrl, ...adviser } = mockAdviser;
export const advisor: Advisor = { ...adviser, imageUrl };
