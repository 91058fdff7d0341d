/*
 * Tests the screens that add an item, take an identity number or create a shared draft. The show
 * helper sets up the test module with fakes, creates one component and returns its fixture
 * together with the gateway, the new item and the opened routes. A test then sets the fake
 * answers, types or clicks, waits until the fixture is stable, and checks what was shown, stored,
 * requested or opened.
 */
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { Store } from '@ngrx/store';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { type FakeModalRef, FakeOverlays, kitHarness, provideModal } from '@tx-q7700/kit/testing';
import { ModalRef, Overlays } from '@tx-q7700/kit';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { DraftViewActions, NEW_WEALTH_ITEM, WealthActions, WealthStateActions } from '../contract';
import { type MyFinancesTestingOptions, provideMyFinancesTesting } from '../testing';
import { AddItemMenuComponent } from './add-item-menu.component';
import { AddRemoteVehicleIntroComponent } from './add-remote-vehicle-intro.component';
import { AdvisorCreateSharedViewComponent } from './advisor-create-shared-view.component';
import { CprNumberInputFormComponent } from './cpr-number-input-form.component';

const CARS = 'GET wea/my-finances/v1/cars/';
const CHECK = 'POST wea/my-finances/v1/sharing/check';
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });

/**
 * isDebt is text, as in a real query parameter. It reaches the component through of(), which emits
 * on subscription, as the requireSync in AddItemMenuComponent demands. Options and route must be
 * provided before the component is created.
 */
function show<T>(component: Type<T>, options: MyFinancesTestingOptions = {}, isDebt = 'false') {
  TestBed.configureTestingModule({
    providers: [
      provideMyFinancesTesting(options),
      provideModal(),
      { provide: ActivatedRoute, useValue: { queryParamMap: of(convertToParamMap({ isDebt })) } },
    ],
  });
  const fixture = TestBed.createComponent(component);
  const overlays = TestBed.inject(FakeOverlays);
  // The spy is set after the component exists, which works because the component looks up
  // navigateToModal on the service at each call. The tests read routes after later clicks, through
  // this same array.
  return {
    fixture,
    ...kitHarness(fixture),
    element: fixture.nativeElement as HTMLElement,
    gateway: TestBed.inject(FakeGateway),
    newItem: TestBed.inject(NEW_WEALTH_ITEM),
    navigate: vi.spyOn(TestBed.inject(Overlays), 'navigateToModal'),
    routes: overlays.modalRoutes,
  };
}

/**
 * Not in the order of the menu, so that the first test also proves the sorting.
 */
const allowed = {
  state: {
    allowedValueCategories: ['VEHICLE', 'OTHER', 'REAL_ESTATE'],
    allowedDebtCategories: ['VEHICLE'],
  },
} satisfies MyFinancesTestingOptions;

test('the menu shows the categories that the bank allows, and clears the data of an earlier addition', async () => {
  const menu = show(AddItemMenuComponent, allowed);
  await menu.fixture.whenStable();
  const ids = () => [...menu.element.querySelectorAll('kit-item')].map(({ id }) => id);
  expect(ids()).toEqual(['real-estate-value-item', 'vehicle-value-item', 'other-value-item']);

  menu.newItem.category = 'BUSINESS';
  menu.newItem.carInfo = { description: 'An earlier car' };
  await menu.click('vehicle-value-item');
  expect({ ...menu.newItem }).toEqual({ category: 'VEHICLE', carInfo: undefined });
  expect(menu.routes).toEqual(['/add-remote-vehicle-intro']);
});

test('the customer switches between values and debts, also while the bank answers, and enters a car loan by hand', async () => {
  const menu = show(AddItemMenuComponent, allowed, 'true');
  // The action reaches the store right after the click, before the view has settled, and the
  // chosen segment has to survive it. Index 0 is the values, 1 the debts.
  const choose = async (index: number) => {
    menu.element.querySelectorAll<HTMLElement>('[role=tab]')[index]!.click();
    TestBed.inject(Store).dispatch(WealthActions.getHistoricalDataFailed());
    await menu.fixture.whenStable();
  };
  await menu.fixture.whenStable();
  expect(menu.get('vehicle-debt-item')).toBeTruthy();
  await choose(0);
  expect(menu.get('vehicle-value-item')).toBeTruthy();
  await choose(1);
  await menu.click('vehicle-debt-item');
  expect(menu.navigate).toHaveBeenCalledWith('/add-vehicle-item', { queryParams: { isDebt: 'true' } });
});

test('finds a car by its registration number, which is changed to capital letters', async () => {
  const search = show(AddRemoteVehicleIntroComponent);
  const car = { licensePlateNumber: 'EK41207', valuation: dkk(356_000), makeAndModel: 'Norvik' };
  // The answer is stored under the number in capitals without spaces, so it is found just if the
  // component has turned 'ek 41 207' into that.
  search.gateway.answers = { [`${CARS}EK41207`]: car };
  await search.fixture.whenStable();
  await search.type('registration-number-input', 'ek 41 207');
  await search.click('search-button');
  expect(search.newItem.carInfo).toEqual(car);
  expect(search.routes).toEqual(['/add-remote-vehicle']);
});

// The columns are the title, the answer of the gateway and the description expected in the manual
// form.
test.each([
  ['has no value', { licensePlateNumber: 'A1', description: 'Old car' }, 'Old car'],
  ['is worth nothing', { licensePlateNumber: 'A1', valuation: dkk(0), description: 'Old car' }, 'Old car'],
  ['is unknown', undefined, undefined],
])('if a car %s, the customer enters it by hand', async (_, answer, description) => {
  const search = show(AddRemoteVehicleIntroComponent);
  search.gateway.answers = { [`${CARS}A1`]: answer };
  await search.fixture.whenStable();
  const enter = async () => {
    search.get('registration-number-input').dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    await search.fixture.whenStable();
  };
  // The field is still empty, so Enter must send nothing.
  await enter();
  expect(search.gateway.requests).toEqual([]);

  await search.type('registration-number-input', 'A1');
  await enter();
  await enter();
  expect(search.gateway.requests).toHaveLength(1);
  expect(search.element.textContent).toContain('remote-search-error-message');
  expect(search.get('search-button').ariaDisabled).toBe('true');

  await search.click('manual-button');
  expect(search.newItem.carInfo).toEqual({ licensePlateNumber: 'A1', ...(description && { description }) });
  expect(search.routes).toEqual(['/add-vehicle-item']);

  // Typed after the text that is there, giving 'A12'. The new number must drop both the error and
  // the description of A1.
  await search.type('registration-number-input', '2');
  expect(search.element.textContent).not.toContain('remote-search-error-message');
  await search.click('manual-button');
  expect(search.newItem.carInfo).toEqual({ licensePlateNumber: 'A12' });
});

test('the identity number is emitted when it is complete', async () => {
  const { fixture, element } = show(CprNumberInputFormComponent);
  const emitted: string[] = [];
  fixture.componentInstance.cprNo.subscribe((number) => emitted.push(number));
  fixture.componentInstance.cprNoNotCompletelyFilled.subscribe(() => emitted.push('incomplete'));
  fixture.componentRef.setInput('message', 'Unknown');
  await fixture.whenStable();
  const field = element.querySelector('input')!;
  const type = async (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await fixture.whenStable();
  };
  const judge = async (isValid: boolean) => {
    fixture.componentRef.setInput('cprNoValid', isValid);
    await fixture.whenStable();
    return element.textContent.includes('Unknown');
  };

  await type('281082000');
  expect(field.value).toBe('281082-000');
  await judge(true);
  // The number is still one digit short, so the verdict shows no message.
  expect(await judge(false)).toBe(false);
  await type('281082-0003');
  await type('281082-00034');
  // The hyphen isn't part of the emitted number, and the eleventh digit adds nothing to the list.
  expect(emitted).toEqual(['incomplete', '2810820003']);
  expect(element.textContent).not.toContain('Unknown');
  // Back to true first, since setting an input to the value it already has changes nothing.
  await judge(true);
  // Until the field loses the focus, it shows that the last digit was too many.
  field.dispatchEvent(new Event('focusout', { bubbles: true }));
  expect(await judge(false)).toBe(true);
  await type('281082-000');
  expect(emitted.at(-1)).toBe('incomplete');
});

test('an adviser creates a draft for two customers of the bank', async () => {
  const modal = show(AdvisorCreateSharedViewComponent);
  const store = TestBed.inject(Store);
  // The spy still calls the real dispatch, which the action further down needs to reach the store.
  const dispatch = vi.spyOn(store, 'dispatch');
  await modal.fixture.whenStable();
  const field = modal.element.querySelector('input')!;
  const create = async (number: string, canShare: boolean) => {
    modal.gateway.answers = { [CHECK]: { canShare } };
    field.value = number;
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await modal.fixture.whenStable();
    await modal.click('create-shared-view-button');
  };

  await create('1111111111', false);
  expect(modal.element.textContent).toContain('unknown-customer');
  expect(dispatch).not.toHaveBeenCalled();

  await create('2810820003', true);
  expect(dispatch).toHaveBeenCalledWith(DraftViewActions.createDraft({ cprNumber: '2810820003' }));
  // The modal closes when this flag is in the store.
  store.dispatch(WealthStateActions.updateFlags({ flags: { closeDraftModal: true } }));
  await modal.fixture.whenStable();
  expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true);
});
