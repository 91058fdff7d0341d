/*
 * Drives the editors, drawers and details through their rendered elements, and checks which
 * actions are sent, whether the modal closes and which screens open. `open` prepares the test
 * module with a fake modal, route and state, records what is dispatched, and returns helpers for
 * typing, clicking and reading. Recorded requests go nowhere, so a test plays the backend itself
 * by passing the outcome to `end`. A test that has used TestBed before calling `open` must reset
 * it first.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { type Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import {
  NEW_WEALTH_ITEM,
  type NewWealthItem,
  type Ownership,
  WealthActions,
  type WealthItem,
  type WealthState,
} from '../contract';
import { provideMyFinancesTesting } from '../testing';
import { AddBusinessItemComponent } from './add-business-item.component';
import { AddDescribedItemComponent } from './add-described-item.component';
import { AddRealEstateItemComponent } from './add-real-estate-item.component';
import { AddRemoteVehicleItemComponent } from './add-remote-vehicle-item.component';
import { AddVehicleItemComponent } from './add-vehicle-item.component';
import { ChangeCategoryDrawerComponent } from './controls/change-category-drawer.component';
import { ChangeOwnershipDrawerComponent } from './controls/change-ownership-drawer.component';
import { ReadOnlyWealthItemDetailsComponent } from './read-only-wealth-item-details.component';
import { WealthItemEditorService } from './wealth-item-editor.service';
import { WealthItemManipulationService } from './wealth-item-manipulation.service';

// Fills in an empty function only where the DOM of the test run lacks this method.
Element.prototype.scrollIntoView ??= () => {};

const [anna, bo] = ['anna', 'bo'];
/**
 * The owner of items from `itemOf`, and also the owner that a new item gets in this state.
 */
const annas: Ownership = { shares: [{ customerId: anna, share: 1 }] };
/**
 * A view shared by two people, so the owners on offer are Anna, Bo and "somebody else".
 */
const state: Partial<WealthState> = {
  customerId: anna,
  customerName: 'Anna Holm',
  currentView: {
    id: 'view',
    type: 'SHARED',
    sharedWith: [{ customerId: bo, identifier: 'Bo Holm' }],
    status: 'COMPLETED',
    hasActiveBankConsent: false,
  },
};
/**
 * Takes whole kroner: `dkk(-1000)` appears in the field as −1.000.
 */
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The given values override the defaults one by one. Setting only `classType` leaves the category
 * at 'BUSINESS'.
 */
const itemOf = (item: Partial<WealthItem>): WealthItem => ({
  id: 'item',
  classType: 'BusinessWealthItem',
  category: 'BUSINESS',
  externalSource: false,
  ownership: annas,
  ...item,
});
const business = itemOf({ name: 'Holm', description: 'Joiner', value: dkk(1000) });

interface Setup {
  /** The input of the modal; undefined while an item is added. */
  props?: object;
  /**
   * Text, as in a real query parameter, where only 'true' means a debt.
   */
  isDebt?: string;
  /**
   * Becomes the data of the route, such as the `classType` for AddDescribedItemComponent.
   */
  data?: object;
  /**
   * What earlier screens would have left in the shared `NEW_WEALTH_ITEM`.
   */
  newItem?: Partial<NewWealthItem>;
}

async function open(component: Type<unknown>, { props, isDebt, data = {}, newItem = {} }: Setup = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideMyFinancesTesting({ state }),
      provideModal(props),
      { provide: ActivatedRoute, useValue: { queryParams: of(isDebt ? { isDebt } : {}), snapshot: { data } } },
    ],
  });
  // Changes the shared object in place and before the component exists, so that the component
  // finds the values already while it is constructed.
  Object.assign(TestBed.inject(NEW_WEALTH_ITEM), newItem);
  const dispatch = vi.fn();
  // Requests are recorded and reach neither reducers nor effects, so the state stays as given.
  // Selecting from the store works as before.
  Object.assign(TestBed.inject(Store), { dispatch });
  const fixture = TestBed.createComponent(component);
  // The drawers have inputs named like their props. Props with a `wealthItem` belong to an editor
  // or the details, which get them through the modal alone.
  for (const [name, value] of Object.entries(props ?? {}))
    if (!('wealthItem' in props!)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const harness = kitHarness(fixture);
  return {
    ...harness,
    fixture,
    // Returns everything sent since `open`, not just what is new since the last call.
    sent: () => dispatch.mock.calls.map(([action]) => action as unknown),
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    // Goes past the replaced `dispatch`, directly into the stream in which NgRx announces actions
    // that the reducers have handled.
    async end(action: Action) {
      TestBed.inject(ScannedActionsSubject).next(action);
      await fixture.whenStable();
    },
    overlays: TestBed.inject(FakeOverlays),
    manipulation: TestBed.inject(WealthItemManipulationService),
    text: () => (fixture.nativeElement as HTMLElement).textContent,
    has: (id: string) => (fixture.nativeElement as HTMLElement).querySelector(`#${id}`) !== null,
    // Looks at `aria-disabled`, which, unlike `disabled`, lets clicks through. That is why tests
    // also click buttons that are not ready and check that nothing is sent.
    isReady: (id: string) => harness.get(id).ariaDisabled !== 'true',
    async retype(id: string, text: string) {
      // `type` adds to the text that is already there, so the field is emptied first. The event
      // tells the form about it.
      Object.assign(harness.get(id), { value: '' }).dispatchEvent(new Event('input'));
      await harness.type(id, text);
    },
    async toggle(id: string, checked: boolean) {
      const toggle = harness.get(id).querySelector('ion-toggle')!;
      // Sends the event that the templates listen to instead of operating the switch. They read
      // only `detail.checked`.
      toggle.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await fixture.whenStable();
    },
  };
}

// The kind of item decides the sign, not the typed one: a debt of 500 or −500 becomes −500, and
// anything else becomes 500. The value 'yes' is not 'true', so it gives no debt.
test.each([
  ['true', '500', -500],
  ['true', '-500', -500],
  [undefined, '-500', 500],
  ['yes', '500', 500],
])(
  'adds a business once; with isDebt "%s" and the value "%s" the amount is %d kroner',
  async (isDebt, typed, amount) => {
    // A business does not use `carInfo`. It is here to show below whether the shared new item has
    // been emptied.
    const editor = await open(AddBusinessItemComponent, { isDebt, newItem: { carInfo: {} } });
    expect(editor.isReady('add-item-button')).toBe(false);
    await editor.click('add-item-button');
    expect(editor.sent()).toEqual([]);

    await editor.type('name-of-business-input', 'Holm');
    await editor.type('value-input', typed);
    await editor.click('add-item-button');
    // The second click comes before any outcome, and must not send a second request.
    await editor.click('add-item-button');
    expect(editor.sent()).toEqual([
      {
        type: '[Wea/PostWealthItem] request',
        isDebt: isDebt === 'true',
        item: {
          classType: 'BusinessWealthItem',
          name: 'Holm',
          description: '',
          value: dkk(amount),
          category: 'BUSINESS',
          ownership: annas,
          externalSource: false,
          excludeValueFromTotal: false,
          excludeFromSharedView: false,
        },
      },
    ]);
    // After a failure the form, the modal and the shared new item stay as they are, so the
    // customer can try again without typing everything anew.
    await editor.end(WealthActions.postWealthItemFailed());
    expect((editor.get('name-of-business-input') as HTMLInputElement).value).toBe('Holm');
    expect([editor.modal.isClosed, TestBed.inject(NEW_WEALTH_ITEM).carInfo]).toEqual([false, {}]);
    await editor.click('add-item-button');
    await editor.end(WealthActions.postWealthItemSuccess({ createdItem: business }));
    // Success empties the shared new item, or the next one would start with the old `carInfo`.
    expect([editor.modal.isClosed, TestBed.inject(NEW_WEALTH_ITEM).carInfo]).toEqual([true, undefined]);
  },
);

test('an item can be updated only when something has changed', async () => {
  // Debts are stored with a negative amount. The exclusion starts as true, so that the test can
  // switch it off.
  const wealthItem = { ...business, value: dkk(-1000), excludeFromSharedView: true };
  const editor = await open(AddBusinessItemComponent, { props: { wealthItem, isDebt: true } });
  // Shown with a real minus sign instead of a hyphen, and with a dot between the thousands.
  expect((editor.get('value-input') as HTMLInputElement).value).toBe('−1.000');
  expect(editor.isReady('update-button')).toBe(false);

  await editor.type('name-of-business-input', '!');
  expect(editor.isReady('update-button')).toBe(true);
  // Typing the old name again leaves nothing to save, because the comparison is with the stored
  // item and not with the history of edits.
  await editor.retype('name-of-business-input', 'Holm');
  expect(editor.isReady('update-button')).toBe(false);

  // Typed without a sign, yet sent as −2000, because the item is a debt.
  await editor.retype('value-input', '2000');
  await editor.toggle('exclude-item-value-selector', true);
  await editor.toggle('exclude-from-shared-view-selector', false);
  await editor.click('update-button');
  // `toMatchObject` compares arrays by length and order, so `delta` must have just these entries.
  // The name is missing because it ended up unchanged.
  expect(editor.sent()).toMatchObject([
    {
      isDebt: true,
      delta: ['value', 'exclude_value_from_total', 'exclude_from_shared_view'],
      item: { id: 'item', value: dkk(-2000), excludeValueFromTotal: true, excludeFromSharedView: false },
    },
  ]);
});

test('a required field that was emptied must be filled in, even if something else has changed', async () => {
  const editor = await open(AddBusinessItemComponent, { props: { wealthItem: business, isDebt: false } });
  // This change alone would be worth saving, so the refusal below must come from the value.
  editor.manipulation.categoryChanged('OTHER');
  // For this required field, 0 counts as not filled in.
  await editor.retype('value-input', '0');
  await editor.click('update-button');
  expect(editor.sent()).toEqual([]);
  expect(editor.modal.isClosed).toBe(false);
});

test('deletes an item with its stored values, not the typed ones', async () => {
  const editor = await open(AddBusinessItemComponent, { props: { wealthItem: business, isDebt: false } });
  await editor.type('name-of-business-input', '!');
  await editor.click('delete-button');
  expect(editor.sent()).toEqual([{ type: '[Wea/DeleteWealthItem] request', item: business, isDebt: false }]);
  await editor.end(WealthActions.deleteWealthItemSuccess({ itemToDelete: business }));
  expect(editor.modal.isClosed).toBe(true);
});

test('closes if the outcome of a change is unknown, because a second try could make the change twice', async () => {
  const editor = await open(AddBusinessItemComponent, { props: { wealthItem: business, isDebt: false } });
  await editor.click('delete-button');
  await editor.end(WealthActions.itemChangeUnknown());
  expect(editor.modal.isClosed).toBe(true);
});

test('changes of one item do not affect the next one', async () => {
  const editor = await open(AddBusinessItemComponent, { props: { wealthItem: business, isDebt: false } });
  editor.manipulation.categoryChanged('OTHER');
  editor.manipulation.excludeFromSharedViewChanged(true);
  const seen: unknown[] = [];
  editor.manipulation.getWealthItemIdObservable().subscribe((id) => seen.push(id));
  editor.manipulation.getExcludeFromSharedViewObservable().subscribe((isExcluded) => seen.push(isExcluded));
  editor.fixture.destroy();
  // Each observable emits on subscription, which gives 'item' and true. Destroying the editor then
  // resets both, in the same order.
  expect(seen).toEqual(['item', true, undefined, false]);
});

test('a new item that was moved to another category can be moved back', async () => {
  const editor = await open(AddBusinessItemComponent);
  // The first round moves the item from 'BUSINESS' to 'OTHER'. The second opens the drawer again,
  // where 'OTHER' is now current and 'BUSINESS' is still the default.
  for (const currentCategory of ['BUSINESS', 'OTHER']) {
    await editor.click('change-category');
    expect(editor.overlays.modals.at(-1)!.config.componentProps).toMatchObject({
      currentCategory,
      defaultCategory: 'BUSINESS',
    });
    await editor.overlays.closeTopmost('OTHER');
    await editor.fixture.whenStable();
  }
});

test('an item keeps its owners if it is opened while the editor of another item closes', async () => {
  const { manipulation, fixture } = await open(AddBusinessItemComponent, {
    props: { wealthItem: business, isDebt: false },
  });
  // The next item takes over while the first editor still exists. The returned function ends the
  // manipulation of this item only.
  const close = manipulation.setWealthItemUnderManipulation(itemOf({ id: 'next' }));
  const seen: unknown[] = [];
  manipulation.getWealthItemIdObservable().subscribe((id) => seen.push(id));
  fixture.destroy();
  // The first editor no longer owns the manipulation, so its end must not add an undefined here.
  expect(seen).toEqual(['next']);
  close();
  expect(seen).toEqual(['next', undefined]);
});

test('a loan that has been paid off is still a loan', async () => {
  // With an amount of 0 the sign cannot tell a loan from a possession, so the class type has to.
  const wealthItem = itemOf({ classType: 'MortgageWealthItem', category: 'REAL_ESTATE', name: 'Loan', value: dkk(0) });
  TestBed.configureTestingModule({ providers: provideMyFinancesTesting() });
  // The props that the service picks are under test here. They are taken from the modal it opens
  // and given to the editor afterwards.
  await TestBed.inject(WealthItemEditorService).open(wealthItem, false);
  const props = TestBed.inject(FakeOverlays).modals[0].config.componentProps as object;
  // `open` configures the test module again, which TestBed refuses once something has been
  // injected.
  TestBed.resetTestingModule();
  const editor = await open(AddRealEstateItemComponent, { props });
  await editor.type('value-input', '500');
  await editor.click('update-button');
  // The 500 was typed without a sign; −500 proves that the editor treats the item as a debt.
  expect(editor.sent()).toMatchObject([
    { delta: ['value'], item: { classType: 'MortgageWealthItem', value: dkk(-500) } },
  ]);
});

// The same two fields fill different properties. A home gets an address and an appraisal, a loan
// gets a name and a negative value of its own.
test.each([
  [undefined, { classType: 'RealEstateWealthItem', address: 'Elm 1', appraisals: [{ value: dkk(500) }] }],
  ['true', { classType: 'MortgageWealthItem', name: 'Elm 1', value: dkk(-500), mortgageType: 'UNKNOWN' }],
])('adds a home, or a loan in a home (isDebt "%s")', async (isDebt, item) => {
  const editor = await open(AddRealEstateItemComponent, { isDebt });
  await editor.type('address-input', 'Elm 1');
  await editor.type('value-input', '500');
  await editor.click('add-item-button');
  expect(editor.sent()).toMatchObject([{ item: { ...item, category: 'REAL_ESTATE' } }]);
});

test.each([
  [
    AddRealEstateItemComponent,
    itemOf({ classType: 'RealEstateWealthItem', category: 'REAL_ESTATE', address: 'Elm 1' }),
    'address-input',
  ],
  [
    AddVehicleItemComponent,
    itemOf({ classType: 'VehicleWealthItem', category: 'VEHICLE', description: 'Car', registrationNumber: 'AB1' }),
    'description-input',
  ],
])('%o keeps the appraisal if only the name of the item changes', async (component, item, field) => {
  // Only the first of the two appraisals is sent back, with its type and date untouched.
  const appraisals = [{ value: dkk(900), appraisalType: 'MANUAL', appraisalDate: '2026-01-02' }, { value: dkk(800) }];
  const editor = await open(component, { props: { wealthItem: { ...item, appraisals }, isDebt: false } });
  expect(editor.isReady('update-button')).toBe(false);
  await editor.type(field, '2');
  await editor.click('update-button');
  // The id of a field is the property's name with '-input' added, so 'address-input' gives
  // 'address'.
  const delta = [field.replace('-input', '')];
  expect(editor.sent()).toMatchObject([{ delta, item: { appraisals: [appraisals[0]] } }]);
});

test('the form for a vehicle is filled in with the result of the search, and the registration number with capital letters', async () => {
  const carInfo = { licensePlateNumber: 'ab', description: 'Red van' };
  const editor = await open(AddVehicleItemComponent, { newItem: { carInfo } });
  // The field already holds 'ab' from the search. Adding 'c 1' and capitalising gives 'ABC 1',
  // with the space kept.
  await editor.type('registration-number-input', 'c 1');
  await editor.type('value-input', '500');
  await editor.click('add-item-button');
  expect(editor.sent()).toMatchObject([
    {
      item: {
        description: 'Red van',
        registrationNumber: 'ABC 1',
        appraisals: [{ value: dkk(500), appraisalType: 'MANUAL' }],
      },
    },
  ]);
  await editor.click('back-button');
  // `goBack` replaces the leading '../' of an address by '/'.
  expect(editor.overlays.modalRoutes).toEqual(['/add-remote-vehicle-intro']);
});

test('the form for a vehicle loan has no button back to the search', async () => {
  expect((await open(AddVehicleItemComponent, { isDebt: 'true' })).has('back-button')).toBe(false);
});

test('adds the car that the search found', async () => {
  const carInfo = {
    licensePlateNumber: 'AB12345',
    makeAndModel: 'Norvik Fjeld',
    year: 2019,
    valuation: dkk(90_000),
    valuationDate: '2026-10-05',
  };
  const editor = await open(AddRemoteVehicleItemComponent, { newItem: { carInfo } });
  // The stored date has the year first; the screen shows day, month and year.
  expect(editor.get('valuation-date').textContent).toBe('05.10.2026');
  await editor.click('add-item-button');
  // `includeExternalAppraisals` marks a car from the search. In the last table of this file it
  // decides which vehicle editor opens.
  expect(editor.sent()).toMatchObject([
    {
      item: {
        includeExternalAppraisals: true,
        registrationNumber: 'AB12345',
        makeAndModel: 'Norvik Fjeld',
        year: 2019,
        appraisals: [{ value: dkk(90_000), appraisalDate: '2026-10-05' }],
      },
    },
  ]);
});

test('goes to the search if no car has been found yet', async () => {
  // Without `newItem` there is no `carInfo`, and the component moves on by itself, before any
  // click.
  const { overlays } = await open(AddRemoteVehicleItemComponent);
  expect(overlays.modalRoutes).toEqual(['/add-remote-vehicle-intro']);
});

test('a new pension counts as savings, and belongs to one person', async () => {
  const editor = await open(AddDescribedItemComponent, { data: { classType: 'PensionWealthItem' } });
  await editor.type('description-input', 'Pension');
  await editor.type('value-input', '500');
  await editor.click('change-ownership');
  // The two labels must be the whole list, so "somebody else" is not on offer for a pension.
  expect(editor.overlays.modals[0].config.componentProps).toMatchObject({
    ownershipConfig: { hasOwnRadioItems: true, radioItems: [{ label: 'Anna Holm' }, { label: 'Bo Holm' }] },
  });
  await editor.click('add-item-button');
  expect(editor.sent()).toMatchObject([{ item: { calculatedAsSavings: true, category: 'PENSION' } }]);
});

test('new owners are kept only if the customer saves them', async () => {
  const editor = await open(AddBusinessItemComponent, { props: { wealthItem: business, isDebt: false } });
  // The first round dismisses the drawer and the second saves.
  for (const [isSaved, icon] of [
    [undefined, 'person-outline'],
    [true, 'common'],
  ] as const) {
    await editor.click('change-ownership');
    // Plays the part of the selector, which publishes a choice while the drawer is still open.
    editor.manipulation.ownershipChanged({ shares: [{ customerId: anna, share: 0.5 }, { share: 0.5 }] });
    await editor.overlays.closeTopmost(isSaved);
    await editor.fixture.whenStable();
    // After the dismissal the old owners are back and there is nothing to update. Only the round
    // marked 'common' leaves a change.
    expect(editor.isReady('update-button')).toBe(icon === 'common');
  }
});

test('owners get equal shares, and at least one must be a customer of the view', async () => {
  const ownership: Ownership = { shares: [{ customerId: anna, share: 0.7 }, { share: 0.2 }, { share: 0.1 }] };
  const drawer = await open(ChangeOwnershipDrawerComponent, { props: { ownership } });
  // The input feeds the checkboxes, while the save button depends on the service, so both need the
  // same start.
  drawer.manipulation.ownershipChanged(ownership);
  let chosen: Ownership | undefined;
  drawer.manipulation.getOwnershipObservable().subscribe((one) => (chosen = one));
  // The harness finds elements by id, so the checkbox inside the option is given one first.
  const tick = (id: string, checked: boolean) => {
    drawer.get(`checkbox-ownership-${id}`).querySelector('ion-checkbox')!.id = id;
    return drawer.change(id, checked);
  };

  await tick(anna, false);
  // Both outsiders belong to the single row 'other', so two owners remain with half each. Neither
  // is a customer, which blocks saving.
  expect(chosen).toEqual({ shares: [{ share: 0.5 }, { share: 0.5 }] });
  expect(drawer.isReady('save-ownership-button')).toBe(false);
  await tick(anna, true);
  // `toBe` asks for the very same object: the shares are 0.7, 0.2 and 0.1 again, not a third each.
  expect(chosen).toBe(ownership);
  await tick('other', false);
  await tick(bo, true);
  // Unticking 'other' removed both outsiders at once, so Anna and Bo share evenly.
  expect(chosen).toEqual({
    shares: [
      { customerId: anna, share: 0.5 },
      { customerId: bo, share: 0.5 },
    ],
  });
  await drawer.click('save-ownership-button');
  expect(drawer.modal.result).toBe(true);
});

test('a debt can be moved to any category except pensions', async () => {
  // Deliberately at odds with the item set below, which is in 'ACCOUNT' and has no default of its
  // own. That 'ACCOUNT' is marked as the default shows that the item wins over the inputs.
  const props = { currentCategory: 'OTHER', defaultCategory: 'VEHICLE', isDebt: true };
  const drawer = await open(ChangeCategoryDrawerComponent, { props });
  drawer.manipulation.setWealthItemUnderManipulation(itemOf({ category: 'ACCOUNT' }));
  await drawer.fixture.whenStable();
  expect(drawer.get('category-change-item-ACCOUNT').textContent).toContain('drawer.default');
  expect(drawer.get('category-change-item-PENSION').textContent).toContain('drawer.not-for-debts');
  await drawer.click('category-change-item-PENSION');
  expect(drawer.modal.isClosed).toBe(false);
  await drawer.click('category-change-item-ACCOUNT');
  expect(drawer.modal.result).toBe('ACCOUNT');
});

/**
 * A loan from an external source. Even when changes are allowed it opens in the read-only details,
 * and its switch for shared views is absent.
 */
const mortgage = itemOf({
  classType: 'MortgageWealthItem',
  category: 'REAL_ESTATE',
  externalSource: true,
  name: 'Loan',
  mortgageType: 'BQ',
  nonShareableMortgage: true,
  value: dkk(-1000),
});

test('the category and the exclusions can be changed for an item that the bank fetches', async () => {
  const props = { wealthItem: mortgage, isDebt: true, manipulationAllowed: true };
  const details = await open(ReadOnlyWealthItemDetailsComponent, { props });
  expect(details.get('update-button')).toHaveProperty('disabled', true);
  expect(details.has('exclude-from-shared-view-selector')).toBe(false);
  await details.click('change-category');
  await details.overlays.closeTopmost('OTHER');
  await details.fixture.whenStable();
  await details.click('update-button');
  // Only the category differs. The amount goes back with the sign it was stored with.
  expect(details.sent()).toMatchObject([
    { type: '[Wea/PatchWealthItem] request', item: { id: 'item', category: 'OTHER', value: dkk(-1000) } },
  ]);
  await details.end(WealthActions.updateWealthItemSuccess({ updatedItem: mortgage }));
  expect(details.modal.isClosed).toBe(true);
});

test('there is no save button if the item may not be changed', async () => {
  // Adds the amount in the original currency, which must appear as well as the one in kroner.
  const wealthItem = { ...mortgage, originalCurrencyValue: { amount: -134, currencyCode: 'EUR' } };
  const props = { wealthItem, isDebt: true, manipulationAllowed: false };
  const details = await open(ReadOnlyWealthItemDetailsComponent, { props });
  expect(details.has('update-button')).toBe(false);
  expect(details.text()).toContain('cannot-edit-display-settings-disclaimer');
  // `\s` also accepts a no-break space before the currency, and the flag `s` lets `.*` run across
  // line breaks to the second amount.
  expect(details.text()).toMatch(/−1\.000\skr\..*−134/s);
});

// The class type picks the editor, and external appraisals pick between the two for vehicles. The
// last two rows lead to the details: one item may not be changed, the other comes from the bank.
test.each([
  [business, true, AddBusinessItemComponent],
  [itemOf({ classType: 'MortgageWealthItem' }), true, AddRealEstateItemComponent],
  [itemOf({ classType: 'VehicleWealthItem' }), true, AddVehicleItemComponent],
  [itemOf({ classType: 'VehicleWealthItem', includeExternalAppraisals: true }), true, AddRemoteVehicleItemComponent],
  [itemOf({ classType: 'OtherWealthItem' }), true, AddDescribedItemComponent],
  [business, false, ReadOnlyWealthItemDetailsComponent],
  [mortgage, true, ReadOnlyWealthItemDetailsComponent],
])('opens the right editor or details for %o, once', async (item, manipulationAllowed, component) => {
  TestBed.configureTestingModule({ providers: provideMyFinancesTesting() });
  const service = TestBed.inject(WealthItemEditorService);
  // Both calls start before either has finished, like a double click, and still only one modal may
  // open.
  await Promise.all([service.open(item, false, manipulationAllowed), service.open(item, false, manipulationAllowed)]);
  expect(TestBed.inject(FakeOverlays).modals.map(({ config }) => config.component)).toEqual([component]);
});
