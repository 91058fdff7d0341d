/*
 * Tests the contact form from the customer's side: component, adapter, factory and service work
 * together over a fake modal, device and gateway. `setUp` configures the providers and has to run
 * before `openForm`, since the form reads its props as it is created. The tests then answer
 * questions and press buttons, and check the English texts and the recorded requests.
 * `gateway().answers` decides what a request receives and is changed between attempts.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { REPLAY_ID_API_ID } from '@tx-q7700/corvelle-sdk';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { ContactFormComponent } from './contact-form.component';
import type { ContactFormProps } from './contact-form.adapter';
import en from './texts/en.json';
import { TranslateOptionsArrayPipe, TranslateStringArrayPipe } from './translate-options.pipe';

const FEEDBACK = 'POST cvx/general/inbox/contact/feedback';
const SUPPORT = 'POST cvx/general/inbox/contact/support';
const HOUSING = 'inbox.contact-form.form.feedback.inputs.topic.options.housing';

function setUp(props: ContactFormProps) {
  const getInfo = vi.fn(async () => ({
    model: 'X1',
    operatingSystem: 'android',
    osVersion: '16',
    platform: 'android',
  }));
  // `getReplayHistory` copies this array at each call, so a test can add an id later and see
  // whether the request picks it up.
  const history = ['first'];
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting({ staticProps: { nativePlugins: { Device: { getInfo } } as never } }),
      provideApi(REPLAY_ID_API_ID, { getReplayHistory: () => [...history] }),
      provideModal(props),
    ],
  });
  const translate = TestBed.inject(TranslateService);
  // The texts have to be in place before the form is created, because the adapter translates the
  // topic in its constructor.
  translate.setTranslation('en', en);
  translate.use('en');
  return { getInfo, history };
}

async function openForm() {
  const fixture = TestBed.createComponent(ContactFormComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const harness = kitHarness(fixture);
  return {
    ...harness,
    element,
    canSend: () => harness.get('send').getAttribute('aria-disabled') !== 'true',
    async answer(key: string, value: unknown) {
      const field = harness.get(key);
      // A textarea passes its text to Angular on an `input` event, so that is imitated here; the
      // other controls go through the harness.
      if (!(field instanceof HTMLTextAreaElement)) return harness.change(key, value);
      field.value = value as string;
      field.dispatchEvent(new Event('input', { bubbles: true }));
      await fixture.whenStable();
    },
  };
}

const gateway = () => TestBed.inject(FakeGateway);

test('feedback can be sent when all questions are answered, and a failure keeps the text', async () => {
  const { getInfo, history } = setUp({ type: 'FEEDBACK', topic: HOUSING });
  const form = await openForm();
  // The topic is already filled from the props, so the description and the contact question are
  // still open.
  expect(form.canSend()).toBe(false);
  await form.answer('description', 'Easy to find my way');
  expect(form.canSend()).toBe(false);
  // `false` counts as an answer, unlike the initial empty string.
  await form.answer('contactAllowed', false);
  expect(form.canSend()).toBe(true);
  await form.answer('description', 'x'.repeat(1001));
  expect(form.canSend()).toBe(false);
  await form.answer('description', 'Easy to find my way');

  // Rejects one call only, so the next attempt gets the device data again. The failure comes
  // before the post, which is why no request is recorded.
  getInfo.mockRejectedValueOnce(new Error('No answer from the phone'));
  await form.click('send');
  await vi.waitFor(() => expect(form.element.textContent).toContain('The feedback was not sent'));
  expect(gateway().requests).toEqual([]);
  await form.click('try-again');
  gateway().answers = { [FEEDBACK]: new Response(null, { status: 400 }) };
  await form.click('send');
  await vi.waitFor(() => expect(form.element.textContent).toContain('The feedback was not sent'));
  await form.click('try-again');
  // A 400 says that the form was refused, but a 502 leaves open whether it was received, so the
  // text for the unknown case is expected here.
  gateway().answers = { [FEEDBACK]: new Response(null, { status: 502 }) };
  await form.click('send');
  await vi.waitFor(() => expect(form.element.textContent).toContain('We don’t know whether'));
  await form.click('try-again');
  expect(form.element.querySelector('textarea')!.value).toBe('Easy to find my way');

  gateway().answers = { [FEEDBACK]: {} };
  // Added after the form was opened: the body has to contain both ids, which shows that the
  // history is read when the form is sent.
  history.push('second');
  await form.click('send');
  await vi.waitFor(() => expect(form.element.textContent).toContain('Thank you for your feedback!'));
  expect(gateway().requests.at(-1)).toMatchObject({
    request: FEEDBACK,
    headers: { Accept: ['application/vnd.corvelle-v1.0+json'] },
    body: {
      contactFormMap: { topic: 'Housing', description: 'Easy to find my way', contactAllowed: false },
      deviceInformation: {
        device: 'X1',
        os: 'android',
        osVersion: '16',
        platform: 'android',
        replayIds: ['first', 'second'],
      },
      contactAllowed: false,
    },
  });
  await form.click('close');
  expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true);
});

test('a message to support starts without a topic, and does not ask whether the bank may contact the customer', async () => {
  // The support form ignores this topic, so after the description is written the form still cannot
  // be sent.
  setUp({ type: 'SUPPORT', topic: HOUSING });
  gateway().answers = { [SUPPORT]: {} };
  const form = await openForm();
  await form.answer('description', 'The page stays white');
  expect(form.canSend()).toBe(false);
  await form.answer('topic', 'Budget');
  await form.click('send');
  await vi.waitFor(() => expect(form.element.textContent).toContain('Thank you for your message!'));
  const { body } = gateway().requests[0]!;
  expect(body).toMatchObject({ contactFormMap: { topic: 'Budget', description: 'The page stays white' } });
  expect(body).not.toHaveProperty('contactAllowed');
});

test('asks before a message is closed, unless it is empty or has been sent', async () => {
  setUp({ type: 'SUPPORT' });
  gateway().answers = { [SUPPORT]: {} };
  const form = await openForm();
  // The adapter sets `canDismiss` as the form is created, so the form has to be open before it is
  // called.
  const modal = TestBed.inject(ModalRef);
  expect(await modal.canDismiss?.()).toBe(true);
  await form.answer('description', 'The page stays white');
  await form.answer('topic', 'Budget');
  expect(await modal.canDismiss?.()).toMatchObject({ okBtn: { isDestructive: true } });

  await form.click('send');
  await vi.waitFor(() => expect(form.element.textContent).toContain('Thank you for your message!'));
  // The text is still in the form, but the receipt is showing, so no question is asked.
  expect(await modal.canDismiss?.()).toBe(true);
});

test('the pipes return an empty list for invalid input', () => {
  setUp({ type: 'SUPPORT' });
  // The pipes call `inject` as their fields are initialised, which works only in an injection
  // context.
  TestBed.runInInjectionContext(() => {
    const texts = new TranslateStringArrayPipe();
    expect(texts.transform([HOUSING, 'unknown'])).toEqual(['Housing', 'unknown']);
    // A number among the keys empties the whole list, just as an option without a label does
    // below.
    expect([texts.transform(undefined), texts.transform([1] as never)]).toEqual([[], []]);
    const options = new TranslateOptionsArrayPipe();
    expect(options.transform([{ label: HOUSING, value: 0 }])).toEqual([{ label: 'Housing', value: 0 }]);
    expect([options.transform(null), options.transform([{ value: 0 }] as never)]).toEqual([[], []]);
  });
});
