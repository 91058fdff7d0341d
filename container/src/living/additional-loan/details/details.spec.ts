/*
 * Tests the sections of the loan details and the page that combines them. The sections are
 * rendered alone with given inputs, and their rows are compared as plain text. The page is opened
 * with a faked address, its HTTP requests are answered by hand, and the actions it dispatches are
 * collected in a list. A test of the page must open it before it answers a request, since opening
 * is what sends the first ones.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, type ParamMap } from '@angular/router';
import { type Action, provideStore } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { provideGatewayTesting } from '../../../core/testing';
import { EMPTY_GUID } from '../../base/contract';
import { livingBaseProviders } from '../../base/providers';
import { loanDetailsInFrozenZone } from '../../homes/contract';
import { initializeRefinance } from '../../refinancing/contract';
import { livingSiteProviders } from '../../site/providers';
import { InterestResetComponent } from './interest-reset.component';
import { IrregularPaymentBoxComponent } from './irregular-payment-box.component';
import { LoanDetailsPageComponent } from './loan-details-page.component';
import { LoanStatusComponent } from './loan-status.component';
import { MoreDetailsComponent } from './more-details.component';
import { NextPaymentComponent } from './next-payment.component';
import { PaymentPlanComponent } from './payment-plan.component';
import { RedemptionComponent } from './redemption.component';

/**
 * The start of the path of both requests that the tests answer: the details of one loan and the
 * key figures of all loans.
 */
const A = 'home-and-loans/boliglaan';
let dispatched: Action[];

// Each test gets a fresh list, so that actions of an earlier test can't satisfy or break an
// expectation.
beforeEach(() => {
  dispatched = [];
  // A reducer sees every action, which makes it a simple recorder. The list also holds the store's
  // own actions, so the tests look for single actions in it and never compare the whole list.
  const record = (state = null, action: Action) => {
    dispatched.push(action);
    return state;
  };
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideGatewayTesting(),
      provideStore({ record }),
      ...livingBaseProviders,
      ...livingSiteProviders,
    ],
  });
});

/**
 * Renders a component with its inputs and waits until it is stable. The inputs are set before that
 * wait because a required input must have a value when the template first reads it.
 */
async function show(component: Type<unknown>, inputs: object): Promise<HTMLElement> {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}
/**
 * Reads each row as it is spoken: the label and value from aria-label, or the text alone if the
 * row has no value. The start of the translation key is cut off once, so
 * "livingDetails_nextPayment_interest 3 kr." becomes "interest 3 kr.", while a second key in the
 * same row stays whole.
 */
const rowsOf = (element: HTMLElement) =>
  [...element.querySelectorAll('kit-item [role=text]')].map((row) =>
    (row.getAttribute('aria-label') ?? row.textContent).replace(/livingDetails_[a-z]+_/i, ''),
  );

// These components need no HTTP answer, as all their figures come in through inputs.
describe('a section about a loan', () => {
  const plan = { rateFixingYear: 2027 };
  // Each case has a name, a component, its inputs and the expected rows in order. An additional
  // row fails the test just as a missing one does. The last case passes a reset date that must not
  // appear, because another section shows it.
  test.each<[string, Type<unknown>, object, string[]]>([
    [
      'a payment with instalments',
      NextPaymentComponent,
      { nextPayment: { instalmentFree: false, period: '' } },
      ['instalmentFree livingDetails_nextPayment_instalmentFree_false'],
    ],
    [
      'a payment that says nothing of them',
      NextPaymentComponent,
      { nextPayment: { paymentAfterTax: '4 kr.', paymentBeforeTax: '5 kr.', interest: '3 kr.', repayment: '2 kr.' } },
      ['paymentAfterTax 4 kr.', 'paymentBeforeTax 5 kr.', 'interest 3 kr.', 'repayment 2 kr.'],
    ],
    ['no next payment', NextPaymentComponent, { nextPayment: null }, []],
    [
      'one date of an interest reset',
      InterestResetComponent,
      { moreDetails: { nextRateFixingDate: '1.1.', closingDateForChangeOfTerms: null } },
      ['nextRateFixingDate 1.1.'],
    ],
    [
      'a fixed payment',
      LoanStatusComponent,
      {
        loanStatus: {
          outstandingDebt: '90 kr.',
          fixedPayment: true,
          fixedPaymentPerYear: '12 kr.',
          principleForReferredPayments: 'DISTRIBUTED',
        },
      },
      [
        'outstandingDebt 90 kr.',
        'fixedPayment',
        'fixedPaymentPerYear 12 kr.',
        'principleForReferredPayments_distributed',
      ],
    ],
    [
      'nothing known of payments put off',
      LoanStatusComponent,
      { loanStatus: { fixedPayment: false, principleForReferredPayments: 'UNKNOWN' } },
      [],
    ],
    [
      'a tax rate without municipality',
      MoreDetailsComponent,
      { moreDetails: { tax: { taxRate: '25 %' }, nextRateFixingDate: '1.1.' } },
      ['tax_taxRate 25 %'],
    ],
  ])('shows %s', async (_, component, inputs, rows) => {
    expect(rowsOf(await show(component, inputs))).toEqual(rows);
  });

  // The page hides a section by the CSS selector :empty, which works only if the section renders
  // no element at all. Comments that Angular leaves in place count neither for that selector nor
  // for childElementCount.
  test.each<[Type<unknown>, object]>([
    [InterestResetComponent, { moreDetails: { nextRateFixingDate: null, closingDateForChangeOfTerms: null } }],
    [RedemptionComponent, { redemption: {} }],
    [IrregularPaymentBoxComponent, { isIrregularPayment: false }],
    [PaymentPlanComponent, { loanDetailsPaymentPlan: null }],
  ])('takes no space without figures: %o', async (component, inputs) => {
    expect((await show(component, inputs)).childElementCount).toBe(0);
  });

  // The columns are the year of the reset, the number of items before and after it, the expected
  // length of each table body, and whether a heading appears. With a year, 3 and 5 items make two
  // bodies, and an empty part gets none. Without a year, they are joined into one body of 8.
  test.each([
    [plan, 3, 5, [3, 5], true],
    [plan, 0, 5, [5], true],
    [plan, 0, 0, [], false],
    [{}, 3, 5, [8], false],
  ])(
    'splits the payment plan where the interest is reset: %o, %s and %s years',
    async (year, before, after, lists, isEstimated) => {
      const items = (length: number) =>
        Array.from({ length }, () => ({ paymentPeriod: '2025', paymentBeforeTax: '1 kr.', outstandingDebt: '2 kr.' }));
      const element = await show(PaymentPlanComponent, {
        loanDetailsPaymentPlan: {
          ...year,
          paymentPlanItemsBeforeRateFixingYear: items(before),
          paymentPlanItemsAfterRateFixingYear: items(after),
        },
      });
      expect([...element.querySelectorAll('tbody')].map((list) => list.childElementCount)).toEqual(lists);
      // This matches the first row of the head and of each body. Header cells hold translation
      // keys, of which the part after the last underscore is compared. A cell such as "2025" has
      // no underscore and stays as it is.
      for (const row of element.querySelectorAll('tr:first-child'))
        expect([...row.children].map(({ textContent }) => textContent.split('_').at(-1))).toEqual(
          row.closest('thead') ? ['year', 'paymentBeforeTax', 'outstandingDebt'] : ['2025', '1 kr.', '2 kr.'],
        );
      expect(element.querySelector('h3') !== null).toBe(isEstimated);
    },
  );
});

describe('the page of one loan', () => {
  // Kept outside of open so that a test can emit a new address while the page is shown.
  let address: BehaviorSubject<ParamMap>;
  // The given parameters come last and so replace the defaults. The route must be overridden
  // before the page is created, because the page reads the snapshot while its fields are
  // initialised.
  const open = (query: object) => {
    address = new BehaviorSubject(convertToParamMap({ propertyNo: '1', documentId: 'd', ...query }));
    TestBed.overrideProvider(ActivatedRoute, {
      useValue: { snapshot: { queryParamMap: address.value }, queryParamMap: address },
    });
    return show(LoanDetailsPageComponent, {});
  };
  const remortgage = (page: HTMLElement) => page.querySelector<HTMLButtonElement>('[data-testid=remortgage]')!;
  // Answers the latest open request for the path. match also takes the requests it finds off the
  // list of open ones, so a second call needs a new request and throws if the page has sent none.
  const answer = (path: string, body: object | null, status = 200) =>
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.startsWith(`${A}/${path}`))
      .at(-1)!
      .flush(body, { status, statusText: `${status}` });

  // Only the text "false" takes the access away; a missing parameter does not. A loan without a
  // real document id can't be changed, even if access is given.
  test.each([
    [{}, false],
    [{ accessToRefinance: 'true' }, false],
    [{ accessToRefinance: 'false' }, true],
    [{ accessToRefinance: 'true', documentId: EMPTY_GUID }, true],
  ])('with %o disables the button to change the loan: %s', async (query, isDisabled) => {
    expect(remortgage(await open(query)).disabled).toBe(isDisabled);
  });

  // An answer without figures is treated like a failure, but status 503 has a message of its own.
  // An empty object as the next payment is already enough to show the sections.
  test.each([
    [null, 200, 'qzl-loan-empty-or-error'],
    [{ nextPayment: null, loanStatus: null }, 200, 'qzl-loan-empty-or-error'],
    [{}, 500, 'qzl-loan-empty-or-error'],
    [{}, 503, 'qzl-living-out-of-hours'],
    [{ nextPayment: {} }, 200, 'qzl-loan-details-next-payment'],
  ])('shows for the answer %o with status %s: %s', async (body, status, element) => {
    const fixture = await open({});
    answer('loandetails/', body, status);
    await TestBed.inject(HttpTestingController);
    // Lets the pending rendering run before the page is searched.
    await new Promise((resolve) => setTimeout(resolve));
    expect(fixture.querySelector(element)).not.toBeNull();
  });

  test('loads again when the customer presses the button after a failure', async () => {
    const page = await open({});
    answer('loandetails/', {}, 500);
    await new Promise((resolve) => setTimeout(resolve));
    page.querySelector<HTMLElement>('qzl-loan-empty-or-error button')!.click();
    // This finds a request only if the button has sent a second one.
    answer('loandetails/', { shortLoanName: 'F3', nextPayment: {} });
    await new Promise((resolve) => setTimeout(resolve));
    expect(page.textContent).toContain('F3');
  });

  test("shows and changes the loan in the address, also after a jump in the browser's history", async () => {
    const page = await open({});
    answer('loandetails/', { shortLoanName: 'F3', nextPayment: {} });
    // Stands for a step in the browser's history: the address changes while the page stays.
    address.next(convertToParamMap({ propertyNo: '2', documentId: 'e' }));
    await new Promise((resolve) => setTimeout(resolve));
    // The request for the second loan is not answered yet, and the name of the first must already
    // be gone.
    expect(page.textContent).not.toContain('F3');
    remortgage(page).click();
    // The loan isn't among these key figures, so nothing speaks against changing it, and the
    // action must carry the keys of the second loan.
    answer('loans', { homes: [] });
    expect(dispatched).toContainEqual(initializeRefinance({ propertyNo: '2', documentId: 'e' }));
  });

  test.each([
    [true, loanDetailsInFrozenZone({ firstRateFixingDate: '01.04.2025' })],
    [false, initializeRefinance({ propertyNo: '1', documentId: 'd' })],
  ])("opens the loan's options, or reports that its interest is about to be set: %s", async (inFrozenZone, action) => {
    const page = await open({});
    remortgage(page).click();
    // The key figures are still on their way, so the press must wait for them.
    expect(dispatched).not.toContainEqual(action);
    const loan = {
      documentId: 'd',
      shortName: 'F3',
      creditorName: 'K',
      inFrozenZone,
      firstRateFixingDate: '01.04.2025',
    };
    answer('loans', { homes: [{ propertyNo: '1', name: 'Solsortevej 14', loans: [loan] }] });
    expect(dispatched).toContainEqual(action);
  });

  test('opens the options once if the button is pressed twice and the key figures are late', async () => {
    const page = await open({});
    // The clock is replaced only now, because opening the page relies on real timers.
    vi.useFakeTimers();
    remortgage(page).click();
    remortgage(page).click();
    await vi.advanceTimersByTimeAsync(9_000);
    // The second press has ended the first one along with its loading bar, so one bar is left
    // rather than two.
    expect(document.querySelectorAll('.kit-loading-bar')).toHaveLength(1);
    // Completes the ten seconds after which the page stops waiting for the key figures.
    await vi.advanceTimersByTimeAsync(1_000);
    vi.useRealTimers();
    // An answer this late must not lead to a second action.
    answer('loans', { homes: [] });
    expect(document.querySelector('.kit-loading-bar')).toBeNull();
    expect(dispatched.filter(({ type }) => type === initializeRefinance.type)).toHaveLength(1);
  });
});
