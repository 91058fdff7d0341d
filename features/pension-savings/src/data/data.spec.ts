/*
 * Tests the store, the effects and the reading of gateway answers together, with only the gateway
 * replaced. Each test prepares answers by request, dispatches an action, waits until the
 * application is stable, and reads the selectors. The store and the gateway are fetched again
 * before each test.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, test } from 'vitest';
import { kroner, providePensionSavingsTesting, scheme } from '../testing';
import da from '../translations/da.json';
import en from '../translations/en.json';
import { PensionSavingsTranslateLoader } from '../translations/pension-savings-translate-loader';
import { PensionSavingsEffects } from './pension-savings.effects';
import {
  PensionSavingsActions,
  selectAccountStatement,
  selectAccountStatementError,
  selectAccountStatementSchemeId,
  selectPensionSavings,
  selectPensionSavingsError,
  selectSavingsItemsWithDetails,
} from './index';

/**
 * Method and path together are the key under which the fake gateway looks up its answer.
 */
const SAVINGS = 'GET prg/pension-savings/v1/savings';
const STATEMENT = 'GET prg/pension-savings/v1/agreement/return-year-to-date';

let store: Store;
let gateway: FakeGateway;
/**
 * Expectations about an answer must wait for this, because effects finish asynchronously.
 */
const answered = () => TestBed.inject(ApplicationRef).whenStable();
/**
 * Reads the current value at once, without a subscription.
 */
const read = <T>(selector: (state: object) => T) => store.selectSignal(selector)();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [providePensionSavingsTesting(), provideEffects(PensionSavingsEffects)],
  });
  store = TestBed.inject(Store);
  gateway = TestBed.inject(FakeGateway);
});

// Of the three schemes, one has its details, one needs a separate request, and one has none.
test('only schemes with all details are stored for the details page, and a failed request changes nothing', async () => {
  gateway.answers[SAVINGS] = {
    savings: [
      scheme('complete'),
      scheme('in part', { detailsMustBeFetchedFromSeparateEndpoint: true }),
      scheme('bare', { hasDetails: false }),
    ],
  };
  store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  await answered();
  expect(Object.keys(read(selectSavingsItemsWithDetails))).toEqual(['complete']);

  // No answer is prepared for this request, so it fails and the stored schemes must stay the same.
  store.dispatch(PensionSavingsActions.savingsItemWithDetailsRequest({ id: 'in part' }));
  await answered();
  expect(Object.keys(read(selectSavingsItemsWithDetails))).toEqual(['complete']);
});

test('the newer of two requests counts, and a failed request keeps the old list', async () => {
  // Holds back the first answer, so that the second request can overtake it.
  const answerFirst = gateway.hold(SAVINGS);
  store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  gateway.answers[SAVINGS] = { savings: [], totalAmount: kroner(2) };
  store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  await answered();
  // The older answer with 1 arrives last, yet the total must remain 2.
  await answerFirst({ savings: [], totalAmount: kroner(1) });
  expect(read(selectPensionSavings)?.totalAmount?.amount).toBe(2);

  gateway.answers[SAVINGS] = new Response(null, { status: 500 });
  store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  await answered();
  // The failure sets the error flag but leaves the list readable, so a page can show both.
  expect(read(selectPensionSavings)?.totalAmount?.amount).toBe(2);
  expect(read(selectPensionSavingsError)).toBe(true);
});

test("the bank's codes are read in upper and lower case, and unknown ones are ignored", async () => {
  // The id is a number, two codes are not in upper case, and the product group is unknown.
  const own = { id: 2207, pensionProvider: 'Quillmar', payment: { frequency: 'monthly' }, productGroup: 'NEW' };
  // The null entry must disappear, since the expected list has exactly one element. The report
  // date is no date and must become undefined.
  gateway.answers[SAVINGS] = { savings: [null, { ...own, hasDetails: true }], reportDate: 'soon' };
  store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  await answered();
  const { savings, reportDate } = read(selectPensionSavings)!;
  // The id 2207 becomes the text '2207', and monthly becomes MONTHLY.
  expect(savings).toMatchObject([
    { id: '2207', pensionProvider: 'QUILLMAR', payment: { frequency: 'MONTHLY' }, productGroup: undefined },
  ]);
  expect(reportDate).toBeUndefined();
});

test('the account statement of one scheme is never shown for another', async () => {
  gateway.answers[STATEMENT] = { returnAmountThisYear: 5 };
  // Plus and slash have a meaning in URLs, so this id shows whether it reaches the query
  // unchanged.
  store.dispatch(PensionSavingsActions.accountStatementRequest({ id: 'a+b/c' }));
  await answered();
  expect(gateway.requests.at(-1)?.query).toEqual({ id: 'a+b/c' });
  expect(read(selectAccountStatement)).toEqual({ returnAmountThisYear: 5 });

  gateway.answers[STATEMENT] = new Response(null, { status: 500 });
  store.dispatch(PensionSavingsActions.accountStatementRequest({ id: 'other' }));
  // Checked before the answer arrives: the request itself must already remove the statement of the
  // previous scheme.
  expect(read(selectAccountStatement)).toBeUndefined();
  await answered();
  // The scheme id is kept after a failure, so the error can be tied to the scheme it belongs to.
  expect(read(selectAccountStatementSchemeId)).toBe('other');
  expect(read(selectAccountStatementError)).toBe(true);
});

test('there are texts in Danish and English, and other languages throw an error', async () => {
  const loader = new PensionSavingsTranslateLoader();
  // Compares the order of the keys too, so both files must list their texts in the same order.
  expect(Object.keys(en)).toEqual(Object.keys(da));
  // A region in the language code must not matter: da-DK gives the Danish texts.
  expect(await firstValueFrom(loader.getTranslation('da-DK'))).toEqual(da);
  expect(await firstValueFrom(loader.getTranslation('en-GB'))).toEqual(en);
  await expect(firstValueFrom(loader.getTranslation('de'))).rejects.toThrow('Unsupported language de');
});
