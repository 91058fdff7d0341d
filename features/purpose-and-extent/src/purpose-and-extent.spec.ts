/*
 * Tests the questionnaire, the reminder, its launcher and the storage against a fake gateway, fake
 * overlays and a fake host. `beforeEach` sets up a new test module with working replies for both
 * reads, and a test replaces or deletes a reply to provoke a failure. Tests that send answers add
 * the reply to the POST themselves. The helpers open a component, wait until it is stable and
 * return functions that act as the customer would.
 */
import { importProvidersFrom } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PURPOSE_AND_EXTENT_HOST_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { DynamicFormModule, type DynamicFormModel, type PageElementModel } from '@tx-q7700/forms';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import { PurposeAndExtentEscalationLaunchComponent } from './escalation/purpose-and-extent-escalation-launch.component';
import { PurposeAndExtentEscalationComponent } from './escalation/purpose-and-extent-escalation.component';
import { mockEscalation } from './mock/escalation';
import { PurposeAndExtentApiService } from './purpose-and-extent-api.service';
import { PurposeAndExtentStorageService } from './purpose-and-extent-storage.service';
import { PurposeAndExtentQuestionnaireComponent } from './questionnaire/purpose-and-extent-questionnaire.component';

const QUESTIONNAIRE = 'cvx/general/purpose-and-extent/questionnaires/private';
const ESCALATION = 'GET cvx/general/purpose-and-extent/escalation';

/**
 * The key doubles as the label, to keep the questions short.
 */
const question = (key: string): PageElementModel => ({ type: 'text-field', key, label: key });
const footer = { type: 'wizard-footer', forwardText: 'Next' };
/**
 * The smallest form with both kinds of condition: the page 'where' and the field 'why' appear only
 * after "yes" to 'abroad'. Without it the customer goes from the first page to the last, where
 * only 'note' is shown.
 */
const questionnaire: DynamicFormModel = {
  questionnaireId: 'private',
  version: '1',
  flows: [
    {
      flowId: 'main',
      pages: [
        { pageId: 'abroad', pageElements: [question('abroad'), footer] },
        { pageId: 'where', condition: 'abroad == "yes"', pageElements: [question('where'), footer] },
        {
          pageId: 'end',
          sideEffects: [{ key: 'save', trigger: 'forward' }],
          pageElements: [{ ...question('why'), condition: 'abroad == "yes"' }, question('note'), footer],
        },
      ],
    },
  ],
};

/**
 * Shared by all tests, which is why the recorded calls are cleared before each one.
 */
const host = { getCustomerId: vi.fn(async () => 'karla'), finish: vi.fn(async () => undefined) };
let gateway: FakeGateway;
let overlays: FakeOverlays;

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting(),
      provideModal(),
      provideApi(PURPOSE_AND_EXTENT_HOST_API, host),
      importProvidersFrom(DynamicFormModule),
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
  // Replies are found by method and address.
  gateway.answers[`GET ${QUESTIONNAIRE}`] = questionnaire;
  gateway.answers[ESCALATION] = mockEscalation('da');
});

/**
 * The modal in which the component under test believes it is shown; those it opens itself are in
 * `overlays.modals`.
 */
const modal = () => TestBed.inject(ModalRef) as FakeModalRef;

async function openQuestionnaire(inputs: { customerId?: string; skipIntroduction?: boolean }) {
  const fixture = TestBed.createComponent(PurposeAndExtentQuestionnaireComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    page,
    fixture,
    // Fills the visible fields from the top, one text for each. There must be at least as many
    // fields as texts.
    async answer(...texts: string[]) {
      const fields = page.querySelectorAll('input');
      texts.forEach((text, index) => {
        fields[index].value = text;
        // Setting `value` from code fires no event, so the form would not notice the text without
        // this one.
        fields[index].dispatchEvent(new Event('input'));
      });
      await fixture.whenStable();
    },
    async forward() {
      // Relies on the forward button being the last one on the page.
      [...page.querySelectorAll('button')].at(-1)!.click();
      await fixture.whenStable();
    },
  };
}

// The empty string and false show that only a missing result becomes 'close'.
test.each([
  [undefined, 'close'],
  ['completed', 'completed'],
  ['', ''],
  [false, false],
])('if the modal closes with %o, the result is %o', async (value, result) => {
  const opened = TestBed.inject(PurposeAndExtentApiService).openModal('karla');
  // `openModal` runs up to its first `await` at once, so the modal is already there before the
  // promise is awaited.
  const [{ config, ref }] = overlays.modals;
  expect(config).toMatchObject({ size: 'medium', customHeight: '700px', componentProps: { customerId: 'karla' } });
  await ref.close(value);
  expect(await opened).toBe(result);
});

test('the questionnaire can be loaded again after a failure', async () => {
  // Without a reply the first attempt fails, and the reply is put back before the second.
  delete gateway.answers[`GET ${QUESTIONNAIRE}`];
  const { click, page } = await openQuestionnaire({});
  await click('start');
  gateway.answers[`GET ${QUESTIONNAIRE}`] = questionnaire;
  await click('try-again');
  expect(page.querySelectorAll('input')).toHaveLength(1);
});

// The two statuses lead to different messages, one for a failed sending and one for an unknown
// outcome.
test.each([
  [400, 'save-failed'],
  [504, 'save-unknown'],
])('if sending fails with %i, the answers stay on the page and an error is shown', async (status, text) => {
  gateway.answers[`POST ${QUESTIONNAIRE}`] = new Response(null, { status });
  const { answer, forward, page } = await openQuestionnaire({ skipIntroduction: true });
  // Leaves 'abroad' empty, so 'where' is skipped and the next page is the last one.
  await forward();
  await answer('a note');
  await forward();
  expect(page.querySelector('[role=alert]')!.textContent).toContain(`purpose-and-extent.${text}`);
  expect(page.querySelector('input')!.value).toBe('a note');
  // After a failure the customer may still leave, and the modal then closes without a result.
  expect(await modal().dismiss()).toBe(true);
  expect(modal().result).toBeUndefined();
});

test('after sending, the result is "completed" however the customer closes the modal', async () => {
  gateway.answers[`POST ${QUESTIONNAIRE}`] = {};
  const { answer, forward, page } = await openQuestionnaire({ skipIntroduction: true });
  await forward();
  await answer('a note');
  await forward();
  expect(page.textContent).toContain('purpose-and-extent.saved.title');
  // Even a plain dismissal has to give 'completed' once the answers are sent.
  await modal().dismiss();
  expect(modal().result).toBe('completed');
});

// Answers everything along the "yes" route, then goes back and changes to "no". 'Sweden' and
// 'work' belong to questions that this hides, so only 'abroad' and 'note' may be left in the
// request.
test('answers to questions that are now hidden are not sent', async () => {
  gateway.answers[`POST ${QUESTIONNAIRE}`] = {};
  const { answer, fixture, forward, page } = await openQuestionnaire({ skipIntroduction: true });
  const back = async () => {
    page.querySelector<HTMLElement>('button.back')!.click();
    await fixture.whenStable();
  };
  await answer('yes');
  await forward();
  await answer('Sweden');
  await forward();
  // Here both 'why' and 'note' are visible, so two texts are needed.
  await answer('work', 'a note');
  await back();
  await back();
  await answer('no');
  // Goes directly to the last page, as 'where' no longer applies; the next click sends.
  await forward();
  await forward();
  const { questionnaireId, version } = questionnaire;
  const answers = { abroad: 'no', note: 'a note' };
  expect(gateway.requests.at(-1)!.body).toEqual({ questionnaireId, version, answers });
});

test('the customer continues where he stopped, until the answers are sent', async () => {
  const first = await openQuestionnaire({ customerId: 'karla', skipIntroduction: true });
  await first.answer('no');
  await first.forward();
  await first.answer('a note');
  // Leaves without sending, as when the customer closes the modal halfway.
  first.fixture.destroy();

  // Another customer must not see the stored answers, so the form starts empty.
  const other = await openQuestionnaire({ customerId: 'otto', skipIntroduction: true });
  expect(other.page.querySelector('input')!.value).toBe('');
  const second = await openQuestionnaire({ customerId: 'karla', skipIntroduction: true });
  // The note is on the last page, so finding it shows that both the page and the answer were
  // restored.
  expect(second.page.querySelector('input')!.value).toBe('a note');
  gateway.answers[`POST ${QUESTIONNAIRE}`] = {};
  await second.forward();
  second.fixture.destroy();

  // Sending has removed the stored answers, so the same customer now gets an empty form.
  const third = await openQuestionnaire({ customerId: 'karla', skipIntroduction: true });
  expect(third.page.querySelector('input')!.value).toBe('');
});

test('the customer starts again if the bank has removed the page on which he stopped', async () => {
  const [flow] = questionnaire.flows;
  // Only the page 'end' is left, while the customer stopped on 'abroad'.
  const withoutFirst = { ...questionnaire, flows: [{ ...flow, pages: flow.pages.slice(2) }] };
  const first = await openQuestionnaire({ customerId: 'karla', skipIntroduction: true });
  await first.answer('no');
  first.fixture.destroy();
  gateway.answers[`GET ${QUESTIONNAIRE}`] = withoutFirst;
  const second = await openQuestionnaire({ customerId: 'karla', skipIntroduction: true });
  // The one field is 'note', since 'why' needs a "yes" to 'abroad'.
  expect(second.page.querySelectorAll('input')).toHaveLength(1);
});

async function openEscalation() {
  const fixture = TestBed.createComponent(PurposeAndExtentEscalationComponent);
  await fixture.whenStable();
  return { ...kitHarness(fixture), page: fixture.nativeElement as HTMLElement };
}

test('the reminder stays open until the answers are sent', async () => {
  const { click } = await openEscalation();
  await click('continue');
  expect(overlays.modals[0].config.componentProps).toEqual({ customerId: 'karla', skipIntroduction: true });
  // Closing without a result becomes 'close', which must not close the reminder.
  await overlays.modals[0].ref.close();
  // The reminder learns of the closed questionnaire a little later, so the click is repeated until
  // a second modal has opened.
  await vi.waitFor(() => click('continue').then(() => expect(overlays.modals).toHaveLength(2)));
  expect(modal().isClosed).toBe(false);
  await overlays.modals[1].ref.close('completed');
  await vi.waitFor(() => expect(modal().result).toBe('completed'));
});

test('without `cancelText` there is only a button to continue', async () => {
  const pageElements = [{ type: 'navigation-footer', continueText: 'Go on', hint: 'Five minutes' }];
  gateway.answers[ESCALATION] = { ...mockEscalation('da'), pageElements };
  const { page } = await openEscalation();
  expect([...page.querySelectorAll('button')].map(({ textContent }) => textContent.trim())).toEqual(['Go on']);
  expect(page.textContent).toContain('Five minutes');
});

test('the reminder ignores unreadable elements, and can be loaded again if it is empty', async () => {
  // A reply without `pageElements` has to show the same retry button as a failed request.
  gateway.answers[ESCALATION] = { level: 2 };
  const { click, page } = await openEscalation();
  // The null is dropped and the paragraph after it is still shown.
  gateway.answers[ESCALATION] = { pageElements: [null, { type: 'paragraph', text: 'Please answer' }] };
  await click('try-again');
  expect(page.textContent).toContain('Please answer');
});

// The rows hold functions because the table is built before `beforeEach` has set up a modal to
// inject.
test.each([
  ['its button', (click: (id: string) => Promise<void>) => click('cancel')],
  ['closing it', () => modal().dismiss()],
])('the reminder is postponed by %s', async (_, putOff) => {
  const { click } = await openEscalation();
  await putOff(click);
  expect(modal().result).toBe('postponed');
});

test('the host is told when the customer has closed the reminder', async () => {
  TestBed.createComponent(PurposeAndExtentEscalationLaunchComponent);
  await overlays.modals[0].ref.close('postponed');
  // `finish` is called from a promise callback, so the call may come after `close` has returned.
  await vi.waitFor(() => expect(host.finish).toHaveBeenCalledExactlyOnceWith('postponed'));
});

test('the reminder closes when its element is removed', async () => {
  TestBed.createComponent(PurposeAndExtentEscalationLaunchComponent).destroy();
  expect(overlays.modals[0].ref.isClosed).toBe(true);
  // Gives the launcher's own callback time to run; without this wait the check below could pass
  // too early.
  await overlays.modals[0].ref.closed;
  expect(host.finish).not.toHaveBeenCalled();
});

test('a phone stores values in its secure storage, and only failed writes throw an error', async () => {
  const storage = new Map([['known', 'value']]);
  const plugin = {
    get: async ({ keyName }: { keyName: string }) => ({ data: storage.get(keyName) }),
    store: async ({ keyName, data }: { keyName: string; data: string }) => void storage.set(keyName, data),
    delete: async ({ keyName }: { keyName: string }) => void storage.delete(keyName),
  };
  // The module from `beforeEach` has already been used and can no longer be configured. A new one
  // is needed, since the service looks at the platform when it is created.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      provideKitTesting({ platforms: ['hybrid'] }),
      provideSdkTesting({ staticProps: { nativePlugins: { SecureStorage: plugin } as never } }),
    ],
  });
  const service = TestBed.inject(PurposeAndExtentStorageService);
  expect([await service.getItem('known'), await service.getItem('unknown')]).toEqual(['value', undefined]);
  await service.setItem('new', 'unchanged "text"');
  await service.deleteItem('known');
  // Shows both that 'known' is gone and that the quotation marks were stored as they were.
  expect([...storage]).toEqual([['new', 'unchanged "text"']]);

  const fail = async () => Promise.reject(new Error('locked'));
  // Changes the object that the service already holds, so its next calls fail.
  Object.assign(plugin, { get: fail, store: fail, delete: fail });
  expect(await service.getItem('new')).toBeUndefined();
  await service.deleteItem('new');
  await expect(service.setItem('new', '')).rejects.toThrow('locked');
});
