/*
 * Tests the effects, the storage of typed incomes, the data checks and the telemetry together,
 * with a real store and a fake gateway. `start` builds the test bed and fills the shared
 * variables, so a test must call it before it uses them. Data gets into the store in two ways:
 * through a request that the gateway answers, followed by `answered`, or directly through
 * `arrive`. The clock stands still at noon on 24 December 2026, and the dates in the tests are
 * chosen around that moment.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import {
  type CustomerDebt,
  type EIncome,
  HttpStatusCode,
  IncomeActions,
  RiskInsuranceActions,
  type RiskInsuranceCustomer,
  type RiskInsuranceResponse,
  type RiskInsuranceState,
  selectAccounts,
  selectCustomers,
  selectErrorStatus,
  selectIncome,
  selectPrimaryCustomer,
} from '../contract';
import { provideRiskInsuranceTesting, type RiskInsuranceTestingOptions } from '../testing';
import { IncomeEffects } from './income.effects';
import { INCOME_ADVISORY_KEY, INCOME_KEY, LocalStorageService } from './local-storage.service';
import { RiskInsuranceDataChecks } from './risk-insurance-data-checks';
import { RiskInsuranceTelemetryService } from './risk-insurance-telemetry.service';
import { RiskInsuranceEffects } from './risk-insurance.effects';
import { RiskInsuranceService } from './risk-insurance.service';

const URL = 'GET prg/risk-insurance/v1';
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });

/**
 * The amounts are picked for the telemetry test: 15,000 is half of a monthly income of 30,000,
 * 1,800,000 is five times a yearly income of 360,000, and 250,000 is half of a debt of 500,000.
 * `fields` replaces whole properties, so a new coverage must be complete.
 */
function customer(fields: Partial<RiskInsuranceCustomer> = {}): RiskInsuranceCustomer {
  return {
    customerId: 'karla',
    age: 41,
    failedProviders: [],
    lossOfWageEarningCapacityCoverage: {
      monthlyAmount: dkk(15_000),
      continualInsurances: [],
      oneTimeInsurances: [],
    },
    deathCoverage: {
      summedAmount: dkk(1_800_000),
      summedNetAmount: dkk(250_000),
      oneTimeInsurances: [],
      continualInsurances: [],
      crossLifeInsurances: [],
    },
    criticalIllnessCoverage: { oneTimeInsurances: [] },
    ...fields,
  };
}
/**
 * `fields` changes the primary customer; the secondary one stays `jonas`.
 */
const coverage = (fields?: Partial<RiskInsuranceCustomer>): RiskInsuranceResponse => ({
  primaryCustomer: customer(fields),
  secondaryCustomer: customer({ customerId: 'jonas' }),
  recommendedYearsOfIncomeInCaseOfDeath: 5,
});
/**
 * Valid by default: the date is less than a year before the fixed clock. `fields` is spread last,
 * so even an explicit `createDate: undefined` replaces the default.
 */
const eIncome = (fields?: EIncome): EIncome => ({
  basisIncomeMonthlyAmount: 40_000,
  basisIncomeYearlyAmount: 480_000,
  createDate: '2026-06-01',
  ...fields,
});

/**
 * Set again by each call of `start`. The tests of the age of data need none of these three.
 */
let store: Store;
let gateway: FakeGateway;
let typed: LocalStorageService;

/**
 * The providers have to be configured before the first `inject`, which creates the injector. The
 * real effects are registered, so a dispatched request travels all the way to the fake gateway.
 */
function start(options?: RiskInsuranceTestingOptions) {
  TestBed.configureTestingModule({
    providers: [provideRiskInsuranceTesting(options), provideEffects(RiskInsuranceEffects, IncomeEffects)],
  });
  store = TestBed.inject(Store);
  gateway = TestBed.inject(FakeGateway);
  typed = TestBed.inject(LocalStorageService);
}
/**
 * Resolves when Angular has no pending work left. Await it after a request, or the store may not
 * have the answer yet.
 */
const answered = () => TestBed.inject(ApplicationRef).whenStable();
/**
 * Gives the value at the moment of the call. Call it again after each action instead of keeping
 * the result.
 */
const read = <T>(selector: (state: object) => T) => store.selectSignal(selector)();
const selectSecondaryIncome = (state: object) => (state as RiskInsuranceState).income.secondaryCustomer;
/**
 * Puts insurances straight into the store, past the gateway, so the test needn't wait afterwards.
 */
const arrive = (riskInsurances = coverage()) =>
  store.dispatch(RiskInsuranceActions.riskInsuranceResponse({ riskInsurances }));

beforeEach(() => {
  // Fakes just `Date`. Real timers keep running, so waiting for the application to become stable
  // still works.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-24T12:00') });
});

describe('the age of data', () => {
  // 25 September is exactly 90 days before 24 December: 5 days in September, 31 in October, 30 in
  // November and 24 in December. The limit is the start of that day, so one minute earlier is too
  // old. A date in the future isn't accepted either, nor is a missing one.
  test.each([
    ['2026-09-25T00:00', true],
    ['2026-09-24T23:59', false],
    ['2027-03-25', false],
    [null, false],
  ])('a pension report of %s is new enough: %s', (pensionInfoLastUpdated, isCurrent) => {
    expect(RiskInsuranceDataChecks.hasPensionReportNewerThan90Days(customer({ pensionInfoLastUpdated }))).toBe(
      isCurrent,
    );
  });

  // An income is valid for one year, to the millisecond: noon on 24 December 2025 still counts,
  // one millisecond earlier doesn't. Each of the next three rows breaks a single condition of an
  // otherwise valid income, and the last has no income at all.
  test.each<[EIncome | undefined, boolean]>([
    [eIncome({ createDate: new Date('2025-12-24T12:00').toISOString() }), true],
    [eIncome({ createDate: new Date('2025-12-24T11:59:59.999').toISOString() }), false],
    [eIncome({ incomeUnavailable: true }), false],
    [eIncome({ basisIncomeMonthlyAmount: 0 }), false],
    [eIncome({ createDate: undefined }), false],
    [undefined, false],
  ])('the income %o is valid: %s', (income, isValid) => {
    expect(RiskInsuranceDataChecks.isValidEIncome(income)).toBe(isValid);
  });
});

describe('the gateway', () => {
  beforeEach(() => start());

  // 401 keeps its own code; 503 ends up as the unknown error.
  test.each([
    [401, HttpStatusCode.Unauthorized],
    [503, HttpStatusCode.UnknownError],
  ])('if loading fails with %i, the old insurances stay and the store gets the reason', async (status, error) => {
    // Fills the store first, so that the last expectation can show that the failed request didn't
    // empty it.
    arrive();
    gateway.answers[`${URL}/risk-insurance`] = new Response(null, { status });
    store.dispatch(RiskInsuranceActions.riskInsuranceRequest());
    await answered();
    expect(read(selectErrorStatus)).toBe(error);
    expect(read(selectPrimaryCustomer)?.customerId).toBe('karla');
  });

  test('a request without an answer counts as failed', async () => {
    // `Response.error()` stands for a network failure and has status 0, so there is no HTTP code
    // to pass on.
    gateway.answers[`${URL}/risk-insurance`] = Response.error();
    store.dispatch(RiskInsuranceActions.riskInsuranceRequest());
    await answered();
    expect(read(selectErrorStatus)).toBe(HttpStatusCode.UnknownError);
  });

  test('unknown values of the bank are ignored, and a missing sum is unknown instead of zero', async () => {
    // Each field is off in its own way: a class type in lower case, an insurance type that the
    // contract doesn't know, a null and a numeric id.
    const insurance = { classType: 'monthly_insurance', insuranceType: 'NEW_KIND', provider: null, details: { id: 7 } };
    gateway.answers[`${URL}/risk-insurance`] = {
      primaryCustomer: {
        customerId: 112096,
        lossOfWageEarningCapacityCoverage: { continualInsurances: [null, insurance] },
        deathCoverage: {},
        criticalIllnessCoverage: {},
      },
    };
    store.dispatch(RiskInsuranceActions.riskInsuranceRequest());
    await answered();
    const { customerId, lossOfWageEarningCapacityCoverage: cover } = read(selectPrimaryCustomer)!;
    // The missing monthly amount becomes NaN, which `toEqual` treats as equal to NaN. Zero would
    // claim that the customer has no coverage. The numeric customer id has become text.
    expect([customerId, cover.monthlyAmount?.amount]).toEqual(['112096', NaN]);
    // `toMatchObject` compares the length of arrays, so one element also proves that the null
    // entry was dropped.
    expect(cover.continualInsurances).toMatchObject([
      { classType: 'MONTHLY_INSURANCE', insuranceType: undefined, provider: undefined, details: { id: '7' } },
    ]);
  });

  test('two accounts can be loaded at the same time', async () => {
    gateway.answers[`${URL}/account/1`] = { accountName: 'Budget' };
    gateway.answers[`${URL}/account/2`] = { accountName: 'Salary' };
    store.dispatch(RiskInsuranceActions.accountRequest({ bban: '1' }));
    // Sent before the first answer has arrived. If a newer request cancelled the one before it,
    // account 1 would be missing below.
    store.dispatch(RiskInsuranceActions.accountRequest({ bban: '2' }));
    await answered();
    expect(read(selectAccounts)).toEqual({ 1: { accountName: 'Budget' }, 2: { accountName: 'Salary' } });
  });

  test('`incomeMustBeNewerThan` is sent unchanged', async () => {
    // The test looks at the requests, not at the answers, so errors are swallowed here. The offset
    // `+02:00` must survive as it is, and an empty or missing date must leave the parameter out.
    for (const date of ['2026-01-01T00:00:00+02:00', '', undefined])
      TestBed.inject(RiskInsuranceService)
        .getEIncomeResponse(date)
        .subscribe({ error: () => undefined });
    await answered();
    expect(gateway.requests.map(({ query }) => query)).toEqual([
      { incomeMustBeNewerThan: '2026-01-01T00:00:00+02:00' },
      {},
      {},
    ]);
  });
});

describe('incomes', () => {
  // Sets the answer before dispatching, since the request looks it up, and returns when the store
  // has handled it.
  const askTaxAuthority = async (answer: object) => {
    gateway.answers[`${URL}/income`] = answer;
    store.dispatch(IncomeActions.eIncomeRequest({}));
    await answered();
  };

  // A yearly amount from the tax authority is used as it is, even if it isn't twelve times the
  // monthly one. Without it, 12 × 40,000 gives 480,000.
  test.each([
    [486_000, 486_000],
    [undefined, 480_000],
  ])('only valid incomes from the tax authority are used, with %s a year', async (year, yearlyIncome) => {
    start();
    await askTaxAuthority({
      primaryCustomer: eIncome({ basisIncomeYearlyAmount: year }),
      secondaryCustomer: eIncome({ incomeUnavailable: true }),
    });
    expect(read(selectIncome)).toEqual({ monthlyIncome: 40_000, yearlyIncome });
    // The secondary income has amounts too, but it is marked as unavailable and must not reach the
    // store.
    expect(read(selectSecondaryIncome)).toBeUndefined();
  });

  test.each(['first', 'last'])('a typed income is kept when the tax authority answers %s', async (order) => {
    start();
    arrive();
    // Typed after `arrive`, because the stored entry carries the id of the primary customer. The
    // text must be stored as a number.
    typed.setIncome('24000');
    // The clock stands still, so the time of storing can be compared exactly.
    expect(JSON.parse(localStorage.getItem(INCOME_KEY)!)).toEqual({
      income: 24_000,
      updatedAt: new Date().toISOString(),
      customerId: 'karla',
    });
    // Functions, not promises: each starts when the loop below reaches it, so the order is really
    // the one under test.
    const answers = [() => askTaxAuthority({ primaryCustomer: eIncome() }), async () => arrive()];
    for (const answer of order === 'first' ? answers : answers.reverse()) await answer();
    // 12 × 24,000 is 288,000. The 480,000 of the tax authority must not win in either order.
    expect(read(selectIncome)).toEqual({ monthlyIncome: 24_000, yearlyIncome: 288_000 });
  });

  test('an income is removed when another customer uses the device', () => {
    start();
    arrive();
    typed.setIncome(24_000);
    // The stored entry belongs to `karla`. A primary customer with another id must neither see it
    // nor leave it on the device.
    arrive(coverage({ customerId: 'other' }));
    expect(typed.getIncome()).toBeUndefined();
    expect(localStorage.getItem(INCOME_KEY)).toBeNull();
  });

  // An income of zero, text that can't be parsed, and two values that are valid JSON but not an
  // income entry.
  test.each(['{"income":0,"updatedAt":"2026-12-01","customerId":"karla"}', 'no JSON', 'null', '[]'])(
    'a stored value %s is ignored as an income',
    (text) => {
      start();
      localStorage.setItem(INCOME_KEY, text);
      expect(typed.getIncome()).toBeUndefined();
      // Reading alone leaves the text in place. It is removed below, once the customer has
      // arrived.
      expect(localStorage.getItem(INCOME_KEY)).toBe(text);
      arrive();
      expect(typed.getIncome()).toBeUndefined();
      expect(localStorage.getItem(INCOME_KEY)).toBeNull();
    },
  );

  test('incomes typed by an adviser are kept for 90 days, each for its own customer', () => {
    // For an adviser, the incomes are stored under another key, as one object with an entry for
    // each customer id.
    start({ role: 'advisor' });
    const income = (updatedAt: string, customerId: string) => ({ income: 30_000, updatedAt, customerId });
    // On 24 December the first date is 90 days old and still counts; the second is 91 days old.
    // `odd` is an entry that isn't an income.
    localStorage.setItem(
      INCOME_ADVISORY_KEY,
      JSON.stringify({ karla: income('2026-09-25', 'karla'), jonas: income('2026-09-24', 'jonas'), odd: 1 }),
    );
    arrive();
    expect(read(selectIncome)?.monthlyIncome).toBe(30_000);
    expect(read(selectSecondaryIncome)).toBeUndefined();
    // The arrival of the customers cleans up: the expired entry of `jonas` is gone, while the
    // unknown entry is left alone.
    expect(Object.keys(JSON.parse(localStorage.getItem(INCOME_ADVISORY_KEY)!))).toEqual(['karla', 'odd']);

    store.dispatch(
      RiskInsuranceActions.updateRiskInsuranceCustomers({ customers: [customer(), customer({ customerId: 'jonas' })] }),
    );
    // The monthly amount isn't a whole number, yet the yearly income must come out as exactly
    // 500,000. The entry of `karla` still gives 12 × 30,000.
    typed.setIncomeForCustomerInAdvisory(500_000 / 12, 'jonas');
    expect(read(selectCustomers).map((one) => one.income?.yearlyIncome)).toEqual([360_000, 500_000]);
  });

  test('an unreadable list of incomes is replaced by a new one', () => {
    start({ role: 'advisor' });
    localStorage.setItem(INCOME_ADVISORY_KEY, '{');
    // Text that can't be parsed reads as no income instead of throwing, and the next write starts
    // a new list.
    expect(typed.getIncomeForCustomerInAdvisory('karla')).toBeUndefined();
    typed.setIncomeForCustomerInAdvisory(1000, 'karla');
    expect(typed.getIncomeForCustomerInAdvisory('karla')?.income).toBe(1000);
  });
});

describe('telemetry', () => {
  // Debts are negative, so the tests pass amounts such as -500,000.
  const debt = (sum: number): CustomerDebt => ({ sum: dkk(sum) });

  // 20,000 of 30,000 is 0.666…, rounded to two decimals. A payout or an income of zero gives -1,
  // which keeps "no ratio" apart from a real figure and avoids dividing by zero.
  test.each([
    [15_000, 30_000, 0.5],
    [20_000, 30_000, 0.67],
    [0, 30_000, -1],
    [15_000, 0, -1],
  ])('a payout of %i for an income of %i covers %d', (payout, income, ratio) => {
    start();
    const lossOfWageEarningCapacityCoverage = {
      monthlyAmount: dkk(payout),
      continualInsurances: [],
      oneTimeInsurances: [],
    };
    const telemetry = TestBed.inject(RiskInsuranceTelemetryService);
    expect(
      telemetry.getLossOfWageEarningCapacityCoverage(income, customer({ lossOfWageEarningCapacityCoverage })),
    ).toBe(ratio);
  });

  test('events wait for the customer, and the page visit is reported once, with all figures', () => {
    start();
    const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
    const telemetry = TestBed.inject(RiskInsuranceTelemetryService);
    // Without a debt there is nothing to cover, so the result is -1 here as well.
    expect(telemetry.getDebtCoverage(customer(), debt(0))).toBe(-1);
    telemetry.trackUserAction({ type: 'prg_risk_insurance_first' });
    telemetry.trackUserLoadedPage();
    // Both calls are held back, because no customer has arrived yet.
    expect(track).not.toHaveBeenCalled();

    // An age of zero is reported as `UNKNOWN`. The report is from the day of the fixed clock, so
    // its age is 0 days.
    arrive(coverage({ age: 0, pensionInfoLastUpdated: '2026-12-24' }));
    // The customer is enough for the first event. The page visit still waits for the income, the
    // debt and the answer of the tax authority.
    expect(track.mock.calls).toEqual([[{ type: 'prg_risk_insurance_first', customerAge: 'UNKNOWN' }]]);
    store.dispatch(
      IncomeActions.changePrimaryCustomerIncome({ income: { monthlyIncome: 30_000, yearlyIncome: 360_000 } }),
    );
    store.dispatch(RiskInsuranceActions.debtResponse({ debt: { primaryCustomer: { debt: debt(-500_000) } } }));
    // Completes the figures. An outdated income is still an answer, so the visit is reported, with
    // `hasValidEIncome` false.
    store.dispatch(
      IncomeActions.eIncomeResponse({ eIncome: { primaryCustomer: eIncome({ createDate: '2020-01-01' }) } }),
    );
    // A later debt must not report the visit again or change its figures.
    store.dispatch(RiskInsuranceActions.debtResponse({ debt: { primaryCustomer: { debt: debt(-1) } } }));
    // Skips the first event and expects exactly one more. Its ratios are 15,000 / 30,000 = 0.5 for
    // lost income, 1,800,000 over 5 years against 360,000 = 1 for the yearly income, and 250,000 /
    // 500,000 = 0.5 for the debt.
    expect(track.mock.calls.slice(1)).toEqual([
      [
        {
          type: 'prg_risk_insurance_user_loaded_page',
          lossOfWageEarningCapacityCoverage: 0.5,
          yearlyIncomeCoverage: 1,
          debtCoverage: 0.5,
          hasPensionInfoReport: true,
          pensionsInfoReportAge: 0,
          hasValidEIncome: false,
          customerAge: 'UNKNOWN',
        },
      ],
    ]);
  });
});
