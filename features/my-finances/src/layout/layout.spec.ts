/*
 * Renders the layout at a chosen window width, for a chosen role and view, and checks which cards
 * and controls appear. `open` configures the testing module, creates the component, waits until it
 * is stable and returns what the tests compare. Angular does not let a testing module be
 * configured again after it has created a component, so a test that opens the layout twice resets
 * the module in between.
 */
import { TestBed } from '@angular/core/testing';
import { PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { expect, test } from 'vitest';
import { initialWealthState, type ViewInfo } from '../contract';
import { provideMyFinancesTesting } from '../testing';
import { MyFinancesLayoutComponent } from './layout.component';

const own: ViewInfo = { id: 'own', type: 'PERSONAL', sharedWith: [], status: 'COMPLETED', hasActiveBankConsent: false };

async function open({
  width = 1280,
  role = 'customer' as 'customer' | 'advisor',
  currentView = {} as Partial<ViewInfo>,
} = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideMyFinancesTesting({ width, staticProps: { role }, toggles: { 'wea.view-filter': true } }),
      provideApi(PERMISSIONS_API, { checkPermission: () => undefined }),
    ],
  });
  const fixture = TestBed.createComponent(MyFinancesLayoutComponent);
  fixture.componentRef.setInput('wealth', initialWealthState.wealth);
  fixture.componentRef.setInput('currentView', { ...own, ...currentView });
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  // Only the first class of a card is kept, so the order of the classes in the template matters
  // here.
  const cards = (column: string) =>
    [...root.querySelectorAll(`#category-cards-${column}-column .card`)].map(({ classList }) => classList[0]);
  return { left: cards('left'), right: cards('right'), has: (selector: string) => !!root.querySelector(selector) };
}

test('shows each category once, in the same order in one column and in two', async () => {
  const phone = await open({ width: 390 });
  expect(phone.right).toEqual([]);
  expect(phone.left).toHaveLength(7);
  TestBed.resetTestingModule();
  const { left, right } = await open();
  // Reads the two columns row by row: left [a, c] and right [b] give a, b, c. The filter drops the
  // gap in the last row, where an odd number of cards leaves the right column empty.
  expect(left.flatMap((card, row) => [card, right[row]].filter(Boolean))).toEqual(phone.left);
});

test('an adviser can add items to drafts, and to views that the customer shares with the bank', async () => {
  const canAdd = async (currentView: Partial<ViewInfo>) => {
    TestBed.resetTestingModule();
    return (await open({ role: 'advisor', currentView })).has('#add-button');
  };
  // Without changes the view is personal and has no bank consent.
  expect(await canAdd({})).toBe(false);
  expect(await canAdd({ hasActiveBankConsent: true })).toBe(true);
  expect(await canAdd({ type: 'ADVISOR' })).toBe(true);
});

test('only a customer with a shared view can filter it by his own items', async () => {
  const filter = 'my-finances-customer-view-filter';
  expect((await open()).has(filter)).toBe(false);
  TestBed.resetTestingModule();
  expect((await open({ currentView: { type: 'SHARED' } })).has(filter)).toBe(true);
  TestBed.resetTestingModule();
  expect((await open({ role: 'advisor', currentView: { type: 'SHARED' } })).has(filter)).toBe(false);
});
