/*
 * Renders the pages against a fake gateway, mostly with the real effects and store behind them, so
 * a test covers the way from a request to the text on the page. `open` sets up the test bed, fills
 * the store, creates the component and returns helpers that read the DOM or the recorded requests.
 * Labels are compared as translation keys, not as translated words. The grouping by payout age is
 * tested as a plain function, without a page.
 */
import { ApplicationRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import type { FakeOverlays } from '@tx-q7700/kit/testing';
import { describe, expect, test, vi } from 'vitest';
import {
  type AccountStatement,
  type Payment,
  PaymentFrequency,
  PensionProvider,
  PensionSavingsActions,
  type SavingsItem,
} from '../data';
import { AccountStatementMocks } from '../data/mock/account-statements';
import { mockSavingsItemWithDetails } from '../data/mock/savings';
import { PensionSavingsEffects } from '../data/pension-savings.effects';
import { kroner, providePensionSavingsTesting, scheme } from '../testing';
import { sortAndGroupByEarliestPossiblePayoutAge } from './age/group-by-payout-age';
import { PensionAgeComponent } from './age/pension-age.component';
import { InvestmentChoiceComponent } from './details/investment-choice.component';
import { PaymentDetailsDrawerComponent } from './details/payment-details-drawer.component';
import { PensionDetailsComponent } from './details/pension-details.component';
import { AccountStatementComponent } from './statement/account-statement.component';

/**
 * The start of the keys under which the gateway finds its answers and records its requests.
 * `requests` strips it, so a test compares only the rest, such as `savings/mine`.
 */
const GATEWAY = 'GET prg/pension-savings/v1/';
const STATEMENT = `${GATEWAY}agreement/return-year-to-date`;
/**
 * The defaults for `open`. A test that passes its own `toggles` replaces this whole object, as the
 * two are not merged: `toggles: {}` turns on none of these.
 */
const toggles = {
  'prg.investment-choice': true,
  'prg.investment-return-of-account-statement': true,
  'prg.account-statement-posts': true,
};
/**
 * One mock for the whole file, and nothing here resets it. The test that expects exactly one call
 * would also count calls made by a test that ran before it.
 */
const openCorrespondenceModal = vi.fn(async () => undefined);

/**
 * What a test can vary. Everything is optional, and `open` alone gives an empty store and a
 * gateway without answers.
 */
interface Start {
  /**
   * Keyed by method and path. Leaving a key out is a case of its own: the account statement page
   * then shows its error message.
   */
  answers?: Record<string, unknown>;
  /** The schemes that the overview has already loaded. */
  savings?: SavingsItem[];
  /**
   * Set before the first render, so required inputs have a value by the time the template reads
   * them.
   */
  inputs?: Record<string, unknown>;
  toggles?: Record<string, boolean>;
}

/**
 * The order of steps matters: answers and stored schemes have to be in place before the component
 * is created, because a page may start loading as soon as it is shown. The promise resolves after
 * the first loading has settled.
 */
async function open(component: Type<unknown>, { answers = {}, savings, inputs = {}, ...options }: Start = {}) {
  TestBed.configureTestingModule({
    providers: [
      providePensionSavingsTesting({ toggles, ...options }),
      provideEffects(PensionSavingsEffects),
      provideApi(CORRESPONDENCE_MODAL_API, { openCorrespondenceModal }),
      { provide: ActivatedRoute, useValue: { snapshot: { params: { id: 'mine' } } } },
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  const store = TestBed.inject(Store);
  gateway.answers = answers;
  // Goes through the same action as a real response, so the reducers build the state. An empty
  // list is dispatched too; only a missing `savings` leaves the store as if nothing had been
  // fetched.
  if (savings) store.dispatch(PensionSavingsActions.pensionSavingsResponse({ pensionSavings: { savings } }));
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.autoDetectChanges();
  // Waits until Angular has no pending work, so that answers have reached the DOM before a test
  // reads it.
  const settle = () => TestBed.inject(ApplicationRef).whenStable();
  await settle();
  const page = fixture.nativeElement as HTMLElement;
  // Imitates leaving the page and returning to it with Ionic's lifecycle events, without
  // destroying the component. State that the component holds is therefore kept.
  const comeBack = async () => {
    for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) page.dispatchEvent(new CustomEvent(name));
    await settle();
  };
  /** Returns the value of each row, by its label. */
  const figures = () =>
    Object.fromEntries(
      [...page.querySelectorAll('kit-item')]
        .filter((row) => row.querySelector('h3') && row.querySelector('[slot=end]'))
        .map((row) => [
          row.querySelector('h3')!.textContent.split('.').at(-1),
          row.querySelector('[slot=end]')!.textContent.replace(/\s+/g, ' ').trim(),
        ]),
    );
  // Runs of whitespace become one space, so line breaks in a template don't matter. A selector
  // without a match gives undefined instead of throwing.
  const text = (selector: string) => page.querySelector(selector)?.textContent?.replace(/\s+/g, ' ').trim();
  const has = (selector: string) => page.querySelector(selector) !== null;
  // In the order they were recorded, with repeats, so `toEqual` also proves that nothing else was
  // requested.
  const requests = () => gateway.requests.map(({ request }) => request.replace(GATEWAY, ''));
  return { page, gateway, store, settle, comeBack, figures, text, has, requests };
}

describe('the details page of a scheme', () => {
  // With this flag on the scheme and the toggle on, the details page requests the return
  // separately.
  const withStatement = { accountStatementCanBeFetchedFromSeparateEndpoint: true };

  test('uses the details from the list, and loads only the return again', async () => {
    const { text, has, requests, comeBack } = await open(PensionDetailsComponent, {
      savings: [scheme('mine', { ...withStatement, providerAgreementId: '', pensionSchemaType: 'UNKNOWN' })],
      answers: { [STATEMENT]: { returnPercentageThisYear: -19.314, returnAmountThisYear: 174.35 } },
    });
    // No `savings/mine` here: the details came from the store.
    expect(requests()).toEqual(['agreement/return-year-to-date']);
    // The colour class is part of the selector, so this checks the colour as well as the text. The
    // value -19.314 is cut to two decimals and gets a comma.
    expect(text('#return-percentage.red-text')).toBe('−19,31%');
    expect(text('#return-amount')).toBe('+174,35');
    expect(has('schema-details')).toBe(false);
    expect(has('.partner')).toBe(false);
    await comeBack();
    // Coming back repeats the request for the return, but still doesn't ask for the details.
    expect(requests()).toEqual(['agreement/return-year-to-date', 'agreement/return-year-to-date']);
  });

  test('shows each value with its label', async () => {
    const { figures } = await open(PensionDetailsComponent, {
      answers: { [`${GATEWAY}savings/mine`]: { ...mockSavingsItemWithDetails('quillmar-2207-418'), id: 'mine' } },
      toggles: { 'prg.investment-choice': true },
    });
    // `figures` keeps the part of a label's key after its last dot, so a key that ends in `.max`
    // is found as `max`. `toMatchObject` lets the page have further rows.
    expect(figures()).toMatchObject({
      'employer-pays': '62.400',
      'customer-pays': '31.200',
      'last-payment-date': '30.11.2026',
      'year-to-date': '41.800',
      max: '65.500',
      difference: '23.700',
      'agreed-upon': '01.06.2053',
      'earliest-possible': '01.06.2050',
      'latest-possible': '01.06.2073',
      'invested-amount': '1.240.000',
      'percentage-invested-in-low-risk-fond': '37.5%',
      'percentage-invested-in-high-risk-fond': '62.5%',
      amount: '44.650',
    });
  });

  test('loads a missing scheme once, and again when the customer retries', async () => {
    // The gateway does answer, but with a scheme of another id, so the page still has nothing to
    // show for `mine`.
    const { page, gateway, settle, requests, has } = await open(PensionDetailsComponent, {
      answers: { [`${GATEWAY}savings/mine`]: scheme('another') },
    });
    // Exactly one request: a scheme that stays missing must not make the page ask over and over.
    expect(requests()).toEqual(['savings/mine']);
    expect(page.querySelector('h1')).toBeNull();
    // The gateway reads this object at the next request, so the answer has to be exchanged before
    // the click on retry.
    gateway.answers[`${GATEWAY}savings/mine`] = scheme('mine');
    page.querySelector<HTMLElement>('error-display button')!.click();
    await settle();
    expect(has('h1')).toBe(true);
  });

  test('shows the currency of foreign savings', async () => {
    const savedAmount = { amount: 12_500, currencyCode: 'EUR' };
    const { text } = await open(PensionDetailsComponent, { savings: [scheme('mine', { savedAmount })] });
    expect(text('#saved-amount kit-balance')).toBe('12.500 EUR');
  });

  test('hides the return if its toggle is off', async () => {
    const { has, requests } = await open(PensionDetailsComponent, {
      savings: [scheme('mine', { ...withStatement, pensionProvider: PensionProvider.QUILLMAR })],
      toggles: {},
    });
    // The scheme has the flag for a separate return, so it is the missing toggle that prevents the
    // request.
    expect(requests()).toEqual([]);
    expect(has('account-statement-section')).toBe(false);
    expect(has('.partner')).toBe(true);
  });

  // An answer of null and an object without figures must both end in the same message, not in an
  // error or an empty section.
  test.each([null, {}])('says that nothing is known of the year yet: %o', async (statement) => {
    const { text } = await open(PensionDetailsComponent, {
      savings: [scheme('mine', withStatement)],
      answers: { [STATEMENT]: statement },
    });
    expect(text('account-statement-section p')).toBe('account-statement.no-data-available');
  });

  test('has no link to the account statement if the return belongs to another scheme', async () => {
    const { has, page, store, settle } = await open(PensionDetailsComponent, {
      savings: [scheme('mine', withStatement)],
      answers: { [STATEMENT]: { returnPercentageThisYear: 0 } },
    });
    // A return of exactly 0 is neither a gain nor a loss, so it gets no colour.
    expect(page.querySelector('#return-percentage')?.className).not.toMatch(/green|red/);
    expect(has('account-statement-section kit-card')).toBe(true);
    // The store holds one statement together with the id of its scheme. A request for another
    // scheme changes that id, and the page of `mine` must then stop offering its link.
    store.dispatch(PensionSavingsActions.accountStatementRequest({ id: 'another' }));
    await settle();
    expect(has('account-statement-section kit-card')).toBe(false);
  });

  // Each case has a payment, the number of rows and the value of the first row. That row stays
  // even if nothing is known, and then shows a dash; 41,800.4 is shown as `41.800`, without
  // decimals.
  test.each<[Payment, number, string]>([
    [{}, 1, '–'],
    [{ yearToDateAmount: kroner(41_800.4), frequency: PaymentFrequency.ANNUALLY }, 2, '41.800'],
    [{ maxTaxDeductibleAmount: kroner(5), difference: kroner(-7), frequency: 'WEEKLY' as PaymentFrequency }, 3, '–'],
  ])('shows only the known values of the payments %o', async (payment, rows, paidIn) => {
    const { page, text } = await open(PensionDetailsComponent, { savings: [scheme('mine', { payment })] });
    expect(page.querySelectorAll('payment section-card-item')).toHaveLength(rows);
    expect(text('payment section-card-item .value')).toBe(paidIn);
    // Looks for the minus sign that amounts use, which is another character than the dash for an
    // unknown value. A difference of -7 must therefore not appear as a negative amount, while the
    // dash is allowed.
    expect(page.querySelector('payment')!.textContent).not.toContain('−');
  });

  test('leaves out an unknown age', async () => {
    const payout = { earliestPossiblePayoutAge: 62, earliestPossiblePayoutDate: '2047-06-01' };
    const { page } = await open(PensionDetailsComponent, { savings: [scheme('mine', { payout })] });
    const rows = [...page.querySelectorAll('payout-details kit-item')];
    // Takes the first number in each row's text. The first row has no age and so gives undefined;
    // the second gives 62, which must stand before any digits of the date.
    expect(rows.map((row) => /\d+/.exec(row.querySelector('p')?.textContent ?? '')?.[0])).toEqual([undefined, '62']);
    expect(page.textContent).not.toContain('undefined');
  });

  test('explains only the figures that are shown', async () => {
    const { text } = await open(PaymentDetailsDrawerComponent, { inputs: { payment: { difference: kroner(5) } } });
    // Only the difference is known, so the first text keeps its plain key while the third uses the
    // variant that mentions the difference. The `$` matters: without it, a key with a suffix would
    // match too.
    expect(text('#body-1')).toMatch(/body-1$/);
    expect(text('#body-3')).toMatch(/body-3-with-difference$/);
  });

  test('shows only shares above 0', async () => {
    const { page, has } = await open(InvestmentChoiceComponent, {
      inputs: {
        investmentChoice: {
          percentageInvestedInTheLowRiskFund: 0,
          percentageInvestedInTheHighRiskFund: 12.5,
          climateFocusedInvestmentPercentage: 0,
        },
      },
    });
    // Of the shares 0, 12.5 and 0, only the middle one is left.
    expect([...page.querySelectorAll('.value')].map((value) => value.textContent)).toEqual(['12.5%']);
    expect(has('#climate')).toBe(false);
  });
});

describe('the page about the pension age', () => {
  test('groups schemes that count as savings by age, and keeps their order', () => {
    const at = (id: string, earliestPossiblePayoutAge?: number, excludedSaving = false) =>
      scheme(id, { earliestPossiblePayoutAge, excludedSaving });
    // The input is deliberately out of order: 62 comes before 60, `d` is excluded and `e` has no
    // age. The result must have 60 before 62, `b` before `c`, and neither `d` nor `e`.
    const groups = sortAndGroupByEarliestPossiblePayoutAge([
      at('a', 62),
      at('b', 60),
      at('c', 60),
      at('d', 50, true),
      at('e'),
    ]);
    expect([...groups].map(([age, items]) => [age, ...items.map(({ id }) => id)])).toEqual([
      [60, 'b', 'c'],
      [62, 'a'],
    ]);
  });

  test('writes to the adviser, and shows nothing for data that could not be loaded', async () => {
    const at60 = (id: string, amount: number) =>
      scheme(id, { earliestPossiblePayoutAge: 60, savedAmount: kroner(amount) });
    const { page, requests, settle } = await open(PensionAgeComponent, {
      savings: [],
      answers: {
        [`${GATEWAY}savings`]: { savings: [at60('a', 700), at60('b', 900)] },
        [`${GATEWAY}advisor`]: { name: 'Signe Lindvang', phoneNumber: '85715122' },
      },
    });
    expect(Array.from(page.querySelectorAll('.kit-amount'), (each) => each.textContent)).toEqual(['700', '900']);
    // Sorted, because the order in which the requests leave doesn't matter here. `customer` has no
    // answer in this test, and the page must still show the savings and the adviser.
    expect(requests().sort()).toEqual(['advisor', 'customer', 'savings']);
    expect(page.querySelector('contact-advisor a')?.getAttribute('href')).toBe('tel:85715122');
    expect(page.querySelector('contact-advisor kit-avatar')).toBeNull();
    page.querySelector<HTMLElement>('contact-advisor button')!.click();
    await settle();
    expect(openCorrespondenceModal).toHaveBeenCalledOnce();

    // Applies to the next call only; after that the mock resolves again.
    openCorrespondenceModal.mockRejectedValueOnce(new Error('no adviser'));
    page.querySelector<HTMLElement>('contact-advisor button')!.click();
    // The rejection is handled asynchronously after the click, so the check is repeated until the
    // toast appears.
    await vi.waitFor(() => expect((TestBed.inject(Overlays) as FakeOverlays).toasts).toHaveLength(1));
  });
});

describe('the account statement', () => {
  // Null and undefined differ here: null is an answer saying that nothing is known, while
  // undefined leaves the request without an answer, so that it fails.
  const openStatement = (statement: AccountStatement | null | undefined, savedAmount = kroner(0)) =>
    open(AccountStatementComponent, {
      savings: [scheme('mine', { savedAmount })],
      answers: statement === undefined ? {} : { [STATEMENT]: statement },
    });

  // The percentage and the amount are formatted separately, hence the point and hyphen in
  // `-19.31%` beside the comma and minus sign in `−174,35`. An amount without a percentage gets a
  // plus but no colour.
  test.each([
    ['a gain', AccountStatementMocks.createPositiveAccountStatement(), '+19.31% +174,35', 'green-text'],
    ['a loss', AccountStatementMocks.createNegativeAccountStatement(), '-19.31% −174,35', 'red-text'],
    ['nothing won', { returnPercentageThisYear: 0 }, '0%', ''],
    ['an amount alone', { returnAmountThisYear: 10 }, '+10,00', ''],
  ])('shows %s', async (_, statement, shown, color) => {
    const { page, text } = await openStatement(statement);
    expect(text('#return [slot=end]')).toBe(shown);
    expect(page.querySelector('#return span')?.className).toBe(color);
  });

  test('shows only the groups if the year has no figures', async () => {
    const { has, text } = await openStatement(AccountStatementMocks.createNullAccountStatement());
    expect(text('kit-balance')).toBe('0');
    // Both groups are still shown without figures, while the rows for single values disappear.
    expect(has('#costs') && has('#payout-protection')).toBe(true);
    expect(has('#deposits') || has('#return') || has('#unfiled-tax-return')).toBe(false);
  });

  test('shows each value with its label', async () => {
    const { page, settle, figures } = await openStatement(AccountStatementMocks.createPositiveAccountStatement());
    // The entries of a group are in the DOM only while it is open, so each group is opened before
    // the rows are read.
    for (const group of page.querySelectorAll<HTMLElement>('[expandableArea]')) group.click();
    await settle();
    // The deposit row holds two amounts, which `figures` joins with a space. The sums agree with
    // their entries: 5.000 + 10.000 = 15.000 for the costs, and 2.500 − 500 = 2.000 for the payout
    // protection.
    expect(figures()).toMatchObject({
      'deposited-this-year': '100.000,00 8.000,00',
      costs: '15.000,00',
      'administration-costs': '5.000,00',
      'investment-costs': '10.000,00',
      'payout-protection': '2.000,00',
      'payout-protection-price': '2.500,00',
      'payout-protection-payback': '−500,00',
      'unfiled-tax-return': '3.100,00',
    });
  });

  test.each([
    ['nothing could be read', undefined, 'account-statement.error'],
    ['nothing is known yet', null, 'account-statement.no-data-available'],
  ])('shows a message if %s', async (_, statement, expected) => {
    const { page } = await openStatement(statement);
    expect(page.textContent).toContain(expected);
  });
});
