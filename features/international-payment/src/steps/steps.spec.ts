/*
 * Runs the data steps in the real stepper and checks the texts, the buttons and the states that
 * come out. Each test sets the bank's responses in `answers`, opens the flow with `openFlow`, and
 * acts through the harness of the modal. A modal that a step opens must be rendered with `show`
 * before a test can use it. An extra last step copies the collected states into `result`, so that
 * is filled only when a test goes through the whole flow. The tables at the end check the foreign
 * bank's address and the country search on their own.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { BANK_INFO_API, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { type Observable, of, Subject, throwError } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  AMOUNT,
  BANK_CONFIG,
  BROWSER_API_TOKEN,
  COST_DISTRIBUTION,
  CREDITOR_ADDRESS,
  CREDITOR_IBAN,
  CREDITOR_NAME,
  CURRENCY_CODE,
  DEBTOR_ACCOUNT,
  type ForeignBank,
  foreignBankOperationDecl,
  MESSAGE,
  OPERATION_SERVICE,
  type OperationDecl,
  PAYMENT_DATE,
  PAYMENT_PURPOSE,
  type PaymentSetup,
  paymentSetupOperationDecl,
  transferDateOperationDecl,
  transferFeesOperationDecl,
  transferTypesOperationDecl,
} from '../contract';
import { createPaymentFlow } from '../entry/root-flow';
import { createStepper, defineConditionalStep, StateContainer, type StateKey, StepperModalService } from '../flow';
import { matches } from './chrome';
import { ForeignBankComponent } from './creditor-account/foreign-bank.component';
import { dataSteps } from './index';
import en from './texts/en.json';

const germany = { code: 'DE', name: 'TYSKLAND', currencyCode: 'EUR' };
const sweden = { code: 'SE', name: 'SVERIGE', currencyCode: 'SEK' };
const usa = { code: 'US', name: 'USA', currencyCode: 'USD' };
/**
 * The tests divide these rates by each other: 100.5 euro is 100.5 × 750 / 65 = 1159.62 Swedish
 * kroner, or 100.5 × 750 / 100 = 753.75 Danish ones.
 */
const euro = { code: 'EUR', name: 'euro', symbol: 'eu', rate: 750 };
const krone = { code: 'DKK', name: 'dansk krone', symbol: 'dk', rate: 100 };
const krona = { code: 'SEK', name: 'svensk krone', symbol: 'se', rate: 65 };
const icelandic = { code: 'ISK', name: 'islandsk krone', symbol: 'is', rate: 5 };
/**
 * `publicId` is also the end of the account number, so '2' gives 0000002, the text by which a test
 * finds the row.
 */
const account = (publicId: string, disposalAmount: number) => ({
  name: 'Lønkonto',
  accountNumber: { regNo: '0400', accountNo: `000000${publicId}`, publicId },
  balance: { availableBalance: 1000, disposalAmount },
  currency: 'DKK',
});
/**
 * The second account differs in currency and disposal amount, so a test can see which one is used.
 * 7 March 2026 is a Saturday and is listed on purpose, to show that weekends stay disabled.
 */
const setup: PaymentSetup = {
  countries: [germany, sweden, usa],
  frequentCountries: [sweden],
  currencies: [euro, krone, krona, icelandic],
  frequentCurrencies: [euro],
  debtorAccounts: [account('1', 1000), { ...account('2', 800), currency: 'SEK' }],
  bankDays: ['2026-03-02', '2026-03-03', '2026-03-04', '2026-03-07'],
};
const bank: ForeignBank = {
  name: 'BANK AN DER SPREE',
  bic: 'SPREDEFF',
  address: { street1: 'UFERWEG 1', zip: '10115', city: 'BERLIN', countryCode: 'de' },
};
/**
 * A German IBAN without its country code, which the step shows as a prefix next to the field.
 */
const TYPED = '89370400440532013000';

/**
 * Is read at the moment of each call, so a test can replace a response while the flow is open.
 */
let answers: Map<object, (payload: never) => Observable<unknown>>;
/**
 * Stays undefined until `collectStep` has run.
 */
let result: Record<string, unknown> | undefined;
let open: ReturnType<typeof vi.fn>;
let track: ReturnType<typeof vi.spyOn>;

/**
 * Ties the payload and the response to the types of the operation, which the map itself doesn't
 * do.
 */
const answer = <Payload, Response>(
  operation: OperationDecl<Payload, Response>,
  respond: (payload: Payload) => Observable<Response>,
) => answers.set(operation, respond);

beforeEach(() => {
  // Only `Date` is faked, so the `setTimeout` calls in the helpers still run. 23:30 UTC on 28
  // February is 00:30 on 1 March in Denmark, so a step that used the UTC day would start on the
  // wrong date.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-02-28T23:30Z') });
  result = undefined;
  answers = new Map();
  answer(paymentSetupOperationDecl, () => of(setup));
  answer(transferTypesOperationDecl, ({ countryCode }) =>
    of({ transferTypes: countryCode === 'US' ? [] : [{ id: 'sepa', schemaId: 'IBAN' }] }),
  );
  answer(transferFeesOperationDecl, () =>
    of({
      fees: [
        { costDistribution: 'CREDITOR', fee: { value: '5', currencyCode: 'DKK' } },
        { costDistribution: 'SHARED', fee: { value: '20', currencyCode: 'DKK' } },
        { costDistribution: 'DEBTOR', fee: { value: '150', currencyCode: 'DKK' } },
      ],
    }),
  );
  // 1 March 2026 is a Sunday, so the bank pays on Monday.
  answer(transferDateOperationDecl, ({ paymentDate }) =>
    of({ paymentDate: paymentDate === '2026-03-01' ? '2026-03-02' : paymentDate }),
  );
  answer(foreignBankOperationDecl, () => of({ validInput: true, foreignBank: bank }));
});
afterEach(() => vi.useRealTimers());

const collected = [
  DEBTOR_ACCOUNT,
  AMOUNT,
  CURRENCY_CODE,
  PAYMENT_DATE,
  CREDITOR_IBAN,
  CREDITOR_NAME,
  CREDITOR_ADDRESS,
  PAYMENT_PURPOSE,
  COST_DISTRIBUTION,
  MESSAGE,
] as readonly StateKey[];
/**
 * Requires the states of the steps before it, so it also shows which of them are null because
 * their step was skipped.
 */
const collectStep = defineConditionalStep({
  id: 'collect',
  requiredStates: collected,
  initiate: (context) => {
    // The description of each key becomes the property name, such as `AMOUNT`.
    result = Object.fromEntries(collected.map((key) => [key.description, context.getState(key)]));
  },
});

/** Opens the data steps, followed by a step that stores their states in `result`. */
async function openFlow({ hasFlowFeatures = true } = {}) {
  open = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ toggles: { 'ipf-flow-features': hasFlowFeatures } }),
      provideKitTesting(),
      provideModal(),
      provideApi(BANK_INFO_API, { getBankName: () => 'Mirenta' }),
      { provide: BANK_CONFIG, useValue: { oldNetbankInternationalPaymentUrl: 'https://old.example' } },
      { provide: BROWSER_API_TOKEN, useValue: { open, close: () => undefined } },
      {
        provide: OPERATION_SERVICE,
        useValue: { invoke: (operation: object, payload: never) => answers.get(operation)!(payload) },
      },
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', en);
  translate.use('en');
  track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');

  const steps = [...dataSteps, collectStep];
  // Keeps the rest of the real payment flow's aggregate step, but replaces its steps and removes
  // its links, so the flow ends with `collectStep`.
  const aggregateStep = { ...createPaymentFlow.aggregateStep, steps, links: [] };
  const outcomes: string[] = [];
  TestBed.inject(StepperModalService)
    .showModal({
      stepperFactory: createStepper(new StateContainer({ name: 'modal' }), { aggregateStep }),
      title: 'Payment',
    })
    .subscribe((stepper) => stepper.observeOutcome().subscribe((outcome) => outcomes.push(outcome)));
  // Must come after `showModal`, because `show` takes the last modal from the list.
  const flow = await show();
  return {
    ...flow,
    outcomes,
    next: () => flow.click('button-next'),
    back: () => flow.click('stepper-back'),
    pick: (id: string, text: string) => pick(flow.root, id, text),
  };
}

/** Renders the modal that was opened last. */
async function show() {
  const { component, componentProps } = TestBed.inject(FakeOverlays).modals.at(-1)!.config;
  const fixture = TestBed.createComponent(component);
  // The inputs are set before the first rendering, because reading a required input without a
  // value throws.
  for (const [name, value] of Object.entries(componentProps as object)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  const settle = () => fixture.whenStable();
  // `\s` also matches the no-break space, so the expected texts can be written with normal blanks.
  const text = () => root.textContent.replace(/\s+/g, ' ');
  return {
    ...kitHarness(fixture),
    root,
    settle,
    all: text,
    // Tries again until the text appears, for content that arrives after a delay.
    shows: (part: string) => vi.waitFor(() => expect(text()).toContain(part)),
    has: (id: string) => root.querySelector(`[data-testid="${id}"]`) !== null,
    value: (id: string) => root.querySelector<HTMLInputElement>(`[data-testid="${id}"]`)!.value,
  };
}

/** Clicks the first of these rows that contains the text. */
async function pick(root: HTMLElement, id: string, text: string) {
  const rows = [...root.querySelectorAll<HTMLElement>(`[data-testid="${id}"]`)];
  // Throws if no row contains the text, so a missing row fails the test here.
  rows.find(({ textContent }) => textContent.includes(text))!.click();
  // Waits for one timer, so that promises started by the click can finish first.
  await new Promise((resolve) => setTimeout(resolve));
}

async function paste(field: HTMLElement, text: string) {
  // `getData` returns the text for whatever format the field asks for. The event is cancelable, so
  // the field can prevent the normal paste.
  const event = Object.assign(new Event('paste', { cancelable: true }), { clipboardData: { getData: () => text } });
  field.dispatchEvent(event);
  await new Promise((resolve) => setTimeout(resolve, 5));
}

type Flow = Awaited<ReturnType<typeof openFlow>>;

/**
 * Picking the country already leaves the first step. The three clicks on next then leave the
 * account, the amount and the date.
 */
async function goToIban(flow: Flow, country = 'Tyskland') {
  await flow.pick('creditor-country-item', country);
  await flow.next();
  await flow.type('amount-input', '100,5');
  await flow.next();
  await flow.next();
}

test('asks for everything that a payment needs, and keeps it when the customer goes back and forward', async () => {
  const flow = await openFlow();
  await flow.type('search-input', 'TYS');
  expect(flow.all()).not.toContain('Sverige');
  await flow.pick('creditor-country-item', 'Tyskland');

  await flow.click('debtor-account-card');
  const accounts = await show();
  // The first row has a disposal line too, although its two amounts are equal. Only the card in
  // the step hides it in that case.
  expect(accounts.all()).toMatch(/1\.000,00 SEK.*800,00 SEK/);
  await pick(accounts.root, 'debtor-account-list-item', '0000002');
  await flow.settle();
  expect(flow.text('debtor-account-card')).toMatch(/1\.000,00.*800,00/s);
  await flow.next();

  // The amount is in the currency of the country. Below it is the approximate amount in the currency of the account.
  await flow.type('amount-input', '100,5');
  flow.get('amount-input').dispatchEvent(new Event('blur'));
  await flow.shows('1.159,62 SEK');
  expect(flow.text('amount-currency')).toBe('EUR');
  await flow.next();

  // Today is a Sunday here, and the bank has moved the payment to Monday.
  await flow.shows('2. marts 2026');
  await flow.next();

  // The pasted text has an invisible direction mark, a lower-case country code and blanks. The
  // field must keep only the part after the country code.
  await paste(flow.get('iban-input'), '\u202ade89 3704 0044 0532 0130 00');
  await flow.shows('Bank An Der Spree');
  expect(flow.value('iban-input')).toBe(TYPED);
  expect(flow.has('iban-info-button')).toBe(false);
  await flow.next();

  await flow.type('creditor-name-input', ' Jonas Weber ');
  await flow.next();

  await flow.type('creditor-address-input', 'Uferweg 2');
  expect(flow.has('selected-country-name')).toBe(false);
  // Doesn't leave the step, because no country is chosen yet. The country button is still there
  // for the next click.
  await flow.next();
  await flow.click('country-selector-button');
  await pick((await show()).root, 'creditor-country-item', 'Sverige');
  await flow.settle();
  expect([flow.text('selected-country-name'), flow.text('selected-country-code')]).toEqual(['Sverige', 'SE']);
  await flow.next();

  await flow.type('payment-purpose-input', 'Rent');
  await flow.next();
  for (const choice of [
    'pays theirs. You pay 20,00',
    'and the recipient’s. You pay 150,00',
    'and their own. You pay 5,00',
  ])
    expect(flow.all()).toMatch(new RegExp(`${choice}\\sDKK`));
  await flow.change('cost-distribution', 'DEBTOR');
  await flow.next();
  await flow.type('message-input', 'May');

  // Seven steps back lead from the message to the amount. The message hasn't been submitted at
  // this point, but its text must survive as well.
  for (let step = 0; step < 7; step++) await flow.back();
  expect(flow.value('amount-input')).toBe('100,50');
  // One entry for each step from the amount on. The two empty ones stand for the amount and the
  // date, whose fields aren't compared in this loop.
  for (const id of ['', '', 'iban-input', 'creditor-name-input']) {
    if (id) expect(flow.value(id)).toBe(id === 'iban-input' ? TYPED : ' Jonas Weber ');
    if (id === 'iban-input') {
      // The bank's name must come back without a new input from the customer.
      await flow.shows('Bank An Der Spree');
      expect(flow.has('foreign-bank-spinner')).toBe(false);
    }
    await flow.next();
  }
  // Passes the address, the purpose, the costs and the message without typing anything again, so
  // the result below proves that the history was used.
  for (let step = 0; step < 4; step++) await flow.next();

  expect(result).toEqual({
    DEBTOR_ACCOUNT: setup.debtorAccounts[1],
    AMOUNT: 100.5,
    CURRENCY_CODE: 'EUR',
    PAYMENT_DATE: '2026-03-02',
    CREDITOR_IBAN: `DE${TYPED}`,
    CREDITOR_NAME: 'Jonas Weber',
    CREDITOR_ADDRESS: { address: 'Uferweg 2', countryCode: 'SE' },
    PAYMENT_PURPOSE: 'Rent',
    COST_DISTRIBUTION: 'DEBTOR',
    MESSAGE: 'May',
  });
});

test('a new country changes the currency and the IBAN, but not the amount', async () => {
  const flow = await openFlow({ hasFlowFeatures: false });
  await goToIban(flow);
  await paste(flow.get('iban-input'), TYPED);
  // Goes back from the IBAN over the date, the amount and the account to the country.
  for (let step = 0; step < 4; step++) await flow.back();

  await flow.pick('creditor-country-item', 'Sverige');
  await flow.next();
  // The amount stays, while the currency follows the new country.
  expect([flow.value('amount-input'), flow.text('amount-currency')]).toEqual(['100,50', 'SEK']);
  const chooseCurrency = async (name: string) => {
    await flow.click('currency-card');
    await pick((await show()).root, 'currency-list-item', name);
    await flow.settle();
  };
  await chooseCurrency('Euro');
  expect(flow.text('amount-currency')).toBe('EUR');
  // The first account is in Danish kroner, so 100.50 euro is shown as 753.75.
  expect(flow.all()).toContain('753,75');
  await chooseCurrency('Islandsk');
  // With 100,50 in Icelandic kroner the customer can't continue, and the old converted amount must
  // not stay on the screen. Going back to euro makes the amount valid again.
  expect([flow.get('button-next').ariaDisabled, flow.all().includes('753,75')]).toEqual(['true', false]);
  await chooseCurrency('Euro');
  await flow.next();
  await flow.next();
  // The IBAN belonged to the old country, so the field must be empty.
  expect([flow.text('country-code-prefix'), flow.value('iban-input')]).toEqual(['SE', '']);

  await paste(flow.get('iban-input'), '4550000000058398257466');
  await vi.waitFor(() => expect(flow.get('button-next').ariaDisabled).toBeNull());
  await flow.next();
  await flow.type('creditor-name-input', 'Maja O’Lind');
  // Three clicks are enough for the name, the costs and the message, because the two steps that
  // need the flow features are skipped.
  for (let step = 0; step < 3; step++) await flow.next();
  // This flow asks for no address and no purpose, and the message is optional.
  expect(result).toMatchObject({
    CREDITOR_NAME: "Maja O'Lind",
    CREDITOR_ADDRESS: null,
    PAYMENT_PURPOSE: null,
    COST_DISTRIBUTION: 'SHARED',
    MESSAGE: '',
  });
});

test("leads to the old web bank if the customer can't pay to the country here", async () => {
  const flow = await openFlow();
  // The list of transfer types for this country is empty, so the fallback step appears instead of
  // the accounts.
  await flow.pick('creditor-country-item', 'Usa');
  expect(flow.text('fallback-empty-state')).toContain('USA');
  // The customer must be able to leave the fallback and choose a country again.
  await flow.back();
  await flow.pick('creditor-country-item', 'Usa');
  await flow.click('fallback-navigation-button');
  expect(open).toHaveBeenCalledWith('https://old.example');
  expect(track.mock.calls.flat()).toContainEqual({
    type: 'ipf_fallback_open_old_netbank_event',
    selectedCreditorCountry: 'USA',
  });
  expect(flow.outcomes).toEqual(['CANCELLED']);
});

test('a search without a result repeats the text that was searched for', async () => {
  const flow = await openFlow();
  await flow.type('search-input', 'Atlan');
  expect(flow.all()).toContain('“atlan”');
  expect(flow.all()).not.toContain('All countries');
});

test('uses only a day that the bank has confirmed', async () => {
  const flow = await openFlow();
  await flow.pick('creditor-country-item', 'Tyskland');
  await flow.next();
  await flow.type('amount-input', '5');
  const checkDate = answers.get(transferDateOperationDecl)!;
  // Must be set before the date step opens, because that step asks the bank in its constructor.
  answer(transferDateOperationDecl, () => throwError(() => new Error('No answer')));
  await flow.next();
  answers.set(transferDateOperationDecl, checkDate);
  await flow.click('try-again');
  const { toasts } = TestBed.inject(FakeOverlays);
  // Neither the failed first check nor the moved first day may cause a toast, as no day was
  // selected at either time.
  expect(toasts).toEqual([]);

  const choose = async (day: string) => {
    await flow.click('date-card');
    const modal = await show();
    await modal.change('payment-date-calendar', day);
    await flow.settle();
  };
  // Two open checks let the test decide which answer arrives first.
  const checks = [new Subject<{ paymentDate: string }>(), new Subject<{ paymentDate: string }>()];
  let asked = 0;
  answer(transferDateOperationDecl, () => checks[asked++]!);
  await choose('2026-03-03');
  await choose('2026-03-04');
  expect(flow.get('button-next').ariaDisabled).toBe('true');
  // The second choice has dropped this check, so its answer must change nothing. The click on next
  // then has no effect either.
  checks[0]!.next({ paymentDate: '2026-03-03' });
  await flow.next();
  expect(flow.text('selected-date')).toBe('2. marts 2026');
  checks[1]!.next({ paymentDate: '2026-03-05' });
  await flow.settle();
  // The bank moved the wish for 4 March to 5 March. A day was selected before, so the customer is
  // told with one toast.
  expect([flow.text('selected-date'), toasts.length]).toEqual(['5. marts 2026', 1]);

  answer(transferDateOperationDecl, () => throwError(() => new Error('No answer')));
  await choose('2026-03-03');
  // A failed check keeps the last confirmed day and adds a second toast.
  expect([flow.text('selected-date'), toasts.length]).toEqual(['5. marts 2026', 2]);

  // Disabled: weekends, days on which banks are closed, and days that are too far away.
  await flow.click('date-card');
  const modal = await show();
  const isDisabled = (day: string) => modal.root.querySelector<HTMLButtonElement>(`[data-day="${day}"]`)!.disabled;
  // 3 March is in the list, 6 March is not, and 7 March is in the list but is a Saturday.
  expect(['2026-03-03', '2026-03-06', '2026-03-07'].map(isDisabled)).toEqual([false, true, true]);
  // Six months from March is September, and the whole of that month can be chosen.
  expect(TestBed.inject(FakeOverlays).modals.at(-1)!.config.componentProps).toMatchObject({ maxDate: '2026-09-30' });
});

test('keeps the chosen day if the customer goes back before the bank has answered', async () => {
  const flow = await openFlow();
  await flow.pick('creditor-country-item', 'Tyskland');
  await flow.next();
  await flow.type('amount-input', '5');
  await flow.next();
  await flow.click('date-card');
  await (await show()).change('payment-date-calendar', '2026-03-04');
  await flow.settle();
  await flow.next();

  // The check now stays open, so the step has no selected day when the customer leaves it again.
  answer(transferDateOperationDecl, () => new Subject());
  await flow.back();
  await flow.back();
  // Returns whatever day is asked for. If the history had been lost, the step would ask for today
  // and show 1 March.
  answer(transferDateOperationDecl, ({ paymentDate }) => of({ paymentDate }));
  await flow.next();
  expect(flow.text('selected-date')).toBe('4. marts 2026');
});

test('an IBAN is valid only if the bank has confirmed it', async () => {
  const flow = await openFlow();
  await goToIban(flow);
  const isReady = () => flow.get('button-next').ariaDisabled === null;
  // One digit is missing, so the number is too short to continue.
  await flow.type('iban-input', TYPED.slice(1));
  expect([isReady(), flow.has('iban-info-button')]).toEqual([false, true]);

  // Stays unanswered until the customer has changed the number, to play the part of a slow bank.
  const late = new Subject<{ validInput: boolean; foreignBank: ForeignBank | null }>();
  answer(foreignBankOperationDecl, () => late);
  await paste(flow.get('iban-input'), '1');
  expect(flow.has('foreign-bank-spinner')).toBe(true);
  answer(foreignBankOperationDecl, () => of({ validInput: false, foreignBank: null }));
  const field = flow.get('iban-input') as HTMLInputElement;
  // Changes only the last digit. The number keeps its length, and the bank's response is now that
  // it's not valid.
  field.value = TYPED.replace('3000', '3001');
  field.dispatchEvent(new Event('input'));
  await flow.shows('One of the characters is wrong');
  // The answer belongs to the earlier number, so it must neither enable the button nor show the
  // bank.
  late.next({ validInput: true, foreignBank: bank });
  await flow.settle();
  expect([isReady(), flow.all().includes('Spree')]).toEqual([false, false]);

  answer(foreignBankOperationDecl, () => throwError(() => new Error('No answer')));
  field.value = TYPED;
  field.dispatchEvent(new Event('input'));
  // A failed lookup is shown as such, with a way to try again, and not as a wrong number.
  await flow.shows('We can’t check the account');
  answer(foreignBankOperationDecl, () => of({ validInput: true, foreignBank: null }));
  await flow.click('try-again');
  await flow.shows('Mirenta doesn’t recognise the bank');
  // A valid number is enough to continue, even if the bank behind it is unknown. The info button
  // stays, since there is no bank to show in its place.
  expect([isReady(), flow.has('iban-info-button')]).toEqual([true, true]);
});

test('a name may contain only characters that banks in all countries accept', async () => {
  const flow = await openFlow();
  await goToIban(flow);
  await paste(flow.get('iban-input'), TYPED);
  await flow.next();
  await flow.type('creditor-name-input', 'Zoë');
  expect(flow.text('creditor-name-input-form-field')).toContain('Use only the letters a–z');
  // The event is checked without the text, so the name itself isn't part of the telemetry.
  expect(track.mock.calls.flat()).toContainEqual({ type: 'ipf_creditor_name_invalid_input_event' });
  const field = flow.get('creditor-name-input') as HTMLInputElement;
  // Covers blanks only, one character too many, the allowed punctuation, and a curly apostrophe.
  for (const [text, isAllowed] of [
    ['Zoe', true],
    ['  ', false],
    ['x'.repeat(36), false],
    ["O'Neil-Smith (jr.), Apt. 4/2", true],
    ['O’Brien', true],
  ] as const) {
    // Setting the value in code isn't limited by the native `maxlength`, so the 36 characters
    // reach the validator.
    field.value = text;
    field.dispatchEvent(new Event('input'));
    await flow.settle();
    // The text is part of the comparison, so a failure shows which one caused it.
    expect([text, flow.get('button-next').ariaDisabled]).toEqual([text, isAllowed ? null : 'true']);
  }
});

test.each<[string, ForeignBank | null | undefined, string | null, string]>([
  ['nothing before an answer', undefined, 'Tyskland', ''],
  ['all that there is', bank, 'TYSKLAND', 'Bank An Der Spree|Uferweg 1|10115 Berlin|Tyskland (DE)'],
  ['no country without its name', bank, null, 'Bank An Der Spree|Uferweg 1|10115 Berlin'],
  [
    'no blanks for what is missing',
    { ...bank, address: { ...bank.address, street2: 'HOF 2', zip: undefined } },
    '',
    'Bank An Der Spree|Uferweg 1|Hof 2|Berlin',
  ],
])('a foreign bank shows %s', async (_what, foreignBank, countryName, lines) => {
  TestBed.configureTestingModule({ providers: [provideSdkTesting(), provideKitTesting()] });
  const fixture = TestBed.createComponent(ForeignBankComponent);
  fixture.componentRef.setInput('foreignBank', foreignBank);
  fixture.componentRef.setInput('countryName', countryName);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // `textContent` leaves out line breaks, so each `br` becomes a bar that the expected texts can
  // contain.
  for (const end of element.querySelectorAll('br')) end.replaceWith('|');
  expect(
    element.textContent
      .replace(/\s+/g, ' ')
      .replace(/ ?\| ?/g, '|')
      .trim(),
  ).toBe(lines);
});

test.each([
  ['ostrig', true],
  [' ØST ', true],
  ['at', true],
  ['vest', false],
])('a search for "%s" finds Østrig: %s', (text, isFound) => {
  // The cases cover a plain o for Ø, blanks and capitals around the text, and the country code:
  // "at" isn't in the name, so it's found through `AT`.
  expect(matches(text, 'Østrig', 'AT')).toBe(isFound);
});
