/*
 * Tests the additional loan feature from the facade and the components down to the HTTP requests,
 * which a testing controller catches and the tests answer by hand. Before each test the module is
 * built anew, and the shared variables for the gateway, the facade, the recorded actions and the
 * address are set again. A typical test triggers something, picks up the request with its URL,
 * answers it, lets the pending work finish and then checks the streams or the page. The answer has
 * to come before the wait, because nothing replies on its own.
 */
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { type Action, provideStore } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { KitPage, ModalRef, Overlays } from '@tx-q7700/kit';
import { type FakeModalRef, type FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ENVIRONMENT } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { livingBaseProviders } from '../base/providers';
import { SettlementAccountsFacade } from '../base/stores/settlement-accounts';
import type { FilterConfiguration } from '../loan-options/contract';
import { FilterConfigurationFacade } from '../loan-options/filter-configuration.facade';
import { loanOptionsProviders } from '../loan-options/providers';
import { livingSiteProviders } from '../site/providers';
import { AdditionalLoanAgreementComponent } from './additional-loan-agreement.component';
import { AdditionalLoanListOptionsPageComponent } from './additional-loan-list-options-page.component';
import { AdditionalLoanOptionCardComponent } from './additional-loan-option-card.component';
import { AdditionalLoanFacade } from './additional-loan.facade';
import { AutofocusDirective } from './autofocus.directive';
import type { AdditionalLoanOption } from './contract';
import { HandleOnlyValidInputDirective } from './handle-only-valid-input.directive';
import { LoanAmountComponent } from './loan-amount.component';
import { ProductInformationComponent } from './product-information.component';
import { additionalLoanProviders } from './providers';
import texts from './texts/da.json';

/**
 * The gateway paths expected in these tests start with this one. They are compared as whole
 * strings, so a stray slash would make a request go unfound.
 */
const A = 'home-and-loans/boliglaan';
const LOANS = `${A}/additionalloanlistoptions`;
/**
 * The price is empty but present, so the card shows its row with a dash. Figures such as
 * debtorRate are absent and get no row. The variable interest rate is what makes the filter for
 * fixed rates drop this option.
 */
const option: AdditionalLoanOption = {
  instalmentFreedomType: 'NONE',
  productType: 'a',
  newLoan: {
    shortLoanName: 'F5',
    loanType: 'F5',
    monthlyPaymentBeforeTax: '4.900 kr.',
    monthlyPaymentAfterTax: '3.800 kr.',
    principal: '812.000 kr.',
    expectedAmount: '800.000 kr.',
    payoutDate: '14.08.2026',
    price: '',
    term: '30',
    interestRateVariable: true,
  },
};
const configuration: FilterConfiguration = {
  instalmentFreedom: {
    disableInstalmentFreedomOptions: false,
    instalmentFreeOptions: [{ type: 'NONE', text: '0', isCurrent: true }],
  },
};

let gateway: HttpTestingController;
let dispatched: Action[];
let facade: AdditionalLoanFacade;
/**
 * Created once for the whole run, so a test that moves to home '2' would affect the next one if
 * the value were not set back.
 */
const address = new BehaviorSubject(convertToParamMap({ propertyNo: '1' }));

beforeEach(() => {
  // Must come before the module is configured, because the route snapshot below copies
  // address.value at that moment.
  address.next(convertToParamMap({ propertyNo: '1' }));
  dispatched = [];
  // A reducer that keeps its state and only notes the actions. The store passes every action to
  // each reducer, so the list also shows those that were not dispatched by the test itself.
  const record = (state = null, action: Action) => {
    dispatched.push(action);
    return state;
  };
  // In the faked route the snapshot stays at home '1', while queryParamMap follows the address.
  // Tests that change the home on an open page depend on the latter.
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideModal(),
      provideGatewayTesting(),
      provideStore({ record }),
      ...livingBaseProviders,
      ...livingSiteProviders,
      ...loanOptionsProviders,
      ...additionalLoanProviders,
      { provide: ENVIRONMENT, useValue: { bank: { loanExamplesUrl: 'https://bank.example/loans' } } },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { url: [], pathFromRoot: [], queryParamMap: address.value }, queryParamMap: address },
      },
    ],
  });
  // The first inject builds the injector, after which the module can no longer be configured.
  gateway = TestBed.inject(HttpTestingController);
  facade = TestBed.inject(AdditionalLoanFacade);
});
// Also runs after a failed test. Fake timers left behind would make settled hang, since its
// setTimeout would never fire.
afterEach(() => vi.useRealTimers());

/**
 * Is a check as well as a lookup: expectOne throws unless exactly one open request matches, and it
 * takes that request off the open list. Calling it without using the result therefore still proves
 * that the request was sent.
 */
const request = (url: string): TestRequest => gateway.expectOne((request) => request.url === url);
const fail = (request: TestRequest, status = 500) => request.flush(null, { status, statusText: `${status}` });
/**
 * Opening the page requests the filter, which is answered here so that no test has to do it. The
 * request only exists once the page has become stable. Each further call opens a new page and
 * needs a new request for the filter.
 */
const openPage = async () => {
  const page = TestBed.createComponent(AdditionalLoanListOptionsPageComponent);
  await page.whenStable();
  request(`${A}/filterconfiguration/additionalloan`).flush(configuration);
  return page;
};
/**
 * The cast gives access to the list of opened modals, which the fake keeps.
 */
const overlays = () => TestBed.inject(Overlays) as FakeOverlays;
/**
 * A timeout runs after the promises that are already queued, so their follow-up work is done by
 * then. It needs the real timers.
 */
const settled = () => new Promise((done) => setTimeout(done));

describe('the calculation', () => {
  // The filter is never requested here, so both calculations start at once and the second replaces
  // the first. The two options share the period 'NONE', which is therefore offered once, although
  // both options remain in the list.
  test('is made for the last amount, and the filter offers only the instalment-free periods that occur', async () => {
    facade.loadAdditionalLoanListOptions(100_000, '1');
    const previous = request(LOANS);
    facade.loadAdditionalLoanListOptions(200_000, '1');
    expect(previous.cancelled).toBe(true);
    const latest = request(LOANS);
    // Without a filter the request falls back to a term of 30 and does not ask for all products.
    expect(latest.request.body).toMatchObject({ amount: 200_000, propertyNo: '1', term: 30, allProducts: false });
    latest.flush({ additionalLoanOptions: [option, { ...option, productType: 'b' }] });
    expect(dispatched.at(-1)).toMatchObject({ instalmentFreedomTypes: ['NONE'] });
    expect(await firstValueFrom(facade.options$)).toHaveLength(2);
  });

  test('is repeated for another filter, but not for the same one', async () => {
    facade.loadAdditionalLoanListOptions(100_000, '1');
    request(LOANS).flush({ additionalLoanOptions: [option] });
    facade.additionalLoanUpdateFilterConfig({ ...configuration, isUnchanged: true }, false);
    // Fails if a request is still open, and so proves that the unchanged filter sent none.
    gateway.verify();
    // The amount is not passed again, yet the new request still carries 100,000 from the first
    // call. Choosing a loan type switches allProducts to true, because the narrowing by type
    // happens after the answer.
    facade.additionalLoanUpdateFilterConfig({ ...configuration, term: 20, loanType: { type: 'FIXED_RATE' } }, false);
    const narrowed = request(LOANS);
    expect(narrowed.request.body).toMatchObject({ amount: 100_000, term: 20, allProducts: true });
    // One option has a variable rate and the other has no rate information at all. Neither counts
    // as a fixed rate, so the list ends up empty rather than undefined.
    narrowed.flush({ additionalLoanOptions: [option, { ...option, newLoan: {} }] });
    expect(await firstValueFrom(facade.options$)).toEqual([]);
  });

  test('waits for the filter, and runs without it if the filter fails', () => {
    TestBed.inject(FilterConfigurationFacade).loadAdditionalLoanFilterConfiguration();
    facade.loadAdditionalLoanListOptions(100_000, '1');
    // The filter request is still open at this point, so no calculation may have been sent.
    gateway.expectNone(LOANS);
    fail(request(`${A}/filterconfiguration/additionalloan`));
    // The failure ends the wait, and the calculation goes out without a filter.
    request(LOANS);
    // The next calculation loads the filter again.
    facade.loadAdditionalLoanListOptions(200_000, '1');
    request(`${A}/filterconfiguration/additionalloan`).flush(configuration);
    request(LOANS);
  });

  test('does not wait longer than ten seconds for the filter, but offers it when it comes', async () => {
    // Comes before the filter is requested, so that the time limit starts on the fake clock.
    vi.useFakeTimers();
    TestBed.inject(FilterConfigurationFacade).loadAdditionalLoanFilterConfiguration();
    const filter = request(`${A}/filterconfiguration/additionalloan`);
    facade.loadAdditionalLoanListOptions(100_000, '1');
    await vi.advanceTimersByTimeAsync(10_000);
    request(LOANS);
    // The controller refuses to answer a cancelled request, so this line also shows that the time
    // limit ended only the wait and not the loading of the filter.
    filter.flush(configuration);
    expect(await firstValueFrom(facade.filterConfig$)).toBeDefined();
  });

  test('keeps the amount in the field until the customer opens another home', async () => {
    const field = TestBed.createComponent(LoanAmountComponent);
    const input = (field.nativeElement as HTMLElement).querySelector('input')!;
    // Sets both inputs on the same field and returns its text. The three calls below build on each
    // other: 'Her' with 800,000 fills the field, 'Her' with 0 keeps the text, and 'Der' with 0
    // empties it.
    const show = async (address: string, calculatedAmount: number) => {
      field.componentRef.setInput('address', address);
      field.componentRef.setInput('calculatedAmount', calculatedAmount);
      await field.whenStable();
      return input.value;
    };
    expect([await show('Her', 800_000), await show('Her', 0), await show('Der', 0)]).toEqual([
      '800.000',
      '800.000',
      '',
    ]);
  });

  test('is cancelled when the customer leaves the page', async () => {
    facade.loadAdditionalLoanListOptions(100_000, '1');
    const running = request(LOANS);
    facade.cancelAdditionalLoanListOptions();
    // The request is aborted, not merely ignored, and the loading state ends with it.
    expect(running.cancelled).toBe(true);
    expect(await firstValueFrom(facade.isLoading$)).toBe(false);
  });
});

describe('the order', () => {
  // The second order names product 'b' and comes after clearState, while the first is still open.
  // A second request would make the lookup fail, and the body shows that the one sent is the
  // first.
  test('is sent only once, even if the customer leaves the page and comes back', async () => {
    facade.orderAdditionalLoan({ ...option, propertyNo: '1' });
    facade.clearState();
    facade.orderAdditionalLoan({ ...option, propertyNo: '1', productType: 'b' });
    const order = request(`${LOANS}/orderadditionalloan`);
    expect(order.request.body).toMatchObject({ productType: 'a' });
    order.flush({});
    await settled();
    expect(await firstValueFrom(facade.additionalLoanOrderSuccess$)).toBe(true);
  });

  // The same order is answered with three statuses. Status 503 leads to the notice about opening
  // hours and not to the general error that 500 gives.
  test.each([
    ['a receipt', 200, '[data-testid=loan-ordered]'],
    ['a failure', 500, '[data-testid=newLoanError]'],
    ['closed doors', 503, 'qzl-living-out-of-hours'],
  ])('shows %s', async (_, status, element) => {
    const page = await openPage();
    facade.orderAdditionalLoan({ ...option, propertyNo: '1' });
    request(`${LOANS}/orderadditionalloan`).flush({}, { status, statusText: `${status}` });
    await settled();
    await page.whenStable();
    expect((page.nativeElement as HTMLElement).querySelector(element)).not.toBeNull();
  });

  test('is not shown as failed if the bank did not answer, because it may have the order', async () => {
    const page = await openPage();
    facade.orderAdditionalLoan({ ...option, propertyNo: '1' });
    // An error event stands for a lost connection, where no status arrives. The page then says
    // that the outcome is unknown. The text is compared with its translation key, as no
    // translations are loaded in this test.
    request(`${LOANS}/orderadditionalloan`).error(new ProgressEvent('error'));
    await settled();
    await page.whenStable();
    expect((page.nativeElement as HTMLElement).textContent).toContain('loanListOptions_orderUnknown_title');
  });

  // The order is accepted before any page exists, so the receipt has to come from the store.
  test('shows its receipt once, even if the customer was away when the bank accepted the order', async () => {
    facade.orderAdditionalLoan({ ...option, propertyNo: '1' });
    request(`${LOANS}/orderadditionalloan`).flush({});
    await settled();
    const hasReceipt = async () => {
      const page = await openPage();
      const isShown = !!(page.nativeElement as HTMLElement).querySelector('[data-testid=loan-ordered]');
      // Leaves through the page's own event before the component is destroyed, as a customer
      // would. The receipt must have been shown and left once before it counts as seen.
      (page.debugElement.query(By.directive(KitPage)).componentInstance as KitPage).leave.emit();
      page.destroy();
      return isShown;
    };
    // The order of these two lines matters, as the first visit uses up the receipt.
    expect(await hasReceipt()).toBe(true);
    expect(await hasReceipt()).toBe(false);
  });

  test('for another home shows its receipt only on the page of that home', async () => {
    // The order is for home '2', while the address and thus the page belong to home '1'.
    facade.orderAdditionalLoan({ ...option, propertyNo: '2' });
    const page = await openPage();
    facade.loadAdditionalLoanListOptions(100_000, '1');
    fail(request(LOANS)); // After a failure the page shows an error instead of its form.
    await page.whenStable();
    (page.debugElement.query(By.directive(KitPage)).componentInstance as KitPage).leave.emit();
    // Clearing must not forget the running order, so it is still pending on the next line.
    facade.clearState();
    expect(await firstValueFrom(facade.loanOrderIsPending$)).toBe(true);
    request(`${LOANS}/orderadditionalloan`).flush({});
    await settled();
    await page.whenStable();
    expect((page.nativeElement as HTMLElement).querySelector('[data-testid=loan-ordered]')).toBeNull();
    // The accepted order stays linked to home '2', whose page can still show the receipt.
    expect(await firstValueFrom(facade.orderPropertyNo$)).toBe('2');
  });

  test.each([500, 503])('that failed with %s leaves the page of another home as it is', async (status) => {
    facade.orderAdditionalLoan({ ...option, propertyNo: '2' });
    // The order fails before a page is opened, so the error is already in the store when the page
    // for home '1' appears.
    fail(request(`${LOANS}/orderadditionalloan`), status);
    await settled();
    const page = await openPage();
    const element = page.nativeElement as HTMLElement;
    expect(element.querySelector('[data-testid=newLoanError], qzl-living-out-of-hours')).toBeNull();
    // Moves the open page to home '2' without creating a new one. The same stored failure now
    // belongs to the page and has to appear.
    address.next(convertToParamMap({ propertyNo: '2' }));
    await page.whenStable();
    expect(element.querySelector('[data-testid=newLoanError], qzl-living-out-of-hours')).not.toBeNull();
  });

  test('is sent only after the customer has confirmed the agreement, and the receipt names the loan', async () => {
    // The receipt is checked as a readable sentence, so the Danish texts are loaded instead of
    // leaving the bare keys.
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('da', texts);
    translate.use('da');
    const page = await openPage();
    // The only account is 'salary'. No step of the test chooses it, yet the order at the end must
    // carry it as settlementAccountId.
    request(`${A}/accounts`).flush([{ publicId: 'salary' }]);
    facade.loadAdditionalLoanListOptions(100_000, '1');
    // Differs from the first option in product, name and amount, so a mix-up of the two would show
    // in the request or the receipt.
    const other = {
      ...option,
      productType: 'b',
      newLoan: { ...option.newLoan, shortLoanName: 'F3', expectedAmount: '1 kr.' },
    };
    request(LOANS).flush({ additionalLoanOptions: [option, other] });
    await page.whenStable();
    const element = page.nativeElement as HTMLElement;
    // Presses the first element with the given id, which for order-loan is the card of the first
    // option.
    const press = (id: string) => element.querySelector<HTMLElement>(`[data-testid=${id}]`)!.click();
    press('order-loan');
    // The first check by the bank fails, and the customer must be able to return to the cards and
    // order again.
    fail(request(`${LOANS}/additionalloan`));
    await page.whenStable();
    press('try-again');
    await page.whenStable();
    // Pressed twice on purpose: the lookup below accepts only one request for the check.
    press('order-loan');
    press('order-loan');
    request(`${LOANS}/additionalloan`).flush({ orderId: 7 });
    await vi.waitFor(() => expect(overlays().modals).toHaveLength(1));
    // The agreement is open but not confirmed, so no order may have been sent.
    gateway.expectNone(`${LOANS}/orderadditionalloan`);
    // Closing with true stands for the customer's confirmation.
    await overlays().modals[0]!.ref.close(true);
    await page.whenStable();
    const order = request(`${LOANS}/orderadditionalloan`);
    expect(order.request.body).toMatchObject({ productType: 'a', orderId: 7, settlementAccountId: 'salary' });
    order.flush({});
    await settled();
    await page.whenStable();
    // The pattern wants the name, the expected amount and the payout date in this order. The
    // amount of 800.000 kr. belongs to the first option; the other one has 1 kr.
    expect(element.querySelector('[data-testid=loan-ordered]')!.textContent).toMatch(/F5.*800\.000 kr\..*14\.08\.2026/);
  });
});

describe('an option', () => {
  // Only the first row lacks an account that it needs. The third has no account either but is
  // ordered directly, because its loan type is paid out without one.
  test.each([
    ['F5', '', true, 0],
    ['F5', 'Budgetkonto', false, 1],
    ['Z9_PLUS', '', false, 1],
  ])(
    'of type %s with the account "%s" asks for an account before the order: %s',
    async (loanType, name, asks, orders) => {
      const card = TestBed.createComponent(AdditionalLoanOptionCardComponent);
      card.componentRef.setInput('option', { ...option, newLoan: { ...option.newLoan, loanType } });
      card.componentRef.setInput('selectedSettlementAccountName', name);
      card.componentRef.setInput('settlementAccountsIsEmptyOrHasError', true);
      // The accounts are loaded and answered before the press, so the card is no longer waiting
      // for them.
      TestBed.inject(SettlementAccountsFacade).loadSettlementAccounts();
      request(`${A}/accounts`).flush([]);
      const ordered = vi.fn();
      card.componentInstance.loanOptionClicked.subscribe(ordered);
      await card.whenStable();
      (card.nativeElement as HTMLElement).querySelector<HTMLElement>('[data-testid=order-loan]')!.click();
      // Compares both outcomes at once: either a drawer opens and nothing is emitted, or one order
      // is emitted and no drawer opens.
      expect([overlays().modals.length > 0, ordered.mock.calls.length]).toEqual([asks, orders]);
    },
  );

  test('shows the figures from the bank, and a dash for an empty one', async () => {
    const card = TestBed.createComponent(AdditionalLoanOptionCardComponent);
    card.componentRef.setInput('option', option);
    await card.whenStable();
    const figures = [...(card.nativeElement as HTMLElement).querySelectorAll('qzl-item')].map((row) => [
      row.getAttribute('data-testid'),
      row.querySelector('[aria-hidden]')?.textContent,
    ]);
    // Seven rows remain, since figures without a value get none. The empty price becomes a dash,
    // and the term is followed by the translation key for years, because its row sets labelYear.
    expect(figures).toEqual([
      ['paymentBeforeTax', '4.900 kr.'],
      ['paymentAfterTax', '3.800 kr.'],
      ['principal', '812.000 kr.'],
      ['expectedAmount', '800.000 kr.'],
      ['price', '-'],
      ['term', '30living_year'],
      ['payoutDate', '14.08.2026'],
    ]);
    // Keeps the test from opening a window and makes the arguments visible. The link must open in
    // a new tab without access to this page.
    const openWindow = vi.spyOn(window, 'open').mockReturnValue(null);
    (card.nativeElement as HTMLElement).querySelector('a')!.click();
    expect(openWindow).toHaveBeenCalledWith('https://bank.example/loans', '_blank', 'noopener');
  });

  // An undefined rate type is not treated as fixed, and an undefined period explains neither
  // instalments nor freedom from them. The margin is explained in each case.
  test.each([
    [{ interestRateVariable: true }, 'NONE', ['variableRate', 'instalments', 'margin']],
    [{ interestRateVariable: false }, 'TEN', ['fixedRate', 'instalmentFree', 'margin']],
    [{}, undefined, ['margin']],
  ])('with %o and instalment-free period %s is explained by %j', async (newLoan, freedom, topics) => {
    const drawer = TestBed.createComponent(ProductInformationComponent);
    drawer.componentRef.setInput('newLoan', newLoan);
    drawer.componentRef.setInput('instalmentFreedomType', freedom);
    await drawer.whenStable();
    const titles = [...(drawer.nativeElement as HTMLElement).querySelectorAll('h2')].map((each) => each.textContent);
    expect(titles).toEqual(topics.map((topic) => `newLoanListOptions_product_${topic}_title`));
  });

  // Without an option the account is still named but the principal is not. An element that is
  // absent gives undefined through the optional chaining, which toBe tells apart from an empty
  // text.
  test.each([
    ['F5', 'Budgetkonto'],
    ['Z9_PLUS', undefined],
    [undefined, 'Budgetkonto'],
  ])('of type %s is paid out to %s', async (loanType, account) => {
    const agreement = TestBed.createComponent(AdditionalLoanAgreementComponent);
    // An undefined loan type passes undefined as the whole option, not an option without a type.
    agreement.componentRef.setInput('option', loanType && { ...option, newLoan: { ...option.newLoan, loanType } });
    agreement.componentRef.setInput('selectedAccountDisplayName', 'Budgetkonto');
    await agreement.whenStable();
    const element = agreement.nativeElement as HTMLElement;
    expect(element.querySelector('[data-testid=selectedAccountDisplayName]')?.textContent).toBe(account);
    expect(element.querySelector('[data-testid=principalAmount]')?.textContent).toBe(loanType && '812.000 kr.');
    // Searches the whole document, so the button is found even if it is rendered outside the
    // component's element.
    document.querySelector<HTMLElement>('[data-testid=continue_button]')!.click();
    // Confirming closes the modal with true, the same value that the order test above uses.
    expect((TestBed.inject(ModalRef) as FakeModalRef).result).toBe(true);
  });
});

describe('the amount field', () => {
  // A small host that puts both directives on one input, without the rest of the page.
  @Component({
    imports: [AutofocusDirective, HandleOnlyValidInputDirective],
    template: `<input qzlAutofocus qzlHandleOnlyValidInput />`,
  })
  class Field {}
  const create = () => {
    const fixture = TestBed.createComponent(Field);
    // An element can only receive the focus while it is in the document.
    document.body.append(fixture.nativeElement as HTMLElement);
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).querySelector('input')!;
  };

  // A zero is refused as the first digit but accepted after a 5. Several digits at once are fine,
  // while '1.000' fails because of its separator. Input without data, as when text is deleted,
  // passes.
  test.each([
    ['', '0', false],
    ['5', '0', true],
    ['', '12', true],
    ['5', 'a', false],
    ['5', '-', false],
    ['5', '1.000', false],
    ['5', null, true],
  ])('containing "%s" accepts "%s": %s', (value, data, isTaken) => {
    const field = create();
    field.value = value;
    // Must be cancelable, as preventDefault would otherwise have no effect and each case would
    // look accepted.
    const event = new InputEvent('beforeinput', { data, inputType: 'insertText', cancelable: true });
    // dispatchEvent returns false when a listener has prevented the event, so the result tells
    // directly whether the input was taken.
    expect(field.dispatchEvent(event)).toBe(isTaken);
  });

  test('is focused after the page has opened, and again after a dialog', async () => {
    // Comes before the field is created, so that its delay runs on the fake clock.
    vi.useFakeTimers();
    const field = create();
    // Marks the limit exactly: after 599 ms the field has no focus yet, and one more millisecond
    // gives it.
    await vi.advanceTimersByTimeAsync(599);
    expect(document.activeElement).not.toBe(field);
    await vi.advanceTimersByTimeAsync(1);
    expect(document.activeElement).toBe(field);
    // Takes the focus away first; otherwise the last check would pass without the directive doing
    // anything.
    field.blur();
    document.body.setAttribute('data-dialog', '');
    await vi.advanceTimersByTimeAsync(600);
    expect(document.activeElement).toBe(field);
    // The body is shared by the tests in this file, so the attribute has to go again.
    document.body.removeAttribute('data-dialog');
  });
});
