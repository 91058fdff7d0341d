/*
 * Tests the steps for creating a budget through their rendered components, with a fake gateway for
 * the requests and fake overlays that record which modal routes were opened. Each test shows a
 * component, acts on its buttons, input or checkboxes, and then checks the text, the controller's
 * state or the body that was sent. Most of the account tests set the name on the controller first,
 * because the account step otherwise leads back to the name.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { beforeEach, expect, it } from 'vitest';
import { provideBudgetTesting } from '../testing';
import { CategorizationOptinComponent } from './categorization-optin.component';
import { CreateBudgetAccountComponent } from './create-budget-account.component';
import { CreateBudgetNameComponent } from './create-budget-name.component';
import { CreateBudgetController } from './create-budget.controller';

const URL = 'cvx/micro/budget';
const part = (publicId: string) => ({ publicId, name: `Part ${publicId}` });
const inTax = { ...part('tax'), balance: { amount: 250, currencyCode: 'DKK' } };
/**
 * Gives five checkboxes in this order: Salary, House, then heat, rent and tax as the shadow
 * accounts of House. The tests choose them by these indexes, 0 to 4.
 */
const accounts = [
  {
    accountId: { publicId: 'salary' },
    name: 'Salary',
    selected: true,
    balance: { amount: 900, currencyCode: 'DKK' },
    showDisposalAmount: true,
    disposalAmount: { amount: 1700, currencyCode: 'DKK' },
  },
  { accountId: { publicId: 'house' }, name: 'House', shadowAccounts: [part('heat'), part('rent'), inTax] },
];

let gateway: FakeGateway;

beforeEach(() => {
  // Adds an empty function only where the DOM has no scrollIntoView of its own.
  Element.prototype.scrollIntoView ??= () => {};
  TestBed.configureTestingModule({ providers: [provideBudgetTesting(), provideModal()] });
  gateway = TestBed.inject(FakeGateway);
  // Only the accounts have an answer at first. A test that needs the budget to be created must add
  // an answer for the POST.
  gateway.answers = { [`GET ${URL}/accounts`]: accounts };
});

async function show(component: Type<unknown>) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  // Queries again on each call, so that the result also fits after the component has rendered
  // other checkboxes.
  const boxes = () => [...root.querySelectorAll<HTMLIonCheckboxElement>('ion-checkbox')];
  return {
    root,
    boxes,
    checked: () => boxes().map(({ checked }) => checked),
    async choose(index: number, checked = true) {
      // The event only reports a new value and doesn't change the checkbox. What is read as
      // checked afterwards was therefore set by the component.
      boxes()[index].dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await fixture.whenStable();
    },
    async press(text: string) {
      // Takes the first button that contains the text, and throws if there is none.
      [...root.querySelectorAll('button')].find((button) => button.textContent.includes(text))!.click();
      await fixture.whenStable();
    },
    async type(text: string) {
      const field = root.querySelector('input')!;
      field.value = text;
      // Setting the value from code fires no event, so the component learns about the text only
      // through this one.
      field.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
  };
}
/**
 * The body of the first budget that was sent, or undefined if none was.
 */
const sentBudget = () => gateway.requests.find(({ request }) => request === `POST ${URL}`)?.body;
const routes = () => TestBed.inject(FakeOverlays).modalRoutes;

it('accepts names in all languages, but no special characters', async () => {
  const { root, type, press } = await show(CreateBudgetNameComponent);
  await press('next-btn');
  await type('   ');
  await press('next-btn');
  await type('<b>House');
  expect(root.textContent).toContain('budget-name-invalid');
  await press('next-btn');
  // An empty name, a name of spaces and a name with angle brackets have each been tried by now,
  // and none of them opened the next step.
  expect(routes()).toEqual([]);

  await type(' Børn & hus (2027) ');
  await press('next-btn');
  expect(routes()).toEqual(['/create/budget-account']);
  // The spaces at both ends are gone, while the letter ø, the ampersand and the brackets stay.
  expect(TestBed.inject(CreateBudgetController).state().name).toBe('Børn & hus (2027)');
});

it('sends the selected accounts, or only the selected shadow accounts', async () => {
  TestBed.inject(CreateBudgetController).nextBtnBudgetNameClicked('House');
  const { checked, choose, press, root } = await show(CreateBudgetAccountComponent);
  expect(checked()).toEqual([false, false, false, false, false]);
  // The disposal amount of 1700 comes before the balance of 900.
  expect(root.querySelector('kit-option')!.textContent).toMatch(/disposal\s+1\.700,00\s+900,00/);
  expect(root.textContent).toMatch(/Part tax\s*250,00/);
  await press('create-btn');
  // Nothing is sent as long as no account is selected.
  expect(sentBudget()).toBeUndefined();

  // Selecting House also selects its three shadow accounts.
  await choose(1);
  expect(checked()).toEqual([false, true, true, true, true]);
  // Without rent, House itself is no longer checked, but heat and tax stay selected.
  await choose(3, false);
  expect(checked()).toEqual([false, false, true, false, true]);
  await choose(0);
  await press('create-btn');
  // House is replaced by its two selected shadow accounts. They come before Salary because House
  // was chosen first.
  expect(sentBudget()).toMatchObject({
    budgetName: 'House',
    budgetAccounts: [part('heat'), part('tax'), { name: 'Salary', publicId: 'salary' }],
  });
});

it('offers the accounts that exist when it is opened', async () => {
  const offered = async () => {
    const { press, type } = await show(CreateBudgetNameComponent);
    await type('House');
    await press('next-btn');
    return (await show(CreateBudgetAccountComponent)).boxes().length;
  };
  // Two accounts and three shadow accounts make five checkboxes.
  expect(await offered()).toBe(5);
  // Going through both steps has sent a single request.
  expect(gateway.requests).toHaveLength(1);
  gateway.answers[`GET ${URL}/accounts`] = [...accounts, { accountId: { publicId: 'new' }, name: 'New' }];
  // The new account has no shadow accounts and adds one checkbox. The number would stay at 5 if
  // the second opening reused the earlier list.
  expect(await offered()).toBe(6);
});

it('shows a message if there are no accounts', async () => {
  gateway.answers[`GET ${URL}/accounts`] = [];
  TestBed.inject(CreateBudgetController).nextBtnBudgetNameClicked('House');
  const { root } = await show(CreateBudgetAccountComponent);
  expect(root.textContent).toContain('account-step.none');
  expect(root.textContent).not.toContain('create-btn');
});

it('removes an account when its last shadow account is deselected', async () => {
  TestBed.inject(CreateBudgetController).nextBtnBudgetNameClicked('House');
  const { choose } = await show(CreateBudgetAccountComponent);
  // Index 2 is heat, so House gets into the selection through one shadow account alone.
  await choose(2);
  expect(TestBed.inject(CreateBudgetController).state().selectedAccounts).toHaveLength(1);
  await choose(2, false);
  expect(TestBed.inject(CreateBudgetController).state().selectedAccounts).toEqual([]);
});

it("keeps the customer's input until the budget has been created", async () => {
  const controller = TestBed.inject(CreateBudgetController);
  controller.nextBtnBudgetNameClicked('House');
  const { choose, press, checked, root } = await show(CreateBudgetAccountComponent);
  await choose(0);
  await press('create-btn');
  // The POST has no answer yet, so no budget was created and the name has to stay.
  expect(controller.state().name).toBe('House');

  gateway.answers[`GET ${URL}/accounts`] = undefined;
  controller.refreshAccounts();
  // Polls because the refresh was started on the controller, not by a helper that waits until the
  // component is stable.
  await expect.poll(() => root.querySelector('app-error-display')).not.toBeNull();
  gateway.answers = { [`GET ${URL}/accounts`]: accounts, [`POST ${URL}`]: { id: 5 } };
  await press('retry');
  // The selection of Salary has survived both the failed refresh and the new list.
  expect(checked()[0]).toBe(true);

  await press('create-btn');
  // Only the successful creation resets the name and the selection.
  expect(controller.state()).toEqual({ name: '', selectedAccounts: [] });
});

it('starts with the name, even if the second step was opened by its address', async () => {
  await show(CreateBudgetAccountComponent);
  // No name was set in this test, and that is what sends the customer back.
  expect(routes()).toEqual(['/create/budget-name']);
});

it('stores the consent before the next step', async () => {
  const { press } = await show(CategorizationOptinComponent);
  await press('Afvis');
  expect(localStorage['budget-categorization']).toBeUndefined();
  await press('Giv samtykke');
  expect(localStorage['budget-categorization']).toBe('categorization');
  // The single entry also shows that declining opened no further step.
  expect(routes()).toEqual(['/create/budget-name']);
});
