/*
 * Tests the drawer with a real store that has the categories reducer but no effects. Requests
 * therefore get no reply by themselves, and each test plays the server by dispatching a response
 * or failure. `open` has to come first in a test, because it sets up the providers, creates the
 * component and returns the helpers.
 */
import { TestBed } from '@angular/core/testing';
import { type Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { type Category, microKey, TransactionCategoryActions, type TransactionEntity } from '../../contract';
import { transactionsCategoriesReducer } from '../../store/transactions-categories.reducer';
import { CategoryPickerDrawerComponent } from './category-picker-drawer.component';

/**
 * Three subcategories under two main categories; the row counts and the index of the clicked row
 * below depend on this.
 */
const mainCategories: Category[] = [
  {
    id: '5',
    name: 'Food',
    subCategories: [
      { id: '501', name: 'Café' },
      { id: '502', name: 'Restaurant' },
    ],
  },
  { id: '6', name: 'Leisure', subCategories: [{ id: '602', name: 'Books' }] },
];
/**
 * Uses the same id for the transaction and its category; the cast covers the fields that are left
 * out.
 */
const withCategory = (id: string) => ({ id, category: { id } }) as TransactionEntity;

async function open(selectedTransactions: TransactionEntity[], detected: Category[] = []) {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideTranslateService(),
      provideStore({ [microKey]: combineReducers({ transactions: transactionsCategoriesReducer }) }),
    ],
  });
  const store = TestBed.inject(Store);
  // Installed before the component is created, so it also records the request that the constructor
  // sends. The spy still calls the real `dispatch`, so the reducer keeps working.
  const dispatch = vi.spyOn(store, 'dispatch');
  const choose = vi.fn();
  const fixture = TestBed.createComponent(CategoryPickerDrawerComponent);
  fixture.componentRef.setInput('selectedTransactions', selectedTransactions);
  fixture.componentRef.setInput('detectedCategoriesSorted$', of(detected));
  fixture.componentRef.setInput('categorySelectedCallback', choose);
  // Waits for rendering after the dispatch, so that the rows read next reflect the new state.
  const answer = async (action: Action) => {
    store.dispatch(action);
    await fixture.whenStable();
  };
  const element: HTMLElement = fixture.nativeElement;
  const rows = () => [...element.querySelectorAll('kit-item h3')].map((row) => row.textContent!.trim());
  return { answer, choose, dispatch, element, fixture, rows };
}
const loaded = TransactionCategoryActions.getTransactionCategoriesResponse({ mainCategories });

it('marks the category that all selected transactions share, and searches for others', async () => {
  const { answer, choose, element, fixture, rows } = await open([withCategory('501'), withCategory('501')]);
  await answer(loaded);
  // Café appears twice, as the shared category at the top and again in the full list, hence the
  // two checkmarks.
  expect(rows()).toEqual(['Café', 'Café', 'Restaurant', 'Books']);
  expect(element.querySelectorAll('[name=checkmark-selected]')).toHaveLength(2);
  const search = element.querySelector('input')!;
  search.value = 'book';
  search.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  // The search leaves the shared category in place and narrows only the list, so Books is the row
  // at index 1.
  expect(rows()).toEqual(['Café', 'Books']);
  element.querySelectorAll<HTMLElement>('kit-item')[1].click();
  expect(choose).toHaveBeenCalledWith(expect.objectContaining({ id: '602' }));
});

it('shows suggestions first', async () => {
  // The suggestion is Books, the first subcategory of Leisure.
  const { answer, element, fixture, rows } = await open([withCategory('501')], [mainCategories[1].subCategories![0]]);
  await answer(loaded);
  expect(rows()).toEqual(['Café', 'Books']);
  element.querySelector('button')!.click();
  await fixture.whenStable();
  // The two rows from before plus the three subcategories of the full list.
  expect(rows()).toHaveLength(5);
});

it('marks no category if the transactions differ, and reloads categories that failed to load', async () => {
  const { answer, dispatch, element, rows } = await open([withCategory('501'), withCategory('602')]);
  await answer(TransactionCategoryActions.getTransactionCategoriesFailed({ error: new Error() }));
  // Forgets the constructor's request and the failure above; otherwise the expectation below would
  // pass without the click.
  dispatch.mockClear();
  element.querySelector('button')!.click();
  expect(dispatch).toHaveBeenCalledWith(TransactionCategoryActions.requestTransactionCategories());
  await answer(loaded);
  // No translations are provided, so texts appear as their keys, and this looks for a part of one.
  expect(rows()[0]).toContain('unchanged');
  expect(element.querySelectorAll('kit-item.is-selected')).toHaveLength(1);
});
