/*
 * Tests the shared components and `CurrentViewService` against a prepared store state. Most tests
 * go through `show`, which sets up the providers and English texts, creates the component and
 * returns helpers to change its inputs and read its text. The fixtures describe a completed view
 * that the customer shares; single tests spread them and replace the fields they are about. The
 * last test needs no component and feeds the service from a subject in place of the store.
 */
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { BehaviorSubject } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { selectVisible, ViewFilter, type ViewInfo, type WealthItem } from '../contract';
import { type MyFinancesTestingOptions, provideMyFinancesTesting } from '../testing';
import { CurrentViewService } from './current-view.service';
import { ErrorDisplayComponent } from './error-display.component';
import { MyFinancesRootComponent } from './my-finances-root.component';
import { NameplateComponent } from './nameplate.component';
import en from './texts/en.json';
import { WealthItemModalHeaderComponent } from './wealth-item-modal-header.component';
import { WealthItemUpdatedAtByComponent } from './wealth-item-updated-at-by.component';

/**
 * Both ids have the form that `CUSTOMER_ID` in `changed-by.ts` matches, so they count as
 * customers, unlike a text such as `BANKEN`.
 */
const anna = '2101-01-01-01.00.20.100001';
const bo = '2102-02-02-02.00.20.100002';
/**
 * Shared with two customers on purpose: only the first entry may appear on the screen, so the
 * second name must not turn up in any expected text.
 */
const shared: ViewInfo = {
  id: 'view',
  type: 'SHARED',
  sharedWith: [
    { customerId: bo, identifier: 'Bo Holm' },
    { customerId: 'c', identifier: 'Carl' },
  ],
  status: 'COMPLETED',
  hasActiveBankConsent: false,
};
/**
 * `as const` keeps literal types such as `SHARING_CREATED`, which would otherwise widen to
 * `string`.
 */
const state = {
  customerId: anna,
  customerName: 'Anna Holm',
  refNo: 7,
  currentView: shared,
  viewSharing: { viewId: 'view', sharingStatus: 'SHARING_CREATED' },
} as const;

/**
 * Options passed by a caller replace the default as a whole, so a test that passes some must
 * include `state` itself if it needs the fixture.
 */
async function show(component: Type<unknown>, inputs: object = {}, options: MyFinancesTestingOptions = { state }) {
  TestBed.configureTestingModule({
    providers: provideMyFinancesTesting({ ...options, staticProps: { locale: 'en', ...options.staticProps } }),
  });
  // The texts must be in place before the component is created, since the assertions compare
  // translated sentences and not keys.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', en);
  translate.use('en');
  const fixture = TestBed.createComponent(component);
  // Changes only the inputs it is given; earlier ones keep their values. Waiting until the fixture
  // is stable lets rendering and effects finish before a test looks at the result.
  const set = async (changed: object) => {
    for (const [name, value] of Object.entries(changed)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  await set(inputs);
  const element = fixture.nativeElement as HTMLElement;
  // Runs of white space from the template's line breaks collapse to one space, so texts can be
  // compared exactly.
  return { element, set, text: () => element.textContent.trim().replace(/\s+/g, ' ') };
}

test('the store knows whether the application is visible', async () => {
  // Empties the template so that the test needs none of the micro-frontend root's dependencies;
  // the effect in the constructor still runs.
  TestBed.overrideComponent(MyFinancesRootComponent, { set: { imports: [], template: '' } });
  const { set } = await show(MyFinancesRootComponent, { visible: true });
  const seen: unknown[] = [];
  // Subscribes after the first `visible: true` has been stored, so the first value seen is already
  // true and the two changes follow it.
  TestBed.inject(Store)
    .select(selectVisible)
    .subscribe((visible) => seen.push(visible));
  await set({ visible: false });
  await set({ visible: true });
  expect(seen).toEqual([true, false, true]);
});

// The first row sets no `viewFilter`, so it relies on the testing setup to supply
// `ViewFilter.NONE`; with `SELF` the second name disappears although the view is still shared.
test.each([
  ['both customers of a shared view', state, 'Anna Holm and Bo Holm'],
  ['only the customer if he has filtered the view', { ...state, viewFilter: ViewFilter.SELF }, 'Anna Holm'],
  ['one customer if nothing is shared', { ...state, currentView: { ...shared, sharedWith: [] } }, 'Anna Holm'],
  ['no name before the first answer', {}, ''],
])('the nameplate shows %s', async (_, shown, expected) => {
  expect((await show(NameplateComponent, {}, { state: shown })).text()).toBe(expected);
});

test('shows and reports why the overview could not be loaded', async () => {
  const { element, set, text } = await show(ErrorDisplayComponent, { messageId: 'NO_HOB_AGREEMENTS' });
  // The spy starts after the first error has been reported, so that report is missing from the
  // count of five below.
  const track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  expect(text()).toContain('You have no online banking agreement');
  // Neighbouring rows must lead to different errors. The effect runs again only if `shown` returns
  // another object, so two unknown ids in a row would be reported once. `nosysmenu` shows that ids
  // are case-sensitive.
  for (const [messageId, errorType, title] of [
    ['', 'DEFAULT', 'We can’t show your finances'],
    ['NoSysMenu', 'NO_SYS_MENU', 'You don’t have access'],
    ['nosysmenu', 'DEFAULT', 'We can’t show your finances'],
    ['MORE_THAN_ONE_HOB_AGREEMENT', 'MORE_THAN_ONE_HOB', 'You have more than one online banking agreement'],
    ['CPR_CVR_NOT_PRIVATE_CUSTOMER', 'CPR_CVR_NOT_PRIVATE_CUSTOMER', 'For personal customers only'],
  ]) {
    await set({ messageId });
    expect(element.querySelector('h2')?.textContent).toBe(title);
    expect(track).toHaveBeenLastCalledWith({ type: 'wea_total_values_error_shown_on_load', errorType });
  }
  expect(track).toHaveBeenCalledTimes(5);
});

// The second and third rows use the same id and the same view and differ only in `sharingStatus`:
// the name is shown for `SHARING_CREATED`, and "another customer" for `CREATE_SHARING`.
test.each([
  ['the customer', anna, {}, 'Updated by Anna Holm, 3 March 2026'],
  ['the customer who shares the view', bo, {}, 'Updated by Bo Holm, 3 March 2026'],
  [
    'a customer who no longer shares the view',
    bo,
    { viewSharing: { viewId: 'view', sharingStatus: 'CREATE_SHARING' } as const },
    'Updated by another customer, 3 March 2026',
  ],
  ['the bank', 'BANKEN', {}, 'Updated by your bank, 3 March 2026'],
  ['an unknown person', undefined, {}, ''],
  ['a customer before the first answer', anna, { currentView: undefined }, ''],
])('shows the last change of an item by %s', async (_, changedBy, more, expected) => {
  // Noon in UTC is still 3 March in time zones from UTC-12 to just below UTC+12, so the expected
  // date rarely depends on the machine.
  const wealthItem = { updatedAt: '2026-03-03T12:00:00Z', changedBy } as WealthItem;
  const { text } = await show(WealthItemUpdatedAtByComponent, { wealthItem }, { state: { ...state, ...more } });
  expect(text()).toBe(expected);
});

test('the header shows the texts of the editor, or the item if there is one', async () => {
  const { element, set } = await show(WealthItemModalHeaderComponent, { category: 'VEHICLE', subtitle: 'AB 12 345' });
  // Gives undefined for an element that is not rendered, which tells a missing line from an empty
  // one.
  const shown = () =>
    ['wealth-item-header-title', 'wealth-item-subtitle'].map((id) => element.querySelector(`#${id}`)?.textContent);
  // A subtitle without a title shows nothing, not even the subtitle.
  expect(shown()).toEqual([undefined, undefined]);
  await set({ title: 'Golf' });
  expect(shown()).toEqual(['Golf', 'AB 12 345']);

  // The title `Golf` and its subtitle are still set from the step before, so this also checks that
  // an item takes precedence over them.
  const mortgage = { classType: 'MortgageWealthItem', category: 'REAL_ESTATE', name: 'Lån', creditor: 'Realbo' };
  await set({ wealthItem: { ...mortgage, mortgageType: 'UNKNOWN' } });
  expect(shown()).toEqual(['Lån', 'Realbo']);
  expect(element.querySelector('#wealth-item-bq-logo')).toBeNull();
  // For this type of mortgage the logo takes the place of the creditor's name, so the subtitle
  // must be gone.
  await set({ wealthItem: { ...mortgage, mortgageType: 'BQ' } });
  expect(shown()).toEqual(['Lån', undefined]);
  expect(element.querySelector('#wealth-item-bq-logo')?.ariaLabel).toBe('Brolanta');
});

test('keeps the last complete view', () => {
  // This `select` ignores its selector and returns the subject, so each `next` reaches the service
  // as the complete wealth state. The initial empty object is incomplete and must leave the fields
  // undefined.
  const states = new BehaviorSubject<object>({});
  TestBed.configureTestingModule({ providers: [{ provide: Store, useValue: { select: () => states } }] });
  const service = TestBed.inject(CurrentViewService);
  expect(service.currentRefNo).toBeUndefined();
  states.next(state);
  const expected = { currentCustomerId: anna, currentViewId: 'view', currentRefNo: 7, currentView: shared };
  expect(service).toMatchObject({ ...expected, isCustomerView: true });
  // The new customer id arrives without a view, so the whole state is skipped. Taking over the id
  // alone would pair one customer with another's view.
  states.next({ ...state, customerId: bo, currentView: undefined });
  expect(service).toMatchObject(expected);
  states.next({ ...state, currentView: { ...shared, type: 'ADVISOR' } });
  expect(service.isCustomerView).toBe(false);
});
