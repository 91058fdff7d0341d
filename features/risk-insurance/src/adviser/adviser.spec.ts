/*
 * Tests the adviser's side of the risk insurance feature with a fake gateway, a real store and its
 * effects. A test first calls start(), which builds the test module and fills the shared gateway
 * and store, and then renders a component with show() or calls a service. Data reaches a component
 * either as gateway answers that the effects load, or directly through advise(). Answers can be
 * replaced between start() and the step that sends the request.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TelemetryService, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef, Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import {
  type CustomerDebt,
  IncomeActions,
  RiskInsuranceActions,
  type RiskInsuranceCustomer,
  selectCustomers,
} from '../contract';
import { coverageAnswer, debtAnswer, incomeAnswer } from '../customer/mock/answers';
import { INCOME_ADVISORY_KEY } from '../data/local-storage.service';
import { IncomeEffects } from '../data/income.effects';
import { RiskInsuranceEffects } from '../data/risk-insurance.effects';
import { provideRiskInsuranceTesting, type RiskInsuranceTestingOptions } from '../testing';
import { AdvisorDeathGraphsComponent } from './advisor-death-graphs.component';
import { AdvisorFeedbackModalComponent } from './advisor-feedback-modal.component';
import { AdvisorInsuranceOverviewComponent } from './advisor-insurance-overview.component';
import { AdvisorPortalService } from './advisor-portal.service';
import { AdvisorViewComponent } from './advisor-view.component';

const URL = 'prg/risk-insurance/v1';
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The cast says that both customers are present, so the tests below can spread them without checks
 * for undefined.
 */
const { primaryCustomer: karla, secondaryCustomer: jonas } = coverageAnswer('mirenta') as {
  primaryCustomer: RiskInsuranceCustomer;
  secondaryCustomer: RiskInsuranceCustomer;
};
/**
 * Keeps the two figures consistent: 408,000 a year gives 34,000 a month, the value that the income
 * tests expect in storage.
 */
const incomeOf = (yearlyIncome: number) => ({ monthlyIncome: yearlyIncome / 12, yearlyIncome });
/**
 * A debt is a negative amount, here -1,000 by default; the graph test below expects it as 1.000,
 * without the sign.
 */
const debtOf = (own: Partial<CustomerDebt> = {}): CustomerDebt => ({ sum: dkk(-1000), debts: [], ...own });

let gateway: FakeGateway;
let store: Store;

/**
 * Must run before anything uses gateway or store. There is no answer for posting feedback, and the
 * feedback test relies on that for its first, failing attempt.
 */
function start(options: RiskInsuranceTestingOptions = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideRiskInsuranceTesting({ role: 'advisor', ...options }),
      provideEffects(RiskInsuranceEffects, IncomeEffects),
      provideModal(),
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  gateway.answers = {
    [`GET ${URL}/risk-insurance`]: coverageAnswer('mirenta'),
    [`GET ${URL}/debt`]: debtAnswer('mirenta'),
    [`GET ${URL}/income`]: incomeAnswer('mirenta'),
  };
  store = TestBed.inject(Store);
}

/**
 * Puts customers straight into the store, so a test can choose their income, coverage and debt
 * without going through the gateway answers.
 */
const advise = (...customers: RiskInsuranceCustomer[]) =>
  store.dispatch(RiskInsuranceActions.updateRiskInsuranceCustomers({ customers }));

/**
 * Waits until the component is stable after rendering and after each click, so that assertions see
 * the updated page. The helper all() queries anew on each call, so its result is never left over
 * from an earlier rendering.
 */
async function show<T>(component: Type<T>) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const all = (selector: string) => [...element.querySelectorAll<HTMLElement>(selector)];
  const click = async (selector: string, index = 0) => {
    all(selector)[index].click();
    await fixture.whenStable();
  };
  return { fixture, element, all, click };
}

describe("the adviser's page", () => {
  const open = () => show(AdvisorViewComponent);

  test('shows two customers with debts and incomes, or one of them', async () => {
    start();
    const { all, click } = await open();
    // The name is the first child of the div that directly holds a coverage card, so this checks
    // both the names and the order of the cards.
    const named = all('div:has(> advisor-death-coverage)').map((one) => one.firstElementChild?.textContent);
    expect(named).toEqual(['Karla Vestermark', 'Jonas Vestermark']);
    const sums = all('advisor-death-coverage .total > .amount').map(({ textContent }) => textContent);
    expect(sums).toEqual(['1.774.000', '450.000']);
    const customers = store.selectSignal(selectCustomers);
    // Reads the store signal again on each call, which lets the same helper check the figures
    // before and after the change of tab.
    const figures = () =>
      customers().map(({ name, income, eIncome, debt }) => [
        name,
        income?.yearlyIncome,
        eIncome?.basisIncomeYearlyAmount,
        debt?.sum.amount,
      ]);
    expect(figures()).toEqual([
      ['Karla Vestermark', 462_000, 462_000, -8_364_000],
      ['Jonas Vestermark', 408_000, 408_000, -95_000],
    ]);
    // The third tab, at index 2, leaves only Jonas. The selector then returns him alone too, so
    // the choice of tab reaches the store and not just the layout.
    await click('advisor-segment-controller [role=tab]', 2);
    expect(all('advisor-one-person-grid advisor-death-coverage')).toHaveLength(1);
    expect(figures()).toEqual([['Jonas Vestermark', 408_000, 408_000, -95_000]]);
  });

  test("hides the partner if the bank doesn't allow the use of the partner's data", async () => {
    start();
    // Only an explicit false hides the partner; the selector for advised customers lets a missing
    // value through.
    gateway.answers[`GET ${URL}/risk-insurance`] = { ...coverageAnswer('mirenta'), validPartnerData: false };
    const { all } = await open();
    expect(all('advisor-one-person-grid')).toHaveLength(1);
    expect(all('advisor-segment-controller [role=tab]')).toEqual([]);
  });

  test.each([
    [401, 'error.unauthorized.title'],
    [500, 'error.general.title'],
  ])('after status %i shows "%s", and can load again', async (status, title) => {
    start();
    gateway.answers[`GET ${URL}/risk-insurance`] = new Response(null, { status });
    const { element, all, click } = await open();
    expect(element.textContent).toContain(title);
    // The good answer has to be in place before the click, because the button starts the new
    // request.
    gateway.answers[`GET ${URL}/risk-insurance`] = coverageAnswer('mirenta');
    await click('error-display button');
    expect(all('advisor-two-persons-grid')).toHaveLength(1);
  });
});

describe('the overview of the customers', () => {
  const key = 'advisor.insurance-overview.';
  const cellsOf = async (customer: RiskInsuranceCustomer) => {
    start({ toggles: { 'prg.show-gross-death-payout-text': true } });
    advise(customer);
    const { all } = await show(AdvisorInsuranceOverviewComponent);
    // Collapses whitespace, so that the expected texts don't depend on line breaks and indentation
    // in the template.
    return all('tbody td').map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
  };

  // The limit in these rows is 92% of the monthly income: 12,000 gives 11,040. A payout of 11,039
  // is therefore 1 kr. short, a payout of 0 is 11,040 kr. short, and exactly 11,040 already counts
  // as too much coverage.
  test.each([
    [12_000, 11_040, `${key}too-much-coverage-in-relation-to-income`],
    [12_000, 11_039, `${key}decrease-in-income-each-month 1 kr.`],
    [12_000, 0, `${key}decrease-in-income-each-month 11.040 kr.`],
  ])('compares an income of %i a month with a payout of %i: "%s"', async (monthlyIncome, payout, text) => {
    const coverage = { ...karla.lossOfWageEarningCapacityCoverage, monthlyAmount: dkk(payout) };
    const income = { monthlyIncome, yearlyIncome: 12 * monthlyIncome };
    const cells = await cellsOf({ ...karla, income, lossOfWageEarningCapacityCoverage: coverage });
    // The figure 288.000 is the same in each row although the monthly amount differs, so the cell
    // does not take it from that amount.
    expect(cells[1]).toBe(`288.000${text}`);
  });

  // The number of years is rounded down: 299,000 / 100,000 is 2.99 and shows 2, while 300,000
  // shows 3. Below one year there is a text without a number, and with an income of 0 there is no
  // comparison at all.
  test.each([
    [299_000, 100_000, ` ${key}corresponding-to 2 ${key}times-yearly-income`],
    [300_000, 100_000, ` ${key}corresponding-to 3 ${key}times-yearly-income`],
    [99_000, 100_000, ` ${key}less-than-one-year-of-income`],
    [99_000, 0, ''],
  ])('compares a payout on death of %i with an income of %i a year: "%s"', async (payout, yearlyIncome, text) => {
    const deathCoverage = { ...karla.deathCoverage, summedAmount: dkk(payout) };
    const cells = await cellsOf({ ...karla, income: incomeOf(yearlyIncome), deathCoverage });
    // Builds the Danish thousands format by hand, which works only for payouts in whole thousands:
    // 299000 becomes '299.000'.
    expect(cells[2]).toBe(`${payout / 1000}.000${text}`);
  });

  test('shows no coverage if no insurance is included in the sum', async () => {
    const { lossOfWageEarningCapacityCoverage: lostIncome } = karla;
    // Excludes each continual insurance from the sum but leaves the amounts as they are, so the
    // missing coverage must follow from includedInSum. The cell at index 3 keeps its own amount.
    const continualInsurances = lostIncome.continualInsurances.map((one) => ({ ...one, includedInSum: false }));
    const cells = await cellsOf({
      ...karla,
      lossOfWageEarningCapacityCoverage: { ...lostIncome, continualInsurances },
    });
    expect([cells[1], cells[3]]).toEqual(['risk-insurance.no-coverage', '250.000']);
  });
});

describe('the income field', () => {
  // Reads storage on each call and gives an empty object when nothing is stored, so "nothing
  // stored" can be compared with {}.
  const stored = () => JSON.parse(localStorage.getItem(INCOME_ADVISORY_KEY) ?? '{}') as Record<string, unknown>;
  const open = async () => {
    start();
    store.dispatch(RiskInsuranceActions.riskInsuranceResponse({ riskInsurances: coverageAnswer('mirenta') }));
    const eIncome = incomeAnswer('mirenta').secondaryCustomer;
    // Jonas starts with the same yearly income as his e-income, 408,000, so there is nothing to
    // revert at first. Karla's 480,000 is there to show that her income stays untouched.
    advise({ ...karla, income: incomeOf(480_000) }, { ...jonas, income: incomeOf(408_000), eIncome });
    const page = await show(AdvisorInsuranceOverviewComponent);
    // Index 1 picks the second customer's field, and likewise his revert button below.
    const field = page.all('income-form input')[1] as HTMLInputElement;
    // The input event hands over the text, and Enter then confirms it. The test that keeps the
    // typed text leaves out Enter on purpose, to stay in the middle of typing.
    const type = async (value: string) => {
      field.value = value;
      field.dispatchEvent(new Event('input'));
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
      await page.fixture.whenStable();
    };
    const revert = page.all('income-form button')[1] as HTMLButtonElement;
    return { ...page, field, type, revert };
  };

  test("stores a typed income for that customer, and can return to the tax authority's income", async () => {
    const { fixture, field, type, revert } = await open();
    expect(revert.disabled).toBe(true);
    await type('600000');
    // Storage holds the monthly income: 600,000 / 12 = 50,000. The object has only one key, so
    // nothing was stored for Karla.
    expect(stored()).toEqual({ 'b7c1-jonas': expect.objectContaining({ income: 50_000, customerId: 'b7c1-jonas' }) });
    expect(
      store
        .selectSignal(selectCustomers)()
        .map(({ income }) => income?.yearlyIncome),
    ).toEqual([480_000, 600_000]);
    expect(revert.disabled).toBe(false);
    revert.click();
    await fixture.whenStable();
    expect(field.value).toBe('408.000');
    expect(revert.disabled).toBe(true);
    // Reverting does not remove the entry; it stores the e-income as a monthly figure, 408,000 /
    // 12 = 34,000.
    expect(stored()).toEqual({ 'b7c1-jonas': expect.objectContaining({ income: 34_000 }) });
  });

  test('keeps the typed text when a new income arrives from the store', async () => {
    const { fixture, field, type } = await open();
    field.value = '6000';
    field.dispatchEvent(new Event('input'));
    store.dispatch(IncomeActions.changeSecondaryCustomerIncome({ income: incomeOf(462_000) }));
    await fixture.whenStable();
    // The text is formatted but still the adviser's own: 6.000 and not 462.000 from the store.
    expect(field.value).toBe('6.000');
    await type('600000');
    expect(stored()).toEqual({ 'b7c1-jonas': expect.objectContaining({ income: 50_000 }) });

    // Once the typed income is confirmed, the field follows the store again, so the same action
    // now does change it.
    store.dispatch(IncomeActions.changeSecondaryCustomerIncome({ income: incomeOf(462_000) }));
    await fixture.whenStable();
    expect(field.value).toBe('462.000');
  });

  test('stores nothing if the field is empty', async () => {
    const { type } = await open();
    const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
    await type('');
    // Confirming an empty field leaves storage alone, yet the user action is still tracked.
    expect(stored()).toEqual({});
    expect(track).toHaveBeenCalledWith({
      type: 'prg_risk_insurance_update_income',
      location: 'advisor_insurance_overview_input',
    });
  });
});

describe('the graphs of the payout on death', () => {
  const open = async (...customers: RiskInsuranceCustomer[]) => {
    start();
    advise(...customers);
    const page = await show(AdvisorDeathGraphsComponent);
    // The expected lists below follow this order: income graph, missing income, debt graph, empty
    // state, debt list.
    const count = () =>
      ['yearly-income-graph', 'no-income', 'debt-coverage-graph', 'kit-empty-state', 'debt-accordion-list'].map(
        (name) => page.all(name).length,
      );
    return { ...page, count };
  };

  // An income of 0 replaces the income graph with the message and also adds one empty state.
  // Without a debt object, neither the debt graph nor the debt list appears.
  test.each([
    ['all', { income: incomeOf(1), debt: debtOf() }, [1, 0, 1, 0, 1]],
    ['no income', { income: incomeOf(0), debt: debtOf() }, [0, 1, 1, 1, 1]],
    ['no debt', { income: incomeOf(1) }, [1, 0, 0, 0, 0]],
  ])('for one customer with %s', async (_, own, expected) => {
    const { count } = await open({ ...karla, ...own });
    expect(count()).toEqual(expected);
  });

  test('for two customers show only debts that the partner may see', async () => {
    const income = incomeOf(1);
    const deathCoverage = { ...karla.deathCoverage, summedAmount: dkk(800), summedNetAmount: dkk(680) };
    // Only Karla's debt is marked as shareable, so the second tab shows one graph and one list for
    // her and an empty state for Jonas.
    const { count, click, element } = await open(
      { ...karla, income, deathCoverage, debt: debtOf({ shareableWithPartner: true }) },
      { ...jonas, income, debt: debtOf() },
    );
    expect(count()).toEqual([2, 0, 0, 0, 0]);
    await click('[role=tab]', 1);
    expect(count()).toEqual([0, 0, 1, 1, 1]);
    expect(element.textContent).toContain('risk-insurance.death.debt-coverage-graph.after-tax');
    // Expects the net amount 680 and not the gross 800, next to the debt of 1.000. The s flag lets
    // the pattern match across line breaks.
    expect(element.querySelector('debt-coverage-graph')!.textContent).toMatch(/1\.000.*680/s);
  });
});

describe("the pension partner's portal", () => {
  const submit = vi.fn();
  // A separate, empty document stands for the one in the opened window, so what the service writes
  // there can be inspected apart from the test page.
  const page = () => document.implementation.createHTMLDocument();
  // A portal of null plays the part of a blocked window, because that is what window.open returns
  // then. The result is the list of toasts, which is empty on success.
  const open = async (answer: unknown, portal: object | null) => {
    start();
    gateway.answers[`GET ${URL}/quillmar-raadgiver-portal-login`] = answer;
    vi.spyOn(TestBed.inject(WINDOW_TOKEN), 'open').mockReturnValue(portal as Window | null);
    await TestBed.inject(AdvisorPortalService).openNewWindow();
    return (TestBed.inject(Overlays) as FakeOverlays).toasts;
  };
  // The fields are named submit and action on purpose: in a form, such names hide the form's own
  // submit method and action property. The script and the onsubmit attribute are there to check
  // that they are left behind.
  const form = (target: string) =>
    new Response(
      `<script>stolen = true</script><form method="post" action="${target}" onsubmit="stolen = true">
        <input name="submit" value="a&amp;b"><input name="action" value="x"></form>`,
    );

  beforeEach(() => {
    submit.mockClear();
    // Spies on the prototype, since the form's own submit property is hidden by the field of that
    // name. It also keeps the test from really submitting.
    vi.spyOn(HTMLFormElement.prototype, 'submit').mockImplementation(submit);
  });

  test('gets the fields of the login form, but no other markup', async () => {
    const portal = { opener: window, document: page(), closed: false, close: vi.fn() };
    expect(await open(form('https://portal.example/login'), portal)).toEqual([]);
    // The portal starts with our window as its opener, and that link must be cut.
    expect(portal.opener).toBeNull();
    expect(submit).toHaveBeenCalledOnce();
    const sent = portal.document.querySelector('form')!;
    // Reads attributes instead of properties, because form.action would give the input named
    // action.
    expect([sent.getAttribute('action'), sent.getAttribute('method')]).toEqual([
      'https://portal.example/login',
      'post',
    ]);
    // The entity in the markup must arrive decoded: 'a&amp;b' is sent as 'a&b'.
    expect([...new FormData(sent)]).toEqual([
      ['submit', 'a&b'],
      ['action', 'x'],
    ]);
    expect(portal.document.querySelector('script, [onsubmit]')).toBeNull();
  });

  // Each answer is made inside a function, so a Response, whose body can be read only once, is
  // created for its own case. In each case the window closes, nothing is submitted and one toast
  // appears.
  test.each([
    ['http', () => form('http://portal.example/login')],
    ['a script', () => form('javascript:alert(1)')],
    ['an address of our own', () => form('/login')],
    ['nothing', () => new Response()],
    ['a failure', () => new Response(null, { status: 500 })],
  ])('closes its window if the form leads to %s', async (_, answer) => {
    const portal = { document: page(), close: vi.fn() };
    expect(await open(answer(), portal)).toHaveLength(1);
    expect(submit).not.toHaveBeenCalled();
    expect(portal.close).toHaveBeenCalledOnce();
  });

  test('shows a message if the browser blocks its window', async () => {
    expect(await open(form('https://portal.example'), null)).toHaveLength(1);
  });
});

describe('the feedback modal', () => {
  const open = async () => {
    start();
    const page = await show(AdvisorFeedbackModalComponent);
    // Relies on the title coming before the description in the template, and on the send button
    // being the first button.
    const [title, description] = page.all('input, textarea') as HTMLInputElement[];
    const type = async (field: HTMLInputElement, text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input', { bubbles: true }));
      await page.fixture.whenStable();
    };
    const [send] = page.all('button') as HTMLButtonElement[];
    const errors = () => page.all('kit-form-field.is-error').length;
    return { ...page, title, description, type, send, errors };
  };
  const toasts = () =>
    (TestBed.inject(Overlays) as FakeOverlays).toasts.map(({ message, durationInMs }) => [message, durationInMs]);

  // Danish letters, digits, %, quotes and a question mark pass. The signs $, &, < and the
  // backslash are refused, and so is é. A title of spaces alone counts as an error too.
  test.each([
    ['Gæld, Øre og 5 % "rente"?', 0],
    ['5 $', 1],
    ['a & b', 1],
    ['<b>', 1],
    ['a\\b', 1],
    ['café', 1],
    ['   ', 1],
  ])('with the title %s shows %i errors', async (text, expected) => {
    const { title, description, type, errors, send } = await open();
    // An untouched form shows no error but cannot be sent. A title that was typed and then cleared
    // does show one.
    expect([errors(), send.disabled]).toEqual([0, true]);
    await type(description, 'Text');
    await type(title, text);
    expect([errors(), send.disabled]).toEqual([expected, !!expected]);
    await type(title, '');
    expect([errors(), send.disabled]).toEqual([1, true]);
  });

  test('stays open if sending fails, and closes after success', async () => {
    const { title, description, type, click } = await open();
    const close = vi.spyOn(TestBed.inject(ModalRef), 'close');
    await type(title, '  Title ');
    title.dispatchEvent(new Event('change'));
    await type(description, 'Text');
    await click('button');
    // No answer is set up for this request yet, so the first attempt fails, and the modal must
    // stay open with its text.
    expect(toasts()).toEqual([['advisor.feedback.feedback-unsuccessful-toast', 5000]]);
    expect(close).not.toHaveBeenCalled();

    gateway.answers[`POST ${URL}/feedback`] = new Response();
    await click('button');
    const feedback = { title: 'Title', description: 'Text' };
    // The second attempt sends what was typed before, without the spaces around the title.
    expect(gateway.requests.at(-1)!.body).toEqual(feedback);
    expect(close).toHaveBeenCalledWith({ feedback });
    // The success toast follows only after the modal has closed, which is asynchronous, so the
    // test has to wait for it.
    await vi.waitFor(() => expect(toasts()[1]).toEqual(['advisor.feedback.feedback-successful-toast', 5000]));
  });
});
