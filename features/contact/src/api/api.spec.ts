/*
 * Checks with a fake gateway and fake overlays whom a message is addressed to, when the form opens
 * and which topic it selects. The tests of the form prepare the gateway, make the call and then
 * look at the recorded overlays.
 */
import { TestBed } from '@angular/core/testing';
import { FakeGateway, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, onTestFinished, test, vi } from 'vitest';
import { CorrespondenceModalApiService } from './correspondence-modal-api.service';

const ADVISOR = 'GET cvx/general/advisor';
const notice = (blocking: boolean, title: string) => ({ blocking, title, message: '' });

/**
 * Call it once per test, before anything else is injected: TestBed can't be configured after its
 * first inject.
 */
function setUp(opsToggles = {}) {
  TestBed.configureTestingModule({ providers: [provideKitTesting(), provideSdkTesting({ opsToggles })] });
  return {
    api: TestBed.inject(CorrespondenceModalApiService),
    gateway: TestBed.inject(FakeGateway),
    overlays: TestBed.inject(FakeOverlays),
  };
}

// Two simultaneous calls must lead to one request and one modal, which has the subject of the
// second call.
test('a message is addressed to the adviser of the customer', async () => {
  const { api, gateway, overlays } = setUp();
  // The id begins with ORG~, hence org is true. The image is only a default one, hence there is no
  // imageUrl.
  gateway.answers[ADVISOR] = { id: 'ORG~7', name: 'Branch', image: 'https://bank.example/7', defaultImage: true };
  await Promise.all([api.openCorrespondenceModal(), api.openCorrespondenceModal({ subject: 'Meeting' })]);
  // For an array, toMatchObject also compares the length, so a second modal would fail here.
  expect(overlays.modals.map(({ config }) => config)).toMatchObject([
    {
      customHeight: '615px',
      componentProps: {
        recipient: { id: 'ORG~7', name: 'Branch', imageUrl: undefined, org: true },
        title: '',
        subject: 'Meeting',
      },
    },
  ]);
  expect(gateway.requests).toHaveLength(1);
});

test('after a lost answer, the next press opens the form', async () => {
  // Only the date is faked, so the clock can jump while promises and timers run as usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const { api, gateway, overlays } = setUp();
  gateway.answers[ADVISOR] = { id: 'E~1', name: 'Signe' };
  gateway.hold(ADVISOR);
  const first = api.openCorrespondenceModal();
  vi.advanceTimersByTime(6000);
  // After 6 seconds the second call must no longer depend on the first. It opens the form, and the
  // first ends with undefined and without a modal of its own.
  expect(await api.openCorrespondenceModal()).toBe(true);
  expect(await first).toBeUndefined();
  expect(overlays.modals).toHaveLength(1);
});

// Both cases lead to the list of recipients. Its first entry is no organisation, so the test also
// shows that org decides and not the order.
test.each([
  ['has no adviser', null],
  ["can't write to his adviser", { id: 'E~1', name: 'Signe', mailDisabled: true }],
])('if the customer %s, a message is addressed to the bank', async (_, advisor) => {
  const { api, gateway, overlays } = setUp();
  gateway.answers[ADVISOR] = advisor;
  gateway.answers['GET cvx/general/inbox/recipients'] = [{ id: 'E~1' }, { id: 'ORG~2', name: 'Service', org: true }];
  await api.openCorrespondenceModal();
  expect(overlays.modals[0]!.config.componentProps).toMatchObject({ recipient: { id: 'ORG~2' } });
});

// No answer is prepared for the adviser, and the caller must get the resulting error.
test('if the adviser cannot be loaded, the call fails and nothing opens', async () => {
  const { api, overlays } = setUp();
  await expect(api.openCorrespondenceModal()).rejects.toMatchObject({ status: 404 });
  expect(overlays.modals).toEqual([]);
});

test('a notice that blocks new messages is shown instead of the form', async () => {
  const { api, gateway, overlays } = setUp({
    'tmq.inbox': notice(false, 'Slow'),
    'tmq.inbox.new-message': notice(true, 'Closed'),
  });
  gateway.answers[ADVISOR] = { name: 'Signe' };
  // Not awaited yet, because the overlay has to appear and be closed first.
  const isOver = api.openCorrespondenceModal();
  await expect.poll(() => overlays.modals.length + overlays.alerts.length).toBe(1);
  await overlays.closeAll();
  await isOver;
  // Still 1 after closing: the form doesn't follow the notice.
  expect(overlays.modals.length + overlays.alerts.length).toBe(1);
});

// Upper and lower case matter: PENSION is known, but pension gives other. Plain objects inherit a
// property named constructor, which must not be mistaken for a topic.
test.each([
  ['PENSION', 'pension'],
  ['MENUNAVIGATION', 'menu-navigation'],
  ['pension', 'other'],
  ['constructor', 'other'],
])('the topic %s selects the option "%s" of the form', (topic, option) => {
  expect(setUp().api.getTopic(topic)).toBe(`inbox.contact-form.form.feedback.inputs.topic.options.${option}`);
});
