/*
 * Runs the sharing components with the effects of the store feature and a fake gateway, and checks
 * what the customer sees and which requests go out. `at` builds a starting state, `overview`
 * builds an answer of the gateway, and `open` mounts one component and returns helpers for
 * clicking, waiting and reading. Answers that a test relies on are set before the click that asks
 * for them. A test that mounts a second component resets the module first, because `open`
 * configures it anew.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { PERMISSIONS_API, type PermissionGroupId } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { FakeModalRef, FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { afterEach, expect, test } from 'vitest';
import { type BffResponse, type SharingStatus, type ViewInfo, WealthActions, type WealthState } from '../contract';
import { store as storeFeature } from '../store/feature';
import { provideMyFinancesTesting } from '../testing';
import { BankConsentMessageComponent } from './bank-consent-message.component';
import { CustomerCustomerConsentComponent } from './customer-customer-consent.component';
import { DraftConsentComponent } from './draft-consent.component';
import { SettingsComponent } from './settings.component';
import { SharingOtherCustomerComponent } from './sharing-other-customer.component';

/**
 * `sent` cuts this prefix off, so that `DELETE wea/my-finances/v1/sharing` is compared as 'DELETE
 * sharing'.
 */
const GATEWAY = 'wea/my-finances/v1/';
const bo = { customerId: 'bo', identifier: 'Bo' };
const view = (id: string, changes: Partial<ViewInfo> = {}): ViewInfo => ({
  id,
  type: 'PERSONAL',
  sharedWith: [],
  status: 'COMPLETED',
  hasActiveBankConsent: false,
  ...changes,
});
const own = view('own');
const shared = view('shared', { type: 'SHARED', sharedWith: [bo] });

/**
 * The customer looks at his own view while the sharing concerns the view 'shared'. The name goes
 * into `viewWithSharingDetails`, where `otherCustomer` looks before it falls back to
 * `viewSharing`.
 */
const at = (sharingStatus: SharingStatus, identifier = 'Bo'): Partial<WealthState> => ({
  allViews: [own, shared],
  currentView: own,
  viewId: 'own',
  viewSharing: { viewId: 'shared', sharingStatus },
  viewWithSharingDetails: { ...shared, sharedWith: [{ ...bo, identifier }] },
});
/**
 * Unlike the state from `at`, this answer lists just the shared view. The tests vary the status
 * alone, since that decides what the components show after a reload.
 */
const overview = (sharingStatus: SharingStatus): BffResponse => ({
  viewId: 'shared',
  customerId: 'anna',
  customerName: 'Anna',
  refNo: 7,
  allowedValueCategories: [],
  allowedDebtCategories: [],
  hasActiveBankConsent: false,
  pendingBankConsentNotification: 'NONE',
  nudgeBankConsentOnCustomerAction: false,
  views: [shared],
  viewSharing: { viewId: 'shared', sharingStatus },
  wealthItemResponse: { data: [], pensionInfoReportDateList: [] },
});

// What one test leaves in the browser's storage would otherwise reach the next. A closed notice,
// for example, stays closed even after `resetTestingModule`.
afterEach(() => localStorage.clear());

/**
 * By default the user is a customer who agrees to whatever the permission modal asks. With
 * `consents: false` the modal answers that the consent was not given.
 */
async function open<T>(
  component: Type<T>,
  state: Partial<WealthState> = {},
  { consents = true, role = 'customer' as 'customer' | 'advisor' } = {},
) {
  const asked: PermissionGroupId[] = [];
  // The effects are registered along with the state, since dispatched actions such as `bffRequest`
  // become requests there.
  TestBed.configureTestingModule({
    providers: [
      provideMyFinancesTesting({ state, staticProps: { role } }),
      provideEffects(...storeFeature.effects!),
      provideApi(PERMISSIONS_API, {
        checkPermission: () => undefined,
        // Answers at once and notes the group, so that a test can check which consent was asked
        // for without a real modal.
        openPermissionModal: async ({ permissionGroup }) => {
          asked.push(permissionGroup);
          return { valid: consents, reconfirmed: false };
        },
      }),
      { provide: ModalRef, useValue: new FakeModalRef() },
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const root = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    root,
    gateway,
    asked,
    overlays: TestBed.inject(FakeOverlays),
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    dispatch: async (action: Action) => {
      TestBed.inject(Store).dispatch(action);
      await fixture.whenStable();
    },
    answerAlert: async (ok: boolean) => {
      // Takes the newest alert. If none was opened this throws, so a missing confirmation fails
      // the test.
      TestBed.inject(FakeOverlays).alerts.at(-1)!.answer(ok);
      await new Promise((resolve) => setTimeout(resolve)); // starts the work that follows the answer
      await fixture.whenStable();
    },
    async settle() {
      await fixture.whenStable();
      // An order needs another moment after its answer.
      await new Promise((done) => setTimeout(done));
      // The work done during the timer may have changed signals, so the view has to settle again
      // before a test reads it.
      await fixture.whenStable();
    },
    has: (id: string) => root.querySelector(`#${id}`) !== null,
    sent: () => gateway.requests.map(({ request }) => request.replace(GATEWAY, '')),
  };
}

/**
 * Translations appear as their keys in these tests, so the expectations compare keys, not Danish
 * or English texts.
 */
const S = 'wealth.my-finances.settings.';

// The columns are the status, the title of the row and the label of its button. `undefined` means
// that this button is absent, and then the button for accepting must be there instead. The first
// three statuses expect the same offer to start a sharing.
test.each<[SharingStatus, string, string | undefined]>([
  ['CREATE_SHARING', `${S}share-with-other`, `${S}share-overview`],
  ['OTHER_PERMISSION_REJECTED', `${S}share-with-other`, `${S}share-overview`],
  ['DELETE_PERMISSION', `${S}share-with-other`, `${S}share-overview`],
  ['AWAITS_PERMISSION', `${S}invitation-sent-cpr`, `${S}stop-sharing-overview`],
  ['SHARING_CREATED', 'Bo', `${S}stop-sharing-overview`],
  ['ADD_PERMISSION_TO_OTHER_CREATED', 'Bo', undefined],
])('%s: shows the status, and the possible actions', async (status, label, button) => {
  const settings = await open(SettingsComponent, at(status));
  expect(settings.text('shareWithCustomerTitle')).toBe(label);
  expect(settings.has('shareWithCustomerButton') ? settings.text('shareWithCustomerButton') : undefined).toBe(button);
  expect(settings.has('acceptSharingWithOtherCustomer')).toBe(button === undefined);
});

test('shortens a long name, and hides the row for sharing while a draft waits for an answer', async () => {
  // From 25 characters the title keeps 24 and adds three dots.
  const settings = await open(SettingsComponent, at('SHARING_CREATED', 'x'.repeat(25)));
  expect(settings.text('shareWithCustomerTitle')).toBe(`${'x'.repeat(24)}...`);
  TestBed.resetTestingModule();
  const waiting = await open(SettingsComponent, at('ADD_PERMISSION_TO_ADVISOR_DRAFT'));
  expect(waiting.has('shareWithOthersButtonRow')).toBe(false);
  expect(waiting.has('shareWithBankButton')).toBe(true);
  TestBed.resetTestingModule();
  // The cast lets a status through that the type doesn't have, as a later gateway might send one.
  // The row must then be hidden, because no action is known to fit.
  const unknown = await open(SettingsComponent, at('LATER_STATUS' as SharingStatus));
  expect(unknown.has('shareWithOthersButtonRow')).toBe(false);
});

test('ends a sharing only after a confirmation, and then reloads the overview', async () => {
  const settings = await open(SettingsComponent, at('SHARING_CREATED'));
  settings.gateway.answers = {
    [`DELETE ${GATEWAY}sharing`]: {},
    [`GET ${GATEWAY}overview`]: overview('CREATE_SHARING'),
  };
  await settings.click('shareWithCustomerButton');
  await settings.answerAlert(false);
  // The click alone and the refused alert must not reach the gateway.
  expect(settings.sent()).toEqual([]);

  await settings.click('shareWithCustomerButton');
  await settings.answerAlert(true);
  // The order counts: an overview fetched before the deletion could still contain the sharing.
  expect(settings.sent()).toEqual(['DELETE sharing', 'GET overview']);
  expect(settings.text('shareWithCustomerTitle')).toBe(`${S}share-with-other`);
});

test('a declined invitation disappears at once, and comes back if the gateway refuses', async () => {
  const settings = await open(SettingsComponent, at('ADD_PERMISSION_TO_OTHER_CREATED'));
  // Holds the answer back, so that the screen can be read between the click and the refusal.
  const answer = settings.gateway.hold(`POST ${GATEWAY}sharing/reject`);
  const button = settings.root.querySelector<HTMLElement>('#rejectSharingWithOtherCustomer')!;
  // Two clicks with no wait between them. The first already moves the status to 'CREATE_SHARING',
  // so the guard in `rejectInvitation` drops the second, and one request is expected instead of
  // two.
  button.click();
  button.click();
  await settings.settle();
  expect(settings.sent()).toEqual(['POST sharing/reject']);
  expect(settings.text('shareWithCustomerTitle')).toBe(`${S}share-with-other`);
  // The refusal must bring back both the name and the button for accepting, so the earlier status
  // has to be restored completely.
  await answer(new Response(null, { status: 422 }));
  await settings.settle();
  expect(settings.text('shareWithCustomerTitle')).toBe('Bo');
  expect(settings.has('acceptSharingWithOtherCustomer')).toBe(true);
});

test('shares with the bank after the consent, and stops after a confirmation', async () => {
  const settings = await open(SettingsComponent, at('CREATE_SHARING'));
  // Giving the consent needs no answer here, since that goes through the permission modal. Ending
  // it is a request to the gateway.
  settings.gateway.answers = { [`DELETE ${GATEWAY}bank-consent`]: {} };
  await settings.click('shareWithBankButton');
  expect(settings.asked).toEqual(['customer-bank-sharing']);
  expect(settings.has('shareWithBankSubtitle')).toBe(true);
  expect(settings.overlays.toasts).toHaveLength(1);

  // The same button now has the opposite effect: with the consent given it ends the sharing, and
  // asks for a confirmation first.
  await settings.click('shareWithBankButton');
  await settings.answerAlert(true);
  expect(settings.has('shareWithBankSubtitle')).toBe(false);
});

test('an adviser sees no settings or notices about sharing', async () => {
  // A waiting draft gives a customer something to see in both components, so the empty text must
  // come from the role.
  const state = at('ADD_PERMISSION_TO_ADVISOR_DRAFT');
  const settings = await open(SettingsComponent, state, { role: 'advisor' });
  expect(settings.root.textContent).toBe('');
  TestBed.resetTestingModule();
  const notice = await open(DraftConsentComponent, state, { role: 'advisor' });
  expect(notice.root.textContent).toBe('');
});

test('the invitation stays if the customer does not give his consent', async () => {
  const notices = await open(CustomerCustomerConsentComponent, at('ADD_PERMISSION_TO_OTHER_CREATED'), {
    consents: false,
  });
  await notices.click('notification-primary-button');
  expect(notices.asked).toEqual(['customer-customer-sharing']);
  // `completeSharing` returns before its dispatches if the modal's answer is not valid, so even
  // the overview isn't requested again.
  expect(notices.sent()).toEqual([]);
  expect(notices.text('notification-header')).toContain('awaiting-invitation');
});

test('after an invitation is accepted, the shared view is loaded and a notice is shown until it is closed', async () => {
  const notices = await open(CustomerCustomerConsentComponent, at('ADD_PERMISSION_TO_OTHER_CREATED'));
  notices.gateway.answers = { [`GET ${GATEWAY}overview`]: overview('SHARING_CREATED') };
  // The first click accepts the invitation. The notice that follows has a button with the same id,
  // and the second click closes it.
  await notices.click('notification-primary-button');
  expect(notices.text('notification-header')).toContain('sharing-completed');
  await notices.click('notification-primary-button');
  expect(notices.root.textContent.trim()).toBe('');
});

test('a closed notice does not appear again with the next answer', async () => {
  const notices = await open(CustomerCustomerConsentComponent, at('DELETE_PERMISSION'));
  await notices.click('notification-primary-button');
  expect(notices.has('notification-header')).toBe(false);
  // Stands for a later visit: the store starts again with the same status, so the closing must
  // have been remembered outside the store.
  TestBed.resetTestingModule();
  const again = await open(CustomerCustomerConsentComponent, at('DELETE_PERMISSION'));
  expect(again.has('notification-header')).toBe(false);
  // A new status is a new notice, which the remembered closing of the earlier one must not hide.
  await again.dispatch(WealthActions.bffResponseSuccess({ bffResponse: overview('OTHER_PERMISSION_REJECTED') }));
  expect(again.text('notification-header')).toContain('other-rejected-invitation');
});

test('the bank asks for a consent after a change by the customer, and he can refuse it', async () => {
  const flags = { nudgeBankConsentOnCustomerAction: true };
  const notices = await open(BankConsentMessageComponent, { ...at('CREATE_SHARING'), flags });
  // The flag alone shows nothing. The card waits for a change by the customer, here a newly
  // created item.
  expect(notices.has('nudge-notification-card')).toBe(false);
  await notices.dispatch(
    WealthActions.postWealthItemSuccess({
      createdItem: {
        id: 'boat',
        classType: 'OtherWealthItem',
        category: 'OTHER',
        externalSource: false,
        ownership: { shares: [] },
      },
    }),
  );
  expect(notices.has('nudge-notification-card')).toBe(true);
  notices.gateway.answers = { [`DELETE ${GATEWAY}bank-consent`]: {} };
  await notices.click('notification-secondary-button');
  expect(notices.has('nudge-notification-card')).toBe(false);
  expect(notices.sent()).toEqual(['DELETE bank-consent']);
});

test.each(['offered', 'own'])(
  'declines the offered draft, not another one, if the bank returns the view id "%s"',
  async (viewId) => {
    // The gateway may name the draft itself or the customer's own view. In both runs the draft
    // with the status 'WAITING' must be declined, although the completed draft 'first' stands
    // before it in the list.
    const offered = view('offered', { type: 'ADVISOR', sharedWith: [bo], status: 'WAITING' });
    const drafts = [view('first', { type: 'ADVISOR' }), offered];
    const notices = await open(DraftConsentComponent, {
      allViews: [own, ...drafts],
      currentView: own,
      viewSharing: { viewId, sharingStatus: 'ADD_PERMISSION_TO_ADVISOR_DRAFT' },
    });
    notices.gateway.answers = { [`POST ${GATEWAY}drafts/offered/reject`]: {} };
    await notices.click('notification-secondary-button');
    expect(notices.sent()).toEqual(['POST drafts/offered/reject', 'GET overview']);
    // The notice must go away although this test sets no answer for the reload.
    expect(notices.has('notification-header')).toBe(false);
  },
);

test('invites a customer, and shows if there is none or if the invitation fails', async () => {
  const modal = await open(SharingOtherCustomerComponent);
  const field = modal.root.querySelector('input')!;
  const type = async (text: string) => {
    // Setting `value` from code fires no event, so the component would not notice the new number
    // without the next line.
    field.value = text;
    field.dispatchEvent(new Event('input'));
    await modal.settle();
  };
  await type('0101011234');
  modal.gateway.answers = { [`POST ${GATEWAY}sharing/check`]: { canShare: false } };
  await modal.click('invite-button');
  expect(modal.root.textContent).toContain('unknown-customer');

  // The check now passes and the invitation itself is refused. The new number also clears
  // 'unknown-customer', which would otherwise keep the button from inviting.
  modal.gateway.answers = {
    [`POST ${GATEWAY}sharing/check`]: { canShare: true },
    [`POST ${GATEWAY}sharing`]: new Response(null, { status: 422 }),
  };
  await type('0101011235');
  await modal.click('invite-button');
  expect(modal.root.textContent).toContain('failed');
  // After a 504 nobody knows whether the invitation arrived, so the text differs from the one for
  // the refusal with 422. The number is not typed again, because this error leaves the button
  // usable.
  modal.gateway.answers[`POST ${GATEWAY}sharing`] = new Response(null, { status: 504 });
  await modal.click('invite-button');
  expect(modal.root.textContent).toContain('unknown-outcome');
  expect(modal.sent().at(-1)).toBe('GET overview'); // the invitation may have been sent
  expect(modal.modal.isClosed).toBe(false);

  // The check keeps its positive answer through the spread; the invitation succeeds now.
  modal.gateway.answers = {
    ...modal.gateway.answers,
    [`POST ${GATEWAY}sharing`]: {},
    [`GET ${GATEWAY}overview`]: overview('AWAITS_PERMISSION'),
  };
  await modal.click('invite-button');
  expect(modal.modal.isClosed).toBe(true);
  expect(modal.sent().at(-1)).toBe('GET overview');
});

test('does not send the invitation if the customer changes the number during the check', async () => {
  const modal = await open(SharingOtherCustomerComponent);
  const field = modal.root.querySelector('input')!;
  // Doesn't wait, unlike its namesake in the test above, so that the second number arrives while
  // the check of the first is still running.
  const type = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };
  modal.gateway.answers = { [`POST ${GATEWAY}sharing/check`]: { canShare: true }, [`POST ${GATEWAY}sharing`]: {} };
  type('0101011234');
  await modal.settle();
  modal.root.querySelector<HTMLElement>('#invite-button')!.click();
  type('0101011235');
  await modal.settle();
  // The check allowed 0101011234, but the field then held 0101011235, so `need` cancelled the
  // order before the invitation.
  expect(modal.sent()).toEqual(['POST sharing/check']);
  expect(modal.modal.isClosed).toBe(false);
  // A cancelled order leaves the form usable: the next click starts again with the number now in
  // the field.
  await modal.click('invite-button');
  expect(modal.sent()).toContain('POST sharing');
});
