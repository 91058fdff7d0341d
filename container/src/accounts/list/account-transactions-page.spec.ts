import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { afterEach, expect, test, vi } from 'vitest';
import { AccountsChangedService } from '../../core';
import { MICRO_FRONTENDS } from '../../core/contract';
import { type Account, TransactionKind, TransactionsListActions as List } from '../contract';
import { transactionsListReducer } from '../store/transactions-list.reducer';
import { AccountTransactionsPageComponent } from './account-transactions-page.component';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const account: Account = { publicId: 'salary', name: 'Lønkonto', balance: dkk(500) };
const apotek = {
  id: 't1',
  postingId: 'p1',
  text: 'Apotek',
  date: { epoch: Date.now(), utc: '' },
  amount: dkk(-10),
  inSync: true,
  type: TransactionKind.booked,
};

/** The page of an account whose first transactions have come, and what it asks the store for from then on. */
function open(publicId = 'salary') {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideRouter([]),
      provideStore({ micro: combineReducers({ transactions: transactionsListReducer }) }),
      provideTranslateService(),
      { provide: ActivatedRoute, useValue: { snapshot: { params: { publicId }, queryParams: {} } } },
      AccountsChangedService,
      { provide: MICRO_FRONTENDS, useValue: [] },
    ],
  });
  const store = TestBed.inject(Store);
  store.dispatch(List.transactionsInitialize({ account }));
  store.dispatch(
    List.loadInitialInternalTransactionsResponse({
      publicId: 'salary',
      account,
      upcomingTransactionMonths: [],
      bookedTransactions: [apotek],
      upcomingTransactions: [],
      reservedTransactions: [],
      awaitingTransactions: [],
      hasNoMoreTransactions: false,
      subCategoriesMap: {},
    }),
  );
  const fixture = TestBed.createComponent(AccountTransactionsPageComponent);
  const dispatch = vi.spyOn(store, 'dispatch');
  const count = ({ type }: { type: string }) =>
    dispatch.mock.calls.filter(([action]) => (action as unknown as { type: string }).type === type).length;
  return { count, dispatch, page: fixture.componentInstance, store };
}
afterEach(() => vi.useRealTimers());

test('the next transactions are asked for once, and after a failure only when the customer wants it', () => {
  const { count, page, store } = open();
  page['fetchTransactions']();
  page['fetchTransactions']();
  expect(count(List.loadMoreTransactionsRequest)).toBe(1);
  store.dispatch(List.loadMoreTransactionsFailed({ publicId: 'salary', error: 'offline' }));
  page['fetchTransactions']();
  expect(count(List.loadMoreTransactionsRequest)).toBe(1);
  page['getTransactionList']();
  expect(count(List.loadMoreTransactionsRequest)).toBe(2);
});

test('the list is loaded anew at most every two seconds', () => {
  vi.useFakeTimers();
  const { count, page } = open();
  for (let press = 0; press < 3; press++) page['initialLoadTransactionList']();
  expect(count(List.transactionsInitialize)).toBe(1);
  vi.advanceTimersByTime(2000);
  page['initialLoadTransactionList']();
  expect(count(List.transactionsInitialize)).toBe(2);
});

test('transactions of another account never show', () => {
  expect(open('salary').page['items']().length).toBeGreaterThan(0);
  TestBed.resetTestingModule();
  expect(open('holiday').page['items']()).toEqual([]);
});

test('only booked transactions can be chosen, until they have got their category', () => {
  const { dispatch, page } = open();
  page['onTransactionClick']({ ...apotek, id: 't2', type: TransactionKind.reserved }, true);
  expect(page['selectedTransactions']().size).toBe(0);
  page['onTransactionClick'](apotek, true);
  expect(page['selectedTransactions']().size).toBe(1);
  page['onChangeCategorySelectedTransactions']();
  const [picking] = dispatch.mock.lastCall as unknown as [{ onChangeCategory(): void }];
  picking.onChangeCategory();
  expect(page['selectedTransactions']().size).toBe(0);
});
