import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { FakeGateway, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { expect, onTestFinished, test, vi } from 'vitest';
import { MigrationModalComponent } from './migration/migration-modal.component';
import { NotificationMigrationApiService } from './migration/notification-migration-api.service';
import { PushPermissionModalComponent } from './push/push-permission-modal.component';
import { PushRegistrationService } from './push/push-registration.service';
import { EditDetailsModalComponent } from './screens/edit-details-modal.component';
import { NotificationSettingsSummaryComponent } from './screens/notification-settings-summary.component';
import { NotificationSettingsComponent } from './screens/notification-settings.component';
import { SummaryItemComponent } from './screens/summary-item.component';
import { NotificationSettingsEffects } from './settings/notification-settings.effects';
import { notificationSettingsReducer } from './settings/notification-settings.store';
import type { DetailsSection, InputNumberItem, PushRecord } from './settings/records';

const READ = 'GET cvx/notifications/settings';
const SAVE = 'POST cvx/notifications/settings/balance';
const DEVICE = 'PUT cvx/notifications/device';

const channels = (isEnabled?: boolean): DetailsSection => ({
  detailsSectionType: 'CHANNEL_TOGGLE',
  items: [{ itemKey: 'push', title: 'On your phone', isEnabled }],
});
const accounts: DetailsSection = { detailsSectionType: 'ACCOUNT_TOGGLE', items: [{ itemKey: 'salary' }] };
const threshold = (inputNumberItem: InputNumberItem): DetailsSection => ({
  detailsSectionType: 'ACCOUNT_THRESHOLD',
  inputNumberItem,
});

function settings(sections: DetailsSection[], value = 'Off', pushStatus: PushRecord | null = null) {
  const items = [{ title: 'Balance', value, targetPageType: 'DETAILS_PAGE' as const, targetPageKey: 'balance' }];
  return {
    pages: [
      { key: 'start', pageType: 'summaryPage', pageTitle: 'Your notifications', sections: [null, { items }] },
      { key: 'balance', pageType: 'DETAILS_PAGE', sections, buttonText: 'Save', postUrl: '/balance' },
    ],
    pushStatus,
  };
}

interface Options {
  answer?: unknown;
  receive?: string;
  asked?: string;
  device?: string;
  pageKey?: string;
}

function start({ answer = settings([channels()]), receive, asked, device, pageKey }: Options = {}) {
  let listener: ((token: { value: string }) => void) | undefined;
  const push = {
    addListener: vi.fn(async (_: string, callback: typeof listener) => (listener = callback)),
    checkPermissions: vi.fn(async () => ({ receive })),
    requestPermissions: vi.fn(async () => ({ receive: asked })),
    register: vi.fn(async () => listener?.({ value: 'token' })),
  };
  const phone = { getId: async () => ({ identifier: 'phone-1' }), getInfo: async () => ({ name: device }) };
  const navigateToId = vi.fn();
  const nativePlugins = { PushNotifications: push, Device: phone, Keyboard: { hide: vi.fn() } };
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms: receive ? ['hybrid'] : ['desktop'] }),
      provideSdkTesting({ staticProps: { navigateToId, nativePlugins: nativePlugins as never } }),
      provideStore({ notificationSettings: notificationSettingsReducer }),
      provideEffects(NotificationSettingsEffects),
      provideModal({ key: 'balance' }),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ key: pageKey }) } } },
    ],
  });
  const gateway = TestBed.inject(FakeGateway);
  gateway.answers[READ] = answer;
  const sent = (request: string) => gateway.requests.filter((entry) => entry.request === request);
  return { gateway, sent, push, navigateToId, overlays: TestBed.inject(FakeOverlays) };
}

async function open(component: typeof NotificationSettingsComponent | typeof EditDetailsModalComponent) {
  const fixture = TestBed.createComponent<unknown>(component);
  await fixture.whenStable();
  return { ...kitHarness(fixture), element: fixture.nativeElement as HTMLElement };
}

test('loads the settings at each visit, and shows the old ones meanwhile', async () => {
  const { gateway, sent } = start({ answer: settings([]) });
  gateway.hold(READ);
  const { element } = await open(NotificationSettingsComponent);
  expect(element.querySelector('kit-placeholder')).not.toBeNull();
  expect(element.textContent).toContain('settings.title');
  await TestBed.createComponent(NotificationSettingsSummaryComponent).whenStable();
  expect(element.textContent).toContain('Your notifications');

  gateway.answers[READ] = new Response(null, { status: 500 });
  await open(NotificationSettingsComponent);
  expect(sent(READ)).toHaveLength(3);
  expect(element.textContent).toContain('Your notifications');
  expect(element.querySelector('kit-failed')).toBeNull();
});

test('the first page is the one that no other page leads to', async () => {
  const items = [{ title: 'Payments', targetPageType: 'SUMMARY_PAGE', targetPageKey: 7 }];
  const pages = [
    { key: 7, pageType: 'SUMMARY_PAGE', pageTitle: 'Payments' },
    { key: 'start', pageType: 'SUMMARY_PAGE', pageTitle: 'All notifications', sections: [{ items }] },
  ];
  start({ answer: { pages, pushStatus: null } });
  const { element } = await open(NotificationSettingsComponent);
  expect(element.textContent).toContain('All notifications');
});

test('settings that could not be loaded can be requested again', async () => {
  const { gateway } = start({ answer: new Response(null, { status: 500 }) });
  const page = await open(NotificationSettingsComponent);
  expect(page.element.textContent).toContain('settings.error.title');
  gateway.answers[READ] = settings([]);
  await page.click('try-again');
  expect(page.element.textContent).toContain('Balance');
});

test.each([
  ['', { key: 'balance', subKey: undefined }],
  ['payments', { key: 'payments', subKey: 'balance' }],
])('from the page "%s", a details page opens as a modal, and any other page by its address', async (pageKey, keys) => {
  const { overlays } = start({ pageKey });
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const fixture = TestBed.createComponent(SummaryItemComponent);
  const press = async (targetPageType: 'DETAILS_PAGE' | 'SUMMARY_PAGE') => {
    fixture.componentRef.setInput('item', { targetPageType, targetPageKey: 'balance' });
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('kit-item')!.dispatchEvent(new Event('click'));
  };
  await press('DETAILS_PAGE');
  expect(overlays.modals[0]!.config).toMatchObject({ component: EditDetailsModalComponent, componentProps: keys });
  expect(navigate).not.toHaveBeenCalled();
  await press('SUMMARY_PAGE');
  expect(navigate).toHaveBeenCalledWith('balance');
});

test('saves the changes, and shows them when the modal has closed', async () => {
  const { gateway, sent, overlays } = start();
  const page = await open(NotificationSettingsComponent);
  const opened = overlays.showModal({ component: EditDetailsModalComponent });
  const details = await open(EditDetailsModalComponent);
  await details.change('push', true);
  await details.change('push', false);
  await details.change('push', true);

  const answer = gateway.hold(SAVE);
  await details.click('save');
  expect(overlays.loading).toBe(true);
  await answer(settings([channels(true)], 'On'));
  expect(sent(SAVE)[0]!.body).toEqual([channels(true)]);
  await opened.closed;
  await vi.waitFor(() => expect(overlays.loading).toBe(false));
  expect(page.element.textContent).toContain('On');
});

test('keeps refused changes, and reloads the settings if the outcome is unknown', async () => {
  const { gateway, sent, overlays } = start();
  await open(NotificationSettingsComponent);
  const details = await open(EditDetailsModalComponent);
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  const isOn = () => (details.get('push') as HTMLElement & { checked: boolean }).checked;
  await details.change('push', true);
  gateway.answers[SAVE] = new Response(null, { status: 400 });
  await details.click('save');
  await vi.waitFor(() => expect(overlays.toasts).toHaveLength(1));
  expect(await modal.dismiss()).toMatchObject({ title: 'settings.leave.title' });
  expect(isOn()).toBe(true);

  const lost = gateway.hold(SAVE);
  await details.click('save');
  await details.click('save');
  await lost(new Response(null, { status: 504 }));
  await vi.waitFor(() => expect(isOn()).toBe(false));
  expect(overlays.toasts.map(({ message }) => message)).toEqual([
    'errors.save-settings',
    'errors.save-settings-unknown',
  ]);
  expect(sent(SAVE).map(({ body }) => body)).toEqual([[channels(true)], [channels(true)]]);
  expect(await modal.dismiss()).toBe(true);
});

test('settings that were requested before a change do not overwrite it', async () => {
  const { gateway } = start();
  const page = await open(NotificationSettingsComponent);
  const olderAnswer = gateway.hold(READ);
  await open(NotificationSettingsComponent);
  const details = await open(EditDetailsModalComponent);
  gateway.answers[SAVE] = settings([channels(true)], 'On');
  await details.click('save');
  await olderAnswer(settings([channels()], 'Off'));
  expect(page.element.textContent).toContain('On');
});

test.each([
  ['messages without an amount', [channels(true), threshold({})], false],
  ['an amount of 0 from the bank', [channels(true), threshold({ value: 0 })], true],
  ['no messages and no amount', [channels(false), threshold({ value: '' })], true],
  ['chosen accounts', [channels(true), accounts, threshold({ value: '' })], true],
])('checks whether the settings can be saved: %s', async (_, sections, isSaved) => {
  const { sent } = start({ answer: settings(sections) });
  await open(NotificationSettingsComponent);
  const details = await open(EditDetailsModalComponent);
  await details.click('save');
  expect(sent(SAVE)).toHaveLength(isSaved ? 1 : 0);
  expect(details.element.textContent.includes('validation.account-threshold-empty')).toBe(!isSaved);
});

test.each([
  ['1.500', 'NUMBER_GREATER_THAN_ZERO', '1500'],
  ['0', 'NUMBER_GREATER_THAN_ZERO', ''],
  ['-25', 'NUMBER_GREATER_THAN_ZERO', '25'],
  ['0', 'NUMBER', '0'],
  ['-', 'NUMBER', ''],
  ['-25', 'NUMBER', '-25'],
  // Digits that would lead to more than ten million are ignored.
  ['-123456789', 'NUMBER', '-1234567'],
  ['123456789', 'NUMBER', '1234567'],
] as const)('"%s" typed as %s is saved as "%s"', async (typed, validator, value) => {
  const { sent } = start({ answer: settings([threshold({ value: '', validator })]) });
  await open(NotificationSettingsComponent);
  const details = await open(EditDetailsModalComponent);
  await details.type('threshold', typed);
  await details.click('save');
  expect(sent(SAVE)[0]!.body).toEqual([threshold({ value, validator })]);
});

const wanted: PushRecord = { enabled: true, contentTitle: 'Allow notifications' };

test.each([
  ['is allowed', 'granted', undefined, 1, 0],
  ['is refused', 'denied', undefined, 0, 1],
  ['is allowed when asked', 'prompt', 'granted', 1, 0],
  ['is refused when asked', 'prompt', 'denied', 0, 1],
  ['is left open', 'prompt', 'prompt', 0, 0],
  ['does not exist in a browser', undefined, undefined, 0, 1],
])('if push messages are wanted and the permission %s', async (_, receive, asked, registrations, modals) => {
  const { sent, push, overlays } = start({ answer: settings([], '', wanted), receive, asked });
  await open(NotificationSettingsComponent);
  await vi.waitFor(() => expect(sent(DEVICE).length + overlays.modals.length).toBe(registrations + modals));
  expect(push.requestPermissions).toHaveBeenCalledTimes(asked ? 1 : 0);
  if (registrations)
    expect(sent(DEVICE)[0]!.body).toEqual({ deviceId: 'phone-1', deviceName: 'UNKNOWN', deviceToken: 'token' });
  if (modals) expect(overlays.modals[0]!.config.component).toBe(PushPermissionModalComponent);
});

test.each([[null], [{ ...wanted, enabled: false }]])(
  'does not ask for the permission if no push messages are wanted: %j',
  async (record) => {
    const { push } = start({ answer: settings([], '', record), receive: 'prompt' });
    await open(NotificationSettingsComponent);
    expect(push.checkPermissions).not.toHaveBeenCalled();
  },
);

test('asks for the permission only once, even if several visits could not load the settings', async () => {
  const { gateway, overlays } = start({ answer: new Response(null, { status: 500 }), receive: 'denied' });
  await open(NotificationSettingsComponent);
  await open(NotificationSettingsComponent);
  gateway.answers[READ] = settings([], '', wanted);
  await open(NotificationSettingsComponent);
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
});

test.each([
  ['granted', 1],
  ['denied', 0],
  ['prompt', 0],
])('with the permission %s, the phone is registered %i times', async (receive, registrations) => {
  const { sent, push, overlays } = start({ receive, device: 'Karlas telefon' });
  TestBed.inject(PushRegistrationService).syncToken();
  await vi.waitFor(() => expect(push.checkPermissions).toHaveBeenCalled());
  await vi.waitFor(() => expect(sent(DEVICE)).toHaveLength(registrations));
  if (registrations) expect(sent(DEVICE)[0]!.body).toMatchObject({ deviceName: 'Karlas telefon' });
  expect([push.requestPermissions.mock.calls, overlays.modals]).toEqual([[], []]);
});

const STATUS = 'GET cvx/notifications/settings/status';
const CONTENT = 'GET cvx/notifications/settings/migration/NOT_MIGRATED_WITH_SETTINGS';
const MIGRATE = 'POST cvx/notifications/settings/migration';
const explanation = [
  { contentTitle: 'New settings', acceptButtonText: 'Next', acceptButtonAction: 'NEXT' },
  { contentTitle: 'Yours move', acceptButtonText: 'Move', declineButtonText: 'No', acceptButtonAction: 'FINISH' },
];

test('opens the settings if the customer has the new ones, also after a lost answer', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const { gateway, navigateToId, overlays } = start();
  gateway.answers[STATUS] = { status: 'MIGRATED' };
  gateway.hold(STATUS);
  void TestBed.inject(NotificationMigrationApiService).navigateToSettings();
  vi.advanceTimersByTime(6000);
  await TestBed.inject(NotificationMigrationApiService).navigateToSettings();
  expect(navigateToId).toHaveBeenCalledExactlyOnceWith('settings.notifications');
  expect(overlays.modals).toEqual([]);
});

test.each([
  [{ status: 'MIGRATED' }, []],
  [{ status: 'NOT_MIGRATED_WITHOUT_SETTINGS' }, ['errors.fetch-migration-redirect']],
  [new Response(null, { status: 400 }), ['errors.start-migration']],
])('moves old settings when the customer has agreed; the answer is %j', async (answer, toasts) => {
  const { gateway, sent, navigateToId, overlays } = start();
  Object.assign(gateway.answers, { [STATUS]: { status: 'NOT_MIGRATED_WITH_SETTINGS' }, [CONTENT]: explanation });
  gateway.answers[MIGRATE] = answer;
  await TestBed.inject(NotificationMigrationApiService).navigateToSettings();
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));

  const fixture = TestBed.createComponent(MigrationModalComponent);
  for (const [name, value] of Object.entries(overlays.modals[0]!.config.componentProps as object))
    fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const { get, click } = kitHarness(fixture);
  expect(() => get('decline')).toThrow();
  await click('accept');
  expect(sent(MIGRATE)).toEqual([]);
  get('accept').click();
  get('accept').click();
  await vi.waitFor(() => expect(navigateToId.mock.calls.length + overlays.toasts.length).toBe(1));
  expect(sent(MIGRATE)).toHaveLength(1);
  // The settings are loaded again only after a successful migration.
  expect(sent(READ)).toHaveLength(navigateToId.mock.calls.length);
  expect(overlays.toasts.map(({ message }) => message)).toEqual(toasts);
});

test.each([
  [undefined, 'errors.fetch-migration-status'],
  [{ status: 'SOMETHING_NEW' }, 'errors.fetch-migration-status'],
  [{ status: 'NOT_MIGRATED_WITH_SETTINGS' }, 'errors.fetch-migration-content'],
])('shows an error if the settings cannot be opened: %j', async (status, message) => {
  const { gateway, overlays } = start();
  gateway.answers[STATUS] = status;
  await TestBed.inject(NotificationMigrationApiService).navigateToSettings();
  await vi.waitFor(() => expect(overlays.toasts).toEqual([{ message, messageType: 'warning' }]));
  expect(overlays.modals).toEqual([]);
});
