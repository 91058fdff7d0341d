/*
 * Runs the details page against a fake gateway, with the real effects in between, and compares the
 * rows it renders. The helper open sets up the providers, the route and the answers, creates the
 * page and waits until it is stable. Tests vary one base insurance by spreading it, so a change to
 * risk or details affects most expectations. The expected texts are translation keys, while
 * amounts and dates are formatted. The last tests cover loading again after a failure and the
 * phone link of the contact card.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { describe, expect, test } from 'vitest';
import {
  ClassTypeEnum,
  type Insurance,
  InsuranceCategory,
  type InsuranceDetails,
  InsuranceType,
  PremiumClassType,
  type RiskInsuranceResponse,
} from '../contract';
import { RiskInsuranceEffects } from '../data/risk-insurance.effects';
import { provideRiskInsuranceTesting, type RiskInsuranceTestingOptions } from '../testing';
import { InsuranceContactCardComponent } from './insurance-contact-card.component';
import { InsuranceDetailsPageComponent } from './insurance-details-page.component';
import { InsuranceExplanationComponent } from './insurance-explanation.component';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The slash in the id makes sure that the page compares the route parameter as a whole. In summer
 * Denmark is two hours ahead of UTC, so the expiration date must show as 01.05.2049, not
 * 30.04.2049.
 */
const details: InsuranceDetails = {
  id: 'a/1',
  agreementId: '4711',
  expirationAge: 67,
  expirationDate: '2049-04-30T22:00:00.000Z', // midnight in Denmark
  waitingPeriod: 3,
  premium: { classType: PremiumClassType.ANNUAL_PREMIUM, annualAmount: dkk(4321.5), paymentMonth: 'JANUARY' },
  account: { accountName: 'Løn', accountNumber: { regNo: '1234', accountNo: '1234567' } },
  contact: { title: 'Halmora', phoneNumber: { countryCode: '+45', number: '70123456' } },
};
const risk: Insurance = {
  provider: 'Quillmar',
  insuranceType: InsuranceType.RISK_INSURANCE,
  insuranceCategory: InsuranceCategory.LOSS_OF_WAGE_EARNING_CAPACITY,
  classType: ClassTypeEnum.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE,
  durationInYears: 10,
  amount: dkk(360_000),
  details,
};

/**
 * Puts the insurance among the continual ones for loss of earning capacity, whatever its own type
 * or category is. That is enough for the health and children's cases too, because the page
 * searches all lists by id.
 */
const answer = (insurance: Insurance): RiskInsuranceResponse => ({
  primaryCustomer: {
    failedProviders: [],
    lossOfWageEarningCapacityCoverage: { continualInsurances: [insurance], oneTimeInsurances: [] },
    deathCoverage: {
      summedAmount: dkk(0),
      summedNetAmount: dkk(0),
      oneTimeInsurances: [],
      continualInsurances: [],
      crossLifeInsurances: [],
    },
    criticalIllnessCoverage: { oneTimeInsurances: [] },
  },
});

/**
 * The options are spread last and replace the defaults whole: { toggles: {} } also removes
 * prg.show-account, it doesn't merge with it. The cover is unknown so that a test can pass a
 * failed Response instead of an insurance answer.
 */
async function open(cover: unknown, options: RiskInsuranceTestingOptions = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideRiskInsuranceTesting({ toggles: { 'prg.show-account': true }, ...options }),
      provideEffects(RiskInsuranceEffects),
      { provide: ActivatedRoute, useValue: { paramMap: of(convertToParamMap({ id: 'a/1' })) } },
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  // The answers have to be in place before the page is created, because creating it starts the
  // loading. The account key is the registration number 1234 followed by 1234567 padded to ten
  // digits.
  gateway.answers = {
    'GET prg/risk-insurance/v1/risk-insurance': cover,
    'GET prg/risk-insurance/v1/account/12340001234567': { accountName: 'Budget' },
  };
  const fixture = TestBed.createComponent(InsuranceDetailsPageComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // A function, so that it reads the page as it is at the time of the call. Each row id maps to
  // its texts in document order: the detail of the label, the value, then the detail of the value.
  // Labels themselves are left out.
  const rows = () =>
    Object.fromEntries(
      [...element.querySelectorAll('details-row kit-item')].map((row) => [
        row.id,
        [...row.querySelectorAll('.value, p')].map(({ textContent }) => textContent.trim()),
      ]),
    );
  return { fixture, gateway, element, rows, screen: kitHarness(fixture) };
}

describe('the details page of an insurance', () => {
  // toEqual also fails on extra rows. The payment row shows Budget, the name from the account
  // request, instead of the name Løn that came with the insurance.
  test('loads the insurance, and shows payout and price', async () => {
    const { rows } = await open(answer(risk));
    expect(rows()).toEqual({
      'yearly-payout': ['risk-insurance.details.for-years', '360.000'],
      payout: ['risk-insurance.details.payout-text.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE'],
      expiration: ['01.05.2049', '67 risk-insurance.details.years'],
      'waiting-period': ['3 risk-insurance.details.months'],
      payment: ['Budget', '1234 1234567'],
      'yearly-price': ['4.321,50', 'month.january'],
    });
  });

  // The expiration date is given without an age, and the account is given with its toggle off, so
  // neither may produce a row. The amount moves from yearly-payout to coverage, without the detail
  // about years.
  test('shows no years for a single payout, and no rows for missing data', async () => {
    const insurance = { ...risk, classType: ClassTypeEnum.ONE_TIME_INSURANCE };
    const { rows } = await open(
      answer({ ...insurance, details: { id: 'a/1', expirationDate: '2049-05-01', account: details.account } }),
      { toggles: { 'prg.show-account': false } },
    );
    expect(rows()).toEqual({
      coverage: ['360.000'],
      payout: ['risk-insurance.details.payout-text.ONE_TIME_INSURANCE'],
    });
  });

  // toMatchObject ignores rows that aren't listed. A waiting period of 1 must use the singular
  // month, and an account without a number keeps the name from the insurance and has no second
  // text.
  test('shows the age at which a pension for children ends', async () => {
    const { rows } = await open(
      answer({
        ...risk,
        insuranceCategory: InsuranceCategory.BOERNERENTE,
        classType: ClassTypeEnum.PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE,
        terminationAge: 21,
        details: {
          ...details,
          waitingPeriod: 1,
          premium: { classType: PremiumClassType.MONTHLY_PREMIUM, monthlyAmount: dkk(360.13) },
          account: { accountName: 'Unknown to the bank' },
        },
      }),
    );
    expect(rows()).toMatchObject({
      'yearly-payout': ['360.000'],
      'payout-until-child-age': ['21 risk-insurance.details.years'],
      'waiting-period': ['1 risk-insurance.details.month'],
      payment: ['Unknown to the bank'],
      'monthly-price': ['360,13'],
    });
  });

  // The fake gateway would still answer Budget for this account, so seeing Løn shows that its
  // answer isn't used.
  test('shows the account of a health insurance without asking the bank for its name', async () => {
    const health = { ...risk, insuranceType: InsuranceType.HEALTH_INSURANCE, insuranceCategory: undefined };
    const { rows } = await open(answer({ ...health, extendsToChildren: true }), { toggles: {} });
    expect(rows()).toMatchObject({
      'extends-to-children': ['risk-insurance.health.extends-to-children.yes'],
      payment: ['Løn', '1234 1234567'],
    });
  });

  test("explains the category, and shows the provider's contact to customers but not to advisers", async () => {
    const { screen, element } = await open(answer(risk));
    await screen.click('about-category');
    await screen.click('contact');
    const { modals } = TestBed.inject(Overlays) as FakeOverlays;
    expect(modals.map(({ config }) => [config.component, config.componentProps])).toEqual([
      [InsuranceExplanationComponent, { category: 'LOSS_OF_WAGE_EARNING_CAPACITY' }],
      [InsuranceContactCardComponent, { contact: details.contact }],
    ]);
    expect(element.querySelector('.contact')).not.toBeNull();

    // TestBed can't be configured again once it has created something, so it is reset before the
    // second call of open.
    TestBed.resetTestingModule();
    expect((await open(answer(risk), { role: 'advisor' })).element.querySelector('.contact')).toBeNull();
  });
});

test("the details page can load again after a failure, and says if the insurance doesn't exist", async () => {
  const { element, gateway, fixture } = await open(new Response(null, { status: 503 }));
  // The second answer succeeds but holds only the insurance b, while the route still asks for a/1.
  // The page must therefore go from the error to the message that nothing was found.
  gateway.answers['GET prg/risk-insurance/v1/risk-insurance'] = answer({ ...risk, details: { id: 'b' } });
  element.querySelector<HTMLElement>('error-display button')!.click();
  await fixture.whenStable();
  expect(element.textContent).toContain('risk-insurance.details.not-found.title');
});

// Eight digits are grouped in pairs for display. A number with other text in it has to appear
// unchanged rather than vanish, and the address keeps the number as it was received in both cases.
test.each([
  ['70123456', '70 12 34 56'],
  ['70 12 34 56 (lokal 2)', '70 12 34 56 (lokal 2)'],
])('the phone link to %s has a separate country code and the text %s', async (number, text) => {
  // Called for the providers it sets up; the card is then created on its own, beside the page.
  await open(answer(risk));
  const fixture = TestBed.createComponent(InsuranceContactCardComponent);
  fixture.componentRef.setInput('contact', { phoneNumber: { countryCode: '+45', number } });
  await fixture.whenStable();
  const link = (fixture.nativeElement as HTMLElement).querySelector('a')!;
  expect([link.getAttribute('href'), link.textContent]).toEqual([`tel:+45 ${number}`, text]);
});
