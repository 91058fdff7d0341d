/*
 * Tests how CategoryTransactionsPageBase selects transactions, changes their category and cleans
 * up, using an NgRx store and a minimal page that lists category 405. Before each test the store
 * gets one category and three transactions, then actions are recorded and the page is created. The
 * tests call the page's methods directly and read the result from its streams and getters, from
 * store selectors or from the recorded actions. Changes that come from elsewhere in the program
 * are dispatched by hand.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, createSelector, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it } from 'vitest';
import {
  getIsEditingTransactions,
  getTransactionContext,
  getTransactionsState,
  setTransactionContext,
  TransactionCategoryActions as Categories,
  TransactionContext,
  type TransactionEntity,
  TransactionKind,
  TransactionsListActions,
} from '../../accounts/contract';
import { GeneralErrorHandlerService } from '../../core';
import { provideGatewayTesting } from '../../core/testing';
import { SpendingFeedTransactionsActions } from '../data/contract';
import { provideSpendingData } from '../data';
import { CategoryTransactionsPageBase } from '.';

/**
 * The list follows from each transaction's current category, so one that moves to another category
 * drops out by itself. An undefined state gives an empty list.
 */
const getFood = createSelector(getTransactionsState, (state) =>
  Object.values(state?.entities ?? {}).filter(({ category }) => category?.id === '405'),
);

/**
 * The base is abstract and calls inject() while it is constructed, so the tests need a concrete
 * class that Angular creates. The template can be empty because they don't use the DOM.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class FoodPage extends CategoryTransactionsPageBase {
  constructor() {
    super(getFood, TransactionContext.SpendingOverview);
  }
}

/**
 * Leaves out selectable, which the page's confirm check needs besides isUncertain; the category
 * list loaded in beforeEach has it for 405. The date is 31 May, since months count from 0.
 */
const transaction = (id: string, amount: number, isUncertain = false): TransactionEntity => ({
  id,
  postingId: id,
  text: id,
  date: { epoch: Date.UTC(2026, 4, 31, 12), utc: '' },
  amount: { amount, currencyCode: 'DKK' },
  category: { id: '405', isSplit: false, isSplitChild: false, isUncertain },
  type: TransactionKind.spending,
});
/**
 * Added as plain floating-point numbers, -0.1 and -0.2 give -0.30000000000000004, so this pair
 * shows whether the sum is rounded. Only guess is uncertain.
 */
const [bread, milk, guess] = [transaction('bread', -0.1), transaction('milk', -0.2), transaction('guess', -5, true)];

let actions: Action[];
let fixture: ComponentFixture<FoodPage>;
let page: FoodPage;
let store: Store;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting(),
      provideRouter([]),
      provideStore(),
      provideEffects(),
      provideSpendingData(),
      { provide: GeneralErrorHandlerService, useValue: {} },
    ],
  });
  store = TestBed.inject(Store);
  const food = { id: '405', name: 'Dagligvarer', selectable: true };
  const mainCategories = [{ id: '4', name: 'Mad', subCategories: [food] }];
  store.dispatch(Categories.getTransactionCategoriesResponse({ mainCategories }));
  store.dispatch(
    SpendingFeedTransactionsActions.loadTransactionsResponse({
      transactions: [bread, milk, guess],
      page: 1,
      hasMoreTransactions: false,
    }),
  );
  actions = [];
  // Subscribed after the set-up dispatches, so that the array holds only the actions that follow
  // them.
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  fixture = TestBed.createComponent(FoodPage);
  page = fixture.componentInstance;
});

describe('selecting transactions of a category', () => {
  it('begins with a long press, and adds up without rounding errors', async () => {
    page.onTransactionLongPress(bread);
    page.onTransactionLongPress(milk); // ignored, because the customer is already selecting
    // Selecting toggles, so if the press above had counted, this would remove milk again and leave
    // only bread.
    page.onTransactionSelect(milk);
    expect(store.selectSignal(getIsEditingTransactions)()).toBe(true);
    expect(page.selectedTransactionIds).toEqual(['bread', 'milk']);
    expect(await firstValueFrom(page.selectedTransactionsAmount$)).toEqual([{ amount: -0.3, currencyCode: 'DKK' }]);
    page.onTransactionSelect(bread);
    expect(page.selectedTransactionsCount).toBe(1);
    // This also happens when the customer opens another account.
    store.dispatch(TransactionsListActions.stopEditTransactions());
    expect(page.selectedTransactionsCount).toBe(0);
  });

  it('changes the category of the selected ones, which then leave the list and the selection', async () => {
    page.startEditingTransactions();
    page.onTransactionSelect(bread);
    page.onChangeCategoryClick(await firstValueFrom(page.transactions$));
    expect(actions.at(-1)).toMatchObject({
      type: Categories.openTransactionCategoryPickerMultiSelect.type,
      selectedTransactions: [{ id: 'bread' }],
    });
    // Bread now belongs to category 7, so getFood no longer returns it. The page's selection is
    // the overlap of the chosen ids and the listed transactions, so bread leaves that too.
    store.dispatch(
      Categories.updateMultipleTransactionCategoriesResponse({ categoryId: '7', transactionIds: ['bread'] }),
    );
    expect(page.selectedTransactionIds).toEqual([]);
    expect((await firstValueFrom(page.transactions$)).map(({ id }) => id)).toEqual(['milk', 'guess']);
  });

  // For an empty selection every() alone would give true, so the first row covers the page's
  // length check. Bread with guess gives some but not all, because bread is certain.
  it.each([
    { chosen: [], some: false, all: false },
    { chosen: [bread], some: false, all: false },
    { chosen: [bread, guess], some: true, all: false },
    { chosen: [guess], some: true, all: true },
  ])('lets the customer confirm only uncertain categories: $some $all', async ({ chosen, some, all }) => {
    // Works without starting the editing mode. The page empties its selection when that mode is
    // reported as off, which happened once on creation and is not repeated while the value stays
    // the same.
    chosen.forEach((each) => page.onTransactionSelect(each));
    expect(await firstValueFrom(page.isSomeSelectableAndUncertainTransactionsSelected$)).toBe(some);
    expect(await firstValueFrom(page.isAllSelectedTransactionsUncertainAndSelectable$)).toBe(all);
  });
});

it('receives the changes made while it is in view, and removes its context at the end', () => {
  page.onEnter();
  page.startEditingTransactions();
  expect(store.selectSignal(getTransactionContext)()).toBe(TransactionContext.SpendingOverview);
  fixture.destroy();
  expect(store.selectSignal(getTransactionContext)()).toBeUndefined();
  expect(store.selectSignal(getIsEditingTransactions)()).toBe(false);

  // The next page is created before this one is destroyed.
  const other = TestBed.createComponent(FoodPage);
  other.componentInstance.onEnter();
  // Stands for the next page's onEnter. The context now differs from the one that the other page
  // set, so its clean-up must leave it alone; clearing it regardless would lose Budget.
  store.dispatch(setTransactionContext({ context: TransactionContext.Budget }));
  other.destroy();
  expect(store.selectSignal(getTransactionContext)()).toBe(TransactionContext.Budget);
});
