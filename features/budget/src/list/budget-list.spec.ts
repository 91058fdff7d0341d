/*
 * Runs the list page with its real controller and stores against a fake gateway, fake overlays and
 * fake permissions. Each test opens the page through `openList`, acts on the rendered elements and
 * then checks the rows, the sent requests, the opened modals or the navigation. Answers in the
 * gateway are keyed by method and path and can be replaced during a test, which is how a reload
 * gets a different result from the first load. Where the order of answers matters, `hold` delays
 * one until the test releases it.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER, of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { BudgetStore } from '../base';
import { provideBudgetTesting } from '../testing';
import { BudgetListController } from './budget-list.controller';
import { BudgetListPage } from './budget-list.page';

const URL = 'cvx/micro/budget';
const account = { name: 'Salary', publicId: 'a' };
/**
 * One active budget, and one whose accounts the customer can't access. The ids are a string and a
 * number, so both forms pass through the page.
 */
const budgets = [
  { id: '1', name: 'Every day', status: 'ACTIVE', accounts: [account, { name: 'Food', publicId: 'b' }] },
  { id: 2, name: 'Dad', status: 'POWER_OF_ATTORNEY_MISSING', accounts: [account] },
];

/**
 * Configures the test bed, opens the page and waits until it has settled. The defaults describe a
 * customer on a desktop who has accepted the consent and has finished the introduction.
 */
async function openList({
  consent = true as boolean | 'unknown',
  isOnboarded = true,
  platforms = ['desktop'],
  answers = {},
  answerToConsent = true,
} = {}) {
  const openPermissionModal = vi.fn(async () => ({ valid: answerToConsent, reconfirmed: false }));
  const permissions = {
    // For 'unknown', the first check stays silent forever and the second fails, so the page has to
    // manage without an answer from either.
    hasValidPermission: () => (consent === 'unknown' ? NEVER : of(consent)),
    validatePermission: () => (consent === 'unknown' ? throwError(() => new Error('500')) : of(consent)),
    openPermissionModal,
  };
  TestBed.configureTestingModule({
    providers: [provideBudgetTesting({ permissions }), provideKitTesting({ platforms })],
  });
  const gateway = TestBed.inject(FakeGateway);
  // The given answers come last, so a test can replace a default, such as the list itself with a
  // 500.
  gateway.answers = { [`GET ${URL}`]: budgets, [`GET ${URL}/settings`]: { isOnboarded }, ...answers };
  // The router is replaced by a spy, because the target routes aren't configured here. Tests check
  // the URL only.
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const fixture = TestBed.createComponent(BudgetListPage);
  const element = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  return {
    ...kitHarness(fixture),
    fixture,
    element,
    gateway,
    navigate,
    openPermissionModal,
    overlays: TestBed.inject(FakeOverlays),
    // Reads the DOM anew on each call, because the rows change after a reload.
    rows: () => [...element.querySelectorAll<HTMLElement>('kit-item')],
    async press(text: string) {
      // The text can be a part of a translation key. If no button matches, the click throws and
      // the test fails at this point.
      [...element.querySelectorAll('button')].find((button) => button.textContent.includes(text))!.click();
      await fixture.whenStable();
    },
  };
}
const sent = (gateway: FakeGateway) => gateway.requests.map(({ request }) => request);

it('opens a budget, unless the customer has no access to its accounts', async () => {
  const { rows, navigate } = await openList();
  const [active, closed] = rows();
  expect(active.textContent).toContain('Salary, Food');
  expect(closed.textContent).toContain('power-of-attorney-missing');
  // This budget has the account 'Salary' in the data as well, but the row shows the status
  // instead.
  expect(closed.textContent).not.toContain('Salary');
  // The inactive row is clicked first, so that the check for no navigation isn't disturbed by the
  // active one.
  closed.click();
  expect(navigate).not.toHaveBeenCalled();
  active.click();
  expect(navigate).toHaveBeenCalledWith('/categorygroups/1');
});

it('deletes a budget after the customer has confirmed it', async () => {
  const { rows, navigate, overlays, gateway, fixture } = await openList({
    answers: { [`DELETE ${URL}/1`]: new Response(null, { status: 204 }) },
  });
  // Looks up the button each time, because the list may have been rendered again between the two
  // attempts.
  const deletion = () => rows()[0].querySelector('button')!;
  deletion().click();
  // Refusing the first alert must not send a request. The second alert, at index 1, is the one
  // that is confirmed.
  overlays.alerts[0].answer(false);
  await fixture.whenStable();
  expect(sent(gateway)).not.toContain(`DELETE ${URL}/1`);

  // Starts a reload whose answer is held back, so that it is still open when the budget is
  // deleted.
  const older = gateway.hold(`GET ${URL}`);
  fixture.debugElement.injector.get(BudgetListController).refresh();
  gateway.answers[`GET ${URL}`] = [budgets[1]];
  deletion().click();
  overlays.alerts[1].answer(true);
  // The confirmation, the DELETE request and the reload follow one another asynchronously, so the
  // test polls for the single row.
  await vi.waitFor(() => expect(rows()).toHaveLength(1));
  // The held answer now arrives with both budgets. It is older than the deletion and must not
  // bring the deleted row back.
  await older(budgets);
  expect(rows()).toHaveLength(1);
  expect(navigate).not.toHaveBeenCalled();
});

it("shows the budgets if the consent can't be read", async () => {
  const { rows } = await openList({ consent: 'unknown' });
  expect(rows()).toHaveLength(2);
});

it('shows delete buttons only to screen readers on a phone', async () => {
  const { rows } = await openList({ platforms: ['ios'] });
  // The button has to stay in the DOM for screen readers, so the test looks for the class and not
  // for a missing element.
  expect(rows()[0].querySelector('button')!.className).toContain('kit-hidden');
});

it('shows no budgets without the consent, and asks for it before a new budget', async () => {
  const { element, press, openPermissionModal, overlays, gateway } = await openList({
    consent: false,
    answers: { 'POST cvx/micro/spending/categories/consent': {} },
  });
  // The gateway still answers with two budgets. The empty state therefore comes from the missing
  // consent and not from an empty list.
  expect(element.querySelector('kit-empty-state')).not.toBeNull();
  await press('empty-state.button');
  // The modal opens only after the permission modal has been answered and the consent has been
  // processed, so one wait for stability may not be enough.
  await vi.waitFor(() => expect(overlays.modalRoutes).toEqual(['/create/budget-name']));
  expect(openPermissionModal).toHaveBeenCalledOnce();
  expect(sent(gateway)).toContain('POST cvx/micro/spending/categories/consent');
});

it("doesn't start a new budget if the customer refuses the consent", async () => {
  const { press, overlays, fixture } = await openList({ consent: false, answerToConsent: false });
  await press('empty-state.button');
  await fixture.whenStable();
  expect(overlays.modalRoutes).toEqual([]);
});

it('opens the introduction for a new customer', async () => {
  const { overlays } = await openList({ isOnboarded: false });
  expect(overlays.modalRoutes).toEqual(['/onboarding/automatic-budget']);
});

it("shows an error if the budgets can't be loaded, and loads them again", async () => {
  const { element, fixture, press, rows, gateway } = await openList({
    answers: { [`GET ${URL}`]: new Response(null, { status: 500 }) },
  });
  expect(element.querySelector('app-error-display')).not.toBeNull();
  // The answer to the retry is held and never released, so the page stays in its loading state.
  gateway.hold(`GET ${URL}`);
  await press('retry');
  // A second hold catches the request of the next refresh. This is the one that is answered below.
  const answer = gateway.hold(`GET ${URL}`);
  fixture.debugElement.injector.get(BudgetListController).refresh();
  await fixture.whenStable();
  // No budgets are known yet, but that must not be presented as a customer without budgets.
  expect(element.querySelector('kit-empty-state')).toBeNull();
  await answer(budgets);
  expect(rows()).toHaveLength(2);
});

it('opens a new budget, or informs the customer that the outcome is unknown', async () => {
  const { element, fixture, navigate, gateway, overlays, rows } = await openList();
  const store = TestBed.inject(BudgetStore);
  // Creates the budget directly in the store, as the list only has to react to the outcome.
  const create = async () => {
    store.createBudget({ budgetName: 'New', budgetAccounts: [account] });
    await fixture.whenStable();
  };
  // The outcome of the new budget is unknown, so the list is loaded again.
  gateway.answers[`POST ${URL}`] = new Response(null, { status: 500 });
  // The reload fails too, so the page offers its own button for another attempt, which is clicked
  // below.
  gateway.answers[`GET ${URL}`] = new Response(null, { status: 500 });
  await create();
  expect(overlays.toasts).toMatchObject([{ message: 'micro.budget.change-unknown.created' }]);
  // The copy with id 3 stands for the budget that was created after all despite the 500, which
  // gives three rows.
  gateway.answers[`GET ${URL}`] = [...budgets, { ...budgets[0], id: 3 }];
  element.querySelector<HTMLElement>('kit-failed button')!.click();
  await fixture.whenStable();
  expect(rows()).toHaveLength(3);
  gateway.answers[`POST ${URL}`] = { id: 5 };
  await create();
  // A successful answer leads to the new budget by the id from the response, here 5, and not to a
  // reload of the list.
  expect(navigate).toHaveBeenCalledWith('/categorygroups/5', { state: { showCategoryHint: true } });
});
