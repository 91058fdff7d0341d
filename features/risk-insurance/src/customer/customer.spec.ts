/*
 * Runs the customer's pages against a fake gateway and checks what the customer sees, which
 * requests go out and what ends up in the store. A test first calls start(), which builds the
 * injector and fills the gateway with good answers, then replaces the answers it cares about, and
 * only afterwards renders a component with show() or calls a service. The real effects are
 * registered, so a dispatched action or a rendered page leads through the gateway to the store and
 * back to the DOM. The variables gateway and store are shared and get new values with each
 * start(). Texts are compared with translation keys, as the keys are not translated here.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API, PENSIONS_INFO_MODAL_API, TAX_CONSENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays } from '@tx-q7700/kit/testing';
import { EMPTY, of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  ClassTypeEnum,
  type Insurance,
  InsuranceType,
  RiskInsuranceActions,
  type RiskInsuranceCustomer,
  selectIncome,
  TaxationRule,
  VisibilityActions,
} from '../contract';
import { LocalStorageService } from '../data';
import { IncomeEffects } from '../data/income.effects';
import { RiskInsuranceEffects } from '../data/risk-insurance.effects';
import { provideRiskInsuranceTesting, type RiskInsuranceTestingOptions } from '../testing';
import { AcronymPipe } from './coverage/acronym.pipe';
import { AccordionListBodyComponent } from './coverage/accordion-list-body.component';
import { DeathAccordionsComponent } from './coverage';
import { TaxationBadgeLegendComponent } from './coverage/taxation-badge-legend.component';
import { CustomerViewComponent } from './customer-view.component';
import { advisor, coverageAnswer, debtAnswer } from './mock/answers';
import { EIncomeService } from './settings/e-income.service';
import { SettingsModalComponent } from './settings/settings-modal.component';
import { DeathTabComponent } from './tabs/death-tab.component';

/**
 * The gateway finds an answer by method and path together, so the method is part of this prefix.
 * Within this module the name hides the global URL class.
 */
const URL = 'GET prg/risk-insurance/v1';
const day = 86_400_000;
const daysAgo = (days: number) => new Date(Date.now() - days * day).toISOString();
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * Each call builds a new customer, so a test can change the one it got. The fields in own are
 * spread last and replace those of the full mock customer.
 */
const customer = (own: Partial<RiskInsuranceCustomer> = {}) => ({
  ...coverageAnswer('mirenta').primaryCustomer,
  ...own,
});
/**
 * The income is three days old, so it gives no reason for a badge of its own in the tests of the
 * reminders.
 */
const validIncome = { basisIncomeMonthlyAmount: 40_000, basisIncomeYearlyAmount: 480_000, createDate: daysAgo(3) };

const openPensionsInfoModal = vi.fn<(reason?: boolean) => Promise<boolean>>();
/**
 * The default implementation resolves, so opening a message succeeds unless a test queues a
 * rejection.
 */
const openCorrespondenceModal = vi.fn<(options?: object) => Promise<unknown>>(async () => undefined);
const showStartTaxConsent = vi.fn();
let gateway: FakeGateway;
let store: Store;

/**
 * Must run before show() or any TestBed.inject(), because TestBed can't be configured any more
 * once its injector exists. The modals and the tax consent belong to the host, so mocks stand in
 * for them.
 */
function start(options: RiskInsuranceTestingOptions = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideRiskInsuranceTesting(options),
      provideEffects(RiskInsuranceEffects, IncomeEffects),
      provideApi(PENSIONS_INFO_MODAL_API, { openPensionsInfoModal }),
      provideApi(CORRESPONDENCE_MODAL_API, { openCorrespondenceModal }),
      provideApi(TAX_CONSENT_API, { showStartTaxConsent }),
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  // Each answer here is a success. Tests overwrite single entries after start(), and the gateway
  // looks them up when the request is made, so an entry can also change between two requests.
  gateway.answers = {
    [`${URL}/risk-insurance`]: { primaryCustomer: customer() },
    [`${URL}/debt`]: debtAnswer('mirenta'),
    [`${URL}/advisor`]: advisor,
    [`${URL}/income`]: { primaryCustomer: validIncome },
  };
  store = TestBed.inject(Store);
}

/**
 * Sets the inputs before the first change detection, so that required inputs have a value when the
 * template first reads them, and then waits until the component is stable.
 */
async function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // Searches anew on each call, so it also finds elements that were rendered after an earlier
  // click.
  const find = (selector: string) => element.querySelector<HTMLElement>(selector);
  const click = async (selector: string) => {
    // The assertion makes a missing element fail the test right here. Waiting afterwards lets the
    // click's effects reach the DOM before the next expectation.
    find(selector)!.click();
    await fixture.whenStable();
  };
  return { fixture, element, find, click };
}

// This forgets the recorded calls but keeps the implementations. The default of
// openCorrespondenceModal therefore survives, and a test that needs a certain tax consent has to
// set it itself.
beforeEach(() => vi.clearAllMocks());

describe('insurances', () => {
  const insurance = (own: Partial<Insurance>): Insurance => ({
    provider: 'Quillmar',
    insuranceType: InsuranceType.RISK_INSURANCE,
    amount: dkk(1000),
    ...own,
  });

  // At most two words count: "Fagenes Pension Nord" gives FP. Two spaces in a row make no empty
  // word, a lone hyphen counts as a word, and an empty or undefined name gives an empty string.
  test.each([
    ['Quillmar', 'Q'],
    ['Fagenes Pension Nord', 'FP'],
    ['nord  liv', 'NL'],
    ['Nord - Liv', 'N-'],
    ['', ''],
    [undefined, ''],
  ])('%s has the initials %s', (name, initials) => expect(new AcronymPipe().transform(name)).toBe(initials));

  // The toggle decides for customers, while an adviser can open the details even when it is off.
  // The slash in the id a/1 must be encoded as %2F, or the router would read it as two path
  // segments.
  test.each([
    ['customer', false, undefined],
    ['customer', true, '/details/a%2F1'],
    ['advisor', false, '/details/a%2F1'],
  ] as const)('for a %s, with the toggle for details on: %s, a click opens %s', async (role, isOn, address) => {
    start({ role, toggles: { 'prg.show-insurance-details-quillmar': isOn } });
    const router = TestBed.inject(Router);
    // Navigation is replaced, so no routes are needed and the test can look at the commands alone.
    const navigate = vi.spyOn(router, 'navigate').mockResolvedValue(true);
    const { click } = await show(AccordionListBodyComponent, { insurances: [insurance({ details: { id: 'a/1' } })] });
    await click('kit-item');
    // Turning the commands into an address tests the encoding as well. Where no navigation is
    // expected, the list of calls must be empty.
    expect(navigate.mock.calls.map(([commands]) => router.serializeUrl(router.createUrlTree(commands)))).toEqual(
      address ? [address] : [],
    );
  });

  test('say if they are not included in the sum, and the legend explains only the tax of risk insurances', async () => {
    start();
    const insurances = [
      insurance({
        taxationRule: TaxationRule.TAXABLE,
        includedInSum: false,
        classType: ClassTypeEnum.MONTHLY_INSURANCE,
        amount: dkk(12_000),
      }),
      insurance({ taxationRule: TaxationRule.TAX_EXEMPT, includedInSum: true, amount: dkk(900_000) }),
      insurance({ taxationRule: TaxationRule.TAX_OBLIGATORY, insuranceType: InsuranceType.HEALTH_INSURANCE }),
    ];
    const { element } = await show(AccordionListBodyComponent, { insurances });
    const rows = [...element.querySelectorAll('kit-item')];
    // The first insurance has includedInSum set to false and gets the mark. The third leaves the
    // field out and must not be marked.
    expect(rows.map((row) => !!row.querySelector('.not-included-in-sum'))).toEqual([true, false, false]);
    const amounts = [...element.querySelectorAll('.kit-amount')].map((each) => each.textContent.trim());
    // The monthly insurance shows two amounts, 12.000 a year and 12.000 / 12 = 1.000 a month,
    // which comes first. The slice leaves out the amounts of the health insurance.
    expect(amounts.slice(0, 3)).toEqual(['1.000', '12.000', '900.000']);
    expect(rows.map((row) => row.querySelector('kit-badge')?.ariaLabel)).toEqual([
      'accordion-list.taxation.taxable',
      'accordion-list.taxation.tax-exempt',
      'accordion-list.taxation.tax-obligatory',
    ]);
    const legend = await show(TaxationBadgeLegendComponent, { insurances });
    // The last word of each entry is its translation key. The legend has its own order, with
    // tax-exempt first although the taxable insurance comes first in the input, and the rule of
    // the health insurance is absent.
    expect([...legend.element.querySelectorAll('li')].map((one) => one.textContent.trim().split(/\s+/).at(-1))).toEqual(
      ['accordion-list.taxation.tax-exempt', 'accordion-list.taxation.taxable'],
    );
  });

  test('an open group stays open when the data is loaded again, and can be closed alone', async () => {
    start({ toggles: { 'prg.show-cross-life': true } });
    const { element, fixture } = await show(DeathAccordionsComponent, { customer: customer() });
    // These two elements are kept and used again after the reload. The groups must therefore stay
    // the same DOM nodes, since a click on a replaced node would change nothing on the page.
    const [oneTime, continual] = element.querySelectorAll<HTMLElement>('accordion-list > kit-item');
    const sums = [oneTime, continual].map((group) => group.querySelector('.kit-amount')!.textContent.trim());
    expect(sums).toEqual(['1.250.000', '196.000']);
    // An open group contains one legend, so the number of legends tells how many groups are open.
    const legends = () => element.querySelectorAll('taxation-badge-legend').length;
    oneTime.click();
    continual.click();
    // The new customer has equal values but new objects and lists, as after a real reload. An open
    // state tied to the identity of that data would be lost here.
    fixture.componentRef.setInput('customer', customer());
    await fixture.whenStable();
    expect(legends()).toBe(2);
    continual.click();
    await fixture.whenStable();
    expect(legends()).toBe(1);
    expect(oneTime.ariaExpanded).toBe('true');
  });
});

describe("the customer's page", () => {
  // Counts the requests sent so far to one path, so expectations on it are running totals: the
  // first load of the page is included.
  const asked = (path: string) => gateway.requests.filter(({ request }) => request === `${URL}/${path}`).length;

  test('loads again each time the customer returns, and keeps the old data if that fails', async () => {
    start();
    const { fixture, element, find } = await show(CustomerViewComponent);
    // The page has loaded once with good data by now. From here on the coverage fails, while the
    // other three answers still succeed.
    gateway.answers[`${URL}/risk-insurance`] = new Response(null, { status: 500 });
    // Ionic sends these events when a page is left and entered again. The pair must cause one more
    // load of all four resources, hence two requests each.
    for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) element.dispatchEvent(new CustomEvent(name));
    await fixture.whenStable();
    expect(['risk-insurance', 'income', 'debt', 'advisor'].map(asked)).toEqual([2, 2, 2, 2]);
    // Hiding the app must not load anything and showing it again must load once, which takes the
    // coverage from 2 to 3 requests.
    for (const visible of [false, true]) {
      store.dispatch(VisibilityActions.visible({ visible }));
      await fixture.whenStable();
    }
    expect(asked('risk-insurance')).toBe(3);
    // Both later loads of the coverage have failed, yet the tab made from the first answer must
    // still be there.
    expect(find('illness-tab')).not.toBeNull();
  });

  // A report counts as old after more than 90 days: 91 gives the reminder, 90 does not. The dates
  // are made when the table is built, so the 90-day report is slightly older than that when the
  // test runs and must still pass as recent. Failed providers take the badge from an old report,
  // but the card still speaks of the old report. A missing income shows in the badge alone.
  test.each([
    [{ pensionInfoLastUpdated: null }, validIncome, 'no-report', 'old-report'],
    [{ pensionInfoLastUpdated: daysAgo(91) }, validIncome, 'old-report', 'old-report'],
    [{ pensionInfoLastUpdated: daysAgo(90) }, validIncome, undefined, undefined],
    [{ pensionInfoLastUpdated: daysAgo(91), failedProviders: ['x'] }, validIncome, 'old-report', 'failed-providers'],
    [{ pensionInfoLastUpdated: daysAgo(10) }, { incomeUnavailable: true }, undefined, 'e-income'],
  ])('with %o and the income %o shows the reminder %s and the badge %s', async (own, income, card, badge) => {
    start();
    gateway.answers[`${URL}/risk-insurance`] = { primaryCustomer: customer(own) };
    gateway.answers[`${URL}/income`] = { primaryCustomer: income };
    const { find } = await show(CustomerViewComponent);
    const title = find('pensions-info-reminder-card h2')?.textContent;
    // Without a card both sides are undefined: the optional chaining gives undefined for the
    // title, and the && passes on the undefined card.
    expect(title).toBe(card && `risk-insurance.pensions-info-reminder-card.${card}.title`);
    expect(!!find('kit-failed')).toBe(badge === 'failed-providers');
    // The reason for the badge is added to the button's label after a colon, so screen readers get
    // it too.
    expect(find('[slot=actions]')!.ariaLabel).toBe(
      'risk-insurance.settings.open' + (badge ? `: risk-insurance.settings.badge.${badge}` : ''),
    );
  });

  test('shows a retry button and the adviser if loading fails', async () => {
    start();
    gateway.answers[`${URL}/risk-insurance`] = new Response(null, { status: 500 });
    const { find, click } = await show(CustomerViewComponent);
    expect([find('error-display'), find('[slot=actions]'), find('kit-segments')].map(Boolean)).toEqual([
      true,
      false,
      false,
    ]);
    // The adviser has a request of its own, so a failed coverage must not hide the contact card.
    expect(find('contact-advisor')!.textContent).toContain(advisor.name);
    gateway.answers[`${URL}/risk-insurance`] = { primaryCustomer: customer() };
    await click('error-display button');
    expect(find('illness-tab')).not.toBeNull();
  });

  test('loads again after a new pension report, and reports to telemetry whether there was one', async () => {
    start();
    // The answer keeps saying that there is no report, even after the reload. The card therefore
    // remains, and its button can be clicked in both rounds.
    gateway.answers[`${URL}/risk-insurance`] = { primaryCustomer: customer({ pensionInfoLastUpdated: null }) };
    const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
    const { fixture, click } = await show(CustomerViewComponent);
    for (const updated of [false, true]) {
      // The modal resolves to whether a new report was fetched. The first round says no, the
      // second yes.
      openPensionsInfoModal.mockResolvedValueOnce(updated);
      await click('pensions-info-reminder-card button');
      // The event follows after the promise of the modal, which the click helper does not
      // necessarily wait for, so this polls until the call has arrived.
      await vi.waitFor(() =>
        expect(track).toHaveBeenLastCalledWith({
          type: 'prg_risk_insurance_no_report_open_update_pensioninfo',
          location: 'empty-pension-card',
          updated,
          customerAge: 41,
        }),
      );
      await fixture.whenStable();
      // Without a new report the count stays at the first load. With one it rises to 2.
      expect(asked('risk-insurance')).toBe(updated ? 2 : 1);
    }
    expect(openPensionsInfoModal).toHaveBeenCalledWith(false);
  });

  test('opens a message to the adviser', async () => {
    start();
    const { click } = await show(CustomerViewComponent);
    await click('contact-advisor button');
    await vi.waitFor(() => expect(openCorrespondenceModal).toHaveBeenCalledOnce());
    const text = 'risk-insurance.contact-advisor.send-message.';
    expect(openCorrespondenceModal).toHaveBeenCalledWith({
      title: `${text}title`,
      subject: `${text}subject`,
      message: `${text}message`,
    });

    // The rejection is queued for one call, so just the second click fails. It must end in a toast
    // and not in an unhandled rejection.
    openCorrespondenceModal.mockRejectedValueOnce(new Error('no adviser'));
    await click('contact-advisor button');
    await vi.waitFor(() => expect((TestBed.inject(Overlays) as FakeOverlays).toasts).toHaveLength(1));
  });
});

describe('the graphs of the payout on death', () => {
  // The tab is shown without the page around it, so the debt is requested by hand. The answer has
  // to be in place before the dispatch, because the effect sends the request at once.
  const showDebt = async (primaryCustomer: object) => {
    start();
    gateway.answers[`${URL}/debt`] = { primaryCustomer };
    store.dispatch(RiskInsuranceActions.debtRequest());
    return show(DeathTabComponent, { customer: customer() });
  };

  // Debts are negative amounts, so a sum of -1 is a debt of one krone and offers the graph,
  // whether it sits inside debt or directly on the customer. A sum of 0 leaves nothing to choose.
  // If the mortgages are unavailable as well, the 0 may be wrong, and the notice says so.
  test.each([
    [{ debt: { sum: dkk(-1) } }, true, undefined],
    [{ sum: dkk(-1) }, true, undefined],
    [{ debt: { sum: dkk(0) } }, false, undefined],
    [{ debt: { sum: dkk(0), mortgagesUnavailable: true } }, false, 'debt-accordion-list.incomplete'],
  ])('with the debt %o offer a graph of the debt: %s, and show the notice %s', async (answer, canChoose, notice) => {
    const { find } = await showDebt(answer);
    expect(!!find('kit-segments')).toBe(canChoose);
    expect(find('.kit-notice')?.textContent).toBe(notice);
    // The graph of the income does not depend on the debt, so it must be there in each of these
    // cases.
    expect(find('yearly-income')).not.toBeNull();
  });

  test('name the debts that could not be loaded', async () => {
    const { find, click } = await showDebt({ debt: { sum: dkk(-1), debts: [{}], mortgagesUnavailable: true } });
    // The graph of the debt is the last tab and is not shown at first, so it has to be chosen
    // before its texts can be checked.
    await click('kit-segments [role=tab]:last-child');
    expect(find('debt-accordion-list .subtitle')!.textContent).toBe('debt-accordion-list.incomplete');
    expect(find('debt-coverage kit-lacking')!.textContent).toBe('Uden tal for debt-accordion-list.mortgages');
  });

  test('can load the debt again after a failure', async () => {
    start();
    gateway.answers[`${URL}/debt`] = new Response(null, { status: 500 });
    store.dispatch(RiskInsuranceActions.debtRequest());
    const { find, click } = await show(DeathTabComponent, { customer: customer() });
    // The good answer replaces the failure before the click, so the retry must send a new request
    // to succeed.
    gateway.answers[`${URL}/debt`] = debtAnswer('mirenta');
    await click('kit-failed button');
    expect([!!find('kit-failed'), !!find('kit-segments')]).toEqual([false, true]);
  });

  test.each([
    [true, ['SECTION', 'HR', 'DEATH-ACCORDIONS']],
    [false, ['DEATH-ACCORDIONS', 'HR', 'SECTION']],
  ])('are before the insurances: %s', async (isOn, order) => {
    start({ toggles: { 'prg.graphs-at-the-top': isOn } });
    const { find } = await show(DeathTabComponent, { customer: customer() });
    // tagName is in capitals for HTML elements. The section holds the graphs, and the line between
    // the two parts stays in the middle either way.
    expect([...find('.kit-two')!.children].map(({ tagName }) => tagName)).toEqual(order);
  });
});

describe('updating the income in the settings', () => {
  const income = () => store.selectSignal(selectIncome)()?.monthlyIncome;
  const modals = () => (TestBed.inject(Overlays) as FakeOverlays).modals;

  // Puts the customer straight into the store, so the list of requests is still empty when a test
  // begins. The typed income of 300 is the starting value that the tests expect to be kept or
  // replaced.
  beforeEach(() => {
    start();
    store.dispatch(RiskInsuranceActions.riskInsuranceResponse({ riskInsurances: { primaryCustomer: customer() } }));
    TestBed.inject(LocalStorageService).setIncome(300);
  });
  // Several tests fake the clock. Without this reset a later test that waits in real time could
  // hang.
  afterEach(() => vi.useRealTimers());

  // Refusing completes the stream without a value, giving up emits false. The service has to end
  // in both cases, with the income still 300, no request and no modal.
  test.each([
    ['refuses', () => EMPTY],
    ['gives up', () => of(false)],
  ])('changes nothing if the customer %s', async (_, answer) => {
    showStartTaxConsent.mockImplementation(answer);
    await TestBed.inject(EIncomeService).updateIncome();
    expect([income(), gateway.requests, modals()]).toEqual([300, [], []]);
  });

  test("replaces the typed income with the tax authority's, also if that reaches the bank a little later", async () => {
    vi.useFakeTimers();
    showStartTaxConsent.mockReturnValue(of(true));
    const answer = gateway.answers[`${URL}/income`];
    // The consent is given, but the first answer still knows no income, as if the data had not
    // arrived yet.
    gateway.answers[`${URL}/income`] = { primaryCustomer: { incomeUnavailable: true } };
    const updated = TestBed.inject(EIncomeService).updateIncome();
    // The answer turns good at 1900 ms, and the next 100 ms bring the clock to 2000 ms. By then a
    // repeated request must have fetched it, so no modal may ask for the income.
    await vi.advanceTimersByTimeAsync(1900);
    gateway.answers[`${URL}/income`] = answer;
    await vi.advanceTimersByTimeAsync(100);
    expect(modals()).toEqual([]);
    await updated;
    expect(income()).toBe(40_000);
    // The limit for the age of the income is midnight in local time, so an income created earlier
    // on the same day is accepted too.
    expect(new Date(gateway.requests[0].query.incomeMustBeNewerThan).getHours()).toBe(0);
    // The typed income must be gone from the storage, so that it can't replace the fetched one
    // later.
    expect(TestBed.inject(LocalStorageService).getIncome()).toBeUndefined();
  });

  test.each([
    [{ primaryCustomer: { incomeUnavailable: true } }, 25_000, 25_000],
    [new Response(null, { status: 500 }), undefined, 300],
  ])(
    'asks the customer if the tax authority answers %o; after he types %s the income is %i',
    async (answer, typed, expected) => {
      vi.useFakeTimers();
      showStartTaxConsent.mockReturnValue(of(true));
      gateway.answers[`${URL}/income`] = answer;
      const updated = TestBed.inject(EIncomeService).updateIncome();
      // With fake timers vi.waitFor moves the clock forward itself between its checks, so the
      // waiting time of the retries passes here without a real delay.
      await vi.waitFor(() => expect(modals()).toHaveLength(1));
      // Closing with 25,000 stores that amount. Closing without an income leaves the 300 from the
      // setup.
      await modals()[0].ref.close({ income: typed });
      await updated;
      expect(income()).toBe(expected);
    },
  );

  test('asks nothing if the customer has gone to another page meanwhile', async () => {
    vi.useFakeTimers();
    showStartTaxConsent.mockReturnValue(of(true));
    gateway.answers[`${URL}/income`] = { primaryCustomer: { incomeUnavailable: true } };
    // The promise is not awaited, because the test has to act while the update is still running.
    void TestBed.inject(EIncomeService).updateIncome();
    await vi.advanceTimersByTimeAsync(1000);
    // The address changes halfway. When the clock reaches 2000 ms, the service must have noticed
    // it: there is no second request and no modal on the other page.
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/elsewhere');
    await vi.advanceTimersByTimeAsync(1000);
    expect(gateway.requests).toHaveLength(1);
    expect(modals()).toEqual([]);
  });

  test("asks the customer if the consent page can't be opened", async () => {
    // An error from the consent is treated unlike a refusal: the customer wanted to go on, so he
    // may type the income instead.
    showStartTaxConsent.mockReturnValue(throwError(() => new Error('not there')));
    const updated = TestBed.inject(EIncomeService).updateIncome();
    await vi.waitFor(() => expect(modals()).toHaveLength(1));
    await modals()[0].ref.close({ income: 25_000 });
    await updated;
    expect(income()).toBe(25_000);
  });

  test('the settings show an old or incomplete pension report', async () => {
    // A date and time without a zone is read as local time, so the settings show 01.03.2020
    // wherever the test runs.
    const pensionInfoLastUpdated = '2020-03-01T12:00';
    const riskInsurances = { primaryCustomer: customer({ pensionInfoLastUpdated, failedProviders: ['x'] }) };
    store.dispatch(RiskInsuranceActions.riskInsuranceResponse({ riskInsurances }));
    const { element } = await show(SettingsModalComponent);
    expect(element.textContent).toContain('01.03.2020');
    // The \s also accepts a non-breaking space between the number and the currency.
    expect(element.querySelector('h3')!.textContent.trim()).toMatch(/^300\skr\.$/);
    expect(element.querySelectorAll('section:last-child kit-badge')).toHaveLength(4);
  });
});
