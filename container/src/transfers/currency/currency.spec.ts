import { registerLocaleData } from '@angular/common';
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import da from '@angular/common/locales/da';
import { Component, LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { deviceStorage, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import { FakeModalRef, FakeOverlays, kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom, Subject, throwError } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { RoutingFallbackService } from '../../core';
import { provideGatewayTesting } from '../../core/testing';
import { CurrencyFormatDirective } from './currency-format.directive';
import { CurrencyListComponent } from './currency-list.component';
import { CurrencyOverviewComponent } from './currency-overview.component';
import { CurrencyEffects } from './currency.effects';
import * as currency from './currency.store';
import { EndpointRequestState } from './endpoint-request-state';
import texts from './texts/en.json';

registerLocaleData(da);

const BASE_KEY = 'currency.calculator.baseCurrency.countryCode';
const COUNTER_KEY = 'currency.calculator.counterCurrency.countryCode';
const krone = { countryCode: 'DK', countryName: 'Denmark', code: 'DKK', name: 'Krone', meanRate: 100 };
const dollar = { countryCode: 'US', countryName: 'USA', code: 'USD', name: 'Dollar', meanRate: 600 };
const euro = { countryCode: 'EU', countryName: 'Euro area', code: 'EUR', name: 'Euro', meanRate: 750 };
const answer = { currencies: [krone, dollar, euro], updated: '2026-03-09', disclaimer: 'Mean rates' };

let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;
let modal: FakeModalRef<currency.Currency>;
const trackError = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  modal = new FakeModalRef();
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideStore({ [currency.currencyKey]: combineReducers({ calculator: currency.calculatorReducer }) }),
      provideEffects(CurrencyEffects),
      { provide: LOCALE_ID, useValue: 'da' },
      { provide: ModalRef, useFactory: () => modal },
      { provide: RoutingFallbackService, useValue: { fallbackBase: '/tmq/menu' } },
      { provide: TelemetryService, useValue: { trackError, trackEvent: vi.fn() } },
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
});

const request = () => gateway.expectOne('cvx/micro/currency/currencies');
const load = (own: object = {}) => {
  store.dispatch(currency.loadCurrencies({ initialBaseAmount: 100 }));
  request().flush({ ...answer, ...own });
};
/** Both sides as a text, such as "100 EUR = 750 DKK". */
const sides = () =>
  [currency.getBase, currency.getCounter]
    .map((selector) => store.selectSignal(selector)())
    .map(({ amount, currency: { code } }) => `${amount} ${code}`)
    .join(' = ');
const error = () => store.selectSignal(currency.getError)();

async function open() {
  const fixture = TestBed.createComponent(CurrencyOverviewComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const answerWith = async (flush: (sent: TestRequest) => void) => {
    flush(request());
    await fixture.whenStable();
  };
  const amounts = () => [...page.querySelectorAll<HTMLInputElement>('input')].map(({ value }) => value);
  return { ...kitHarness(fixture), fixture, page, answerWith, amounts };
}

test('starts with 100 euros in kroner, and stores no currency that the customer has not chosen', () => {
  store.dispatch(currency.loadCurrencies({ initialBaseAmount: 100 }));
  const sent = request();
  expect(sent.request.headers.get('Accept')).toBe('application/vnd.corvelle-v1+json');
  sent.flush(answer);
  expect(sides()).toBe('100 EUR = 750 DKK');
  expect(deviceStorage.getItem(BASE_KEY)).toBeNull();
  expect(deviceStorage.getItem(COUNTER_KEY)).toBeNull();
});

test.each([
  ['chosen last', 'US', 'EU', '100 USD = 80 EUR'],
  ['empty', '', '', '100 EUR = 750 DKK'],
  ['no longer among those of the bank', 'XX', 'US', '100 EUR = 125 USD'],
])('starts with the currencies stored on the device: %s', (_, base, counter, expected) => {
  deviceStorage.setItem(BASE_KEY, base);
  deviceStorage.setItem(COUNTER_KEY, counter);
  load();
  expect(sides()).toBe(expected);
});

test('fails if a currency is missing, until the bank sends it again', () => {
  load({ currencies: [euro, dollar] });
  const missing = { detail: 'Base or counter currency is missing', messageId: '', status: 0 };
  expect(error()).toEqual(missing);
  expect(trackError).toHaveBeenCalledExactlyOnceWith(new Error(JSON.stringify(missing)));
  load();
  expect(error()).toBeNull();
  expect(sides()).toBe('100 EUR = 750 DKK');
});

test('uses only the answer to the latest request', () => {
  store.dispatch(currency.loadCurrencies({ initialBaseAmount: 100 }));
  const first = request();
  load();
  expect(first.cancelled).toBe(true);
});

test('a change of one amount calculates the other one', () => {
  load();
  store.dispatch(currency.baseAmountChanged({ payload: 10 }));
  expect(sides()).toBe('10 EUR = 75 DKK');
  store.dispatch(currency.counterAmountChanged({ payload: 1500 }));
  expect(sides()).toBe('200 EUR = 1500 DKK');
  store.dispatch(currency.baseAmountChanged({ payload: 0 }));
  expect(sides()).toBe('0 EUR = null DKK');
});

test('a new currency converts the amount on its own side, and is stored', () => {
  load();
  store.dispatch(currency.newBaseCurrencySelected({ payload: dollar }));
  expect(sides()).toBe('125 USD = 750 DKK');
  store.dispatch(currency.newCounterCurrencySelected({ payload: euro }));
  expect(sides()).toBe('125 USD = 100 EUR');
  expect([BASE_KEY, COUNTER_KEY].map((key) => deviceStorage.getItem(key))).toEqual(['US', 'EU']);
  store.dispatch(currency.swapBaseAndCounter());
  expect(sides()).toBe('100 EUR = 125 USD');
});

test('converts what the customer types and chooses', async () => {
  const { answerWith, amounts, get, type, fixture, page } = await open();
  await answerWith((sent) => sent.flush(answer));
  expect(amounts()).toEqual(['100', '750']);
  await type('base-amount', ',5');
  expect(amounts()).toEqual(['100,5', '753,75']);
  get('base-amount').dispatchEvent(new Event('blur'));
  expect(amounts()).toEqual(['100,50', '753,75']);

  page.querySelectorAll<HTMLElement>('kit-item')[1]!.click();
  const [{ config, ref }] = overlays.modals as [(typeof overlays.modals)[0]];
  expect(config.componentProps).toEqual({ currencies: answer.currencies, selectedCurrency: krone });
  await ref.close(dollar);
  await fixture.whenStable();
  expect(amounts()).toEqual(['100,50', '125,63']);
});

test("when shown again, uses today's rates and keeps the customer's input", async () => {
  const { answerWith, amounts, type, fixture, page } = await open();
  const comeBack = async () => {
    for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) page.dispatchEvent(new CustomEvent(name));
    await fixture.whenStable();
  };
  await answerWith((sent) => sent.flush(answer));
  store.dispatch(currency.swapBaseAndCounter());
  await fixture.whenStable();
  await type('base-amount', '0');
  await comeBack();
  expect(amounts()).toEqual(['7500', '1.000']);
  await answerWith((sent) => sent.flush({ ...answer, currencies: [krone, dollar, { ...euro, meanRate: 800 }] }));
  expect(amounts()).toEqual(['7500', '937,50']);
  await comeBack();
  await answerWith((sent) => sent.flush({}, { status: 500, statusText: 'Failed' }));
  expect(amounts()).toEqual(['7500', '937,50']);
});

test("new rates don't put separators into the field in which the customer is typing", async () => {
  const { answerWith, amounts, get, type, fixture, page } = await open();
  await answerWith((sent) => sent.flush(answer));
  const field = get('counter-amount') as HTMLInputElement;
  field.focus();
  field.value = '';
  await type('counter-amount', '1500');
  for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) page.dispatchEvent(new CustomEvent(name));
  await fixture.whenStable();
  await answerWith((sent) => sent.flush({ ...answer, currencies: [krone, dollar, { ...euro, meanRate: 800 }] }));
  expect(amounts()).toEqual(['200', '1600']);
  field.blur();
  expect(amounts()).toEqual(['200', '1.600']);
});

test('shows the rates, and offers a retry after a failure', async () => {
  const { answerWith, page, fixture } = await open();
  await answerWith((sent) => sent.flush({}, { status: 500, statusText: 'Failed' }));
  expect(page.querySelector('kit-segments')).toBeNull();
  page.querySelector<HTMLElement>('tmq-error-display button')!.click();
  await fixture.whenStable();
  expect(page.querySelector('tmq-error-display')).toBeNull();
  const rouble = { countryCode: 'RU', countryName: 'Russia', code: 'RUB', name: 'Rouble', meanRate: null };
  await answerWith((sent) => sent.flush({ ...answer, currencies: [...answer.currencies, rouble] }));
  page.querySelectorAll<HTMLElement>('[role=tab]')[1]!.click();
  await fixture.whenStable();
  const rates = page.querySelector('tmq-currency-exchange-rates-list')!.textContent;
  expect(rates).toContain('Updated 09.03.2026.');
  expect(rates).toMatch(/Euro area\s*EUR - Euro\s*750,00/);
  expect(rates).toMatch(/Russia\s*RUB - Rouble\s*–/);
  expect(rates).toContain('Mean rates');
});

test('the list of currencies can be searched by country, name and code, and returns one currency', async () => {
  const fixture = TestBed.createComponent(CurrencyListComponent);
  fixture.componentRef.setInput('currencies', answer.currencies);
  fixture.componentRef.setInput('selectedCurrency', euro);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const search = page.querySelector('input')!;
  const rows = () => [...page.querySelectorAll<HTMLElement>('kit-item')];
  const find = async (text: string) => {
    search.value = text;
    search.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    return rows().map((row) => row.querySelector('p')!.textContent.slice(0, 3));
  };
  expect(page.querySelector('[aria-current]')!.textContent).toContain('Euro area');
  expect(await find('KRO')).toEqual(['DKK']);
  expect(await find('us')).toEqual(['USD']);
  expect(await find('eur')).toEqual(['EUR']);
  expect(await find(' a')).toEqual(['EUR']);
  expect(await find('x')).toEqual([]);
  expect(await find('')).toHaveLength(3);
  rows()[0]!.click();
  rows()[1]!.click();
  expect(modal.result).toEqual(krone);
});

@Component({
  imports: [CurrencyFormatDirective, ReactiveFormsModule],
  template: '<input tmqCurrencyFormat [formControl]="amount" />',
})
class AmountField {
  readonly amount = new FormControl<number | null>(null);
}
function amountField() {
  const fixture = TestBed.createComponent(AmountField);
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  const send = (event: string) => field.dispatchEvent(new Event(event));
  const enter = (text: string) => {
    field.value = text;
    send('input');
    return field.value;
  };
  return { field, send, enter, amount: fixture.componentInstance.amount };
}

test.each<[string, string, number | null]>([
  ['1234.5', '1234,5', 1234.5],
  ['1234,56', '1234,56', 1234.56],
  ['0', '0', 0],
  ['0,5', '0,5', 0.5],
  ['5,', '5,', 5],
  [' 12 ', '12', 12],
  ['123456789', '123456789', 123456789],
  ...['1234,567', '05', ',5', '-5', '1 2', '1.234,56', '1234567890', 'x'].map((text): [string, string, null] => [
    text,
    '',
    null,
  ]),
])('an amount field shows "%s" after "%s" is typed', (text, shown, value) => {
  const { enter, amount } = amountField();
  expect(enter(text)).toBe(shown);
  expect(amount.value).toBe(value);
});

test('an amount has separators only while its field has no focus', () => {
  const { field, send, enter, amount } = amountField();
  send('focus');
  enter('1234,5');
  send('blur');
  expect(field.value).toBe('1.234,50');
  expect(amount.touched).toBe(true);
  send('focus');
  expect(field.value).toBe('1234,50');
  enter('1234,00');
  send('blur');
  expect(field.value).toBe('1.234');
  enter('0');
  send('blur');
  expect(field.value).toBe('');
  amount.setValue(0.004);
  expect(field.value).toBe('0');
  amount.setValue(1.005);
  expect(field.value).toBe('1,01');
});

test('digits of a long calculated amount can be deleted, but not added', () => {
  const { field, send, enter, amount } = amountField();
  amount.setValue(1234567890123);
  expect(field.size).toBe('1.234.567.890.123'.length);
  send('focus');
  expect(enter('123456789012')).toBe('123456789012');
  expect(enter('1234567890123')).toBe('123456789012');
  expect(amount.value).toBe(123456789012);
});

test('a request state uses the first answer, and returns a failure as a result', async () => {
  const answers = new Subject<number>();
  const succeeding = new EndpointRequestState((_: string) => answers);
  const states: unknown[] = [];
  succeeding.state$.subscribe((state) => states.push(state));
  const result = succeeding.invoke('any');
  answers.next(1);
  answers.next(2);
  expect(await result).toEqual({ response: 1, error: null });
  expect(states).toEqual([
    { response: null, isLoading: false, error: null },
    { response: null, isLoading: true, error: null },
    { response: 1, isLoading: false, error: null },
  ]);

  const failing = new EndpointRequestState(() => throwError(() => 'failed'));
  expect(await failing.invoke(undefined)).toEqual({ response: null, error: 'failed' });
  expect(await firstValueFrom(failing.isLoading$)).toBe(false);
});
