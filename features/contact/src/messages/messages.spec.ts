/*
 * Tests the message list, the page of one correspondence, the form for a new one and two helper
 * services against a fake gateway. A test sets answers by method and path, shows a component, and
 * then checks the page, the recorded requests or the overlays. Components shown within one test
 * share the same injector, and several tests depend on this: they destroy a page and show it again
 * to see what has been kept.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { PDF_VIEWER_API } from '@tx-q7700/corvelle-sdk';
import { INBOX_STATE_API, MORTGAGE_CALCULATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject, of } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Correspondence, InboxItemTypes, type MessageRecipient } from '../shared/contract';
import { comeBackTo, giveListsRoom } from '../shared/testing';
import sharedTexts from '../shared/texts/en.json';
import { CorrespondencePage } from './correspondence.page';
import { CorrespondencesComponent } from './correspondences.component';
import { InboxItemAdapter } from './inbox-item.adapter';
import { UniqueFileNameService } from './input/unique-file-name.service';
import { CreateCorrespondenceModal } from './new/create-correspondence.modal';
import texts from './texts/en.json';

/**
 * Repeats the path of the service on purpose of comparison: if that one changes, the requests here
 * no longer match.
 */
const PATH = 'cvx/general/inbox/correspondences';
const customer: MessageRecipient = { customer: true };
const advisor: MessageRecipient = { name: 'Signe', employee: true };
const bank: MessageRecipient = { name: 'Bank', org: true };

/**
 * Written by the advisor unless another poster is given. Both fields of dateTime name the same
 * moment, so a test can compare with the number.
 */
const message = (id: string, content: string, poster = advisor) => ({
  id,
  content,
  poster,
  dateTime: { utc: '2026-01-02T10:00:00Z', epochMilli: 1767348000000 },
});
/**
 * The employee stands last and the customer first, so choosing the owner by position would show.
 * It is already read; tests about unread correspondences override that.
 */
const thread: Correspondence = {
  type: InboxItemTypes.Correspondence,
  id: 'a/1',
  subject: 'Loan',
  read: true,
  messages: [message('1', 'Hi')],
  participants: [customer, bank, advisor],
};

/**
 * The two mocks live as long as the module, so their recorded calls have to be cleared before each
 * test.
 */
const showPdf = vi.fn(async () => undefined);
const showSharedCalculationModal = vi.fn(() => of(undefined));
let gateway: FakeGateway;
let overlays: FakeOverlays;

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations passed to vi.fn.
  vi.clearAllMocks();
  giveListsRoom();
  // The route offers the id both as a stream and as a snapshot, so a component can read it either
  // way.
  const paramMap = convertToParamMap({ id: thread.id });
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting(),
      provideModal(),
      provideApi(PDF_VIEWER_API, { showPdf, isPdfShown: () => of(false) }),
      provideApi(INBOX_STATE_API, {
        getInboxState: () => new BehaviorSubject({ firstName: 'Karla', lastName: 'Holm', showFeatureHint: false }),
      }),
      provideApi(MORTGAGE_CALCULATION_API, { showSharedCalculationModal }),
      {
        provide: ActivatedRoute,
        useValue: { paramMap: of(paramMap), snapshot: { paramMap, pathFromRoot: [] } },
      },
    ],
  });
  // Uses the real English texts, so the tests compare the words a customer sees. If both files
  // have the same top-level key, the shared one wins.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', { ...texts, ...sharedTexts });
  translate.use('en');
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
});

// Undoes what was replaced through vi.stubGlobal, so it does not leak into the next test.
afterEach(() => vi.unstubAllGlobals());

async function show<T>(component: new () => T, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  // Set before waiting for the fixture, so that the first rendering already has the inputs.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return { ...kitHarness(fixture), fixture, page };
}

/**
 * Compares the whole string, so a GET of the list is not counted as a GET of one correspondence.
 */
const sent = (request: string) => gateway.requests.filter((one) => one.request === request);

function chooseFiles(page: HTMLElement, files: File[]): void {
  const chooser = page.querySelector<HTMLInputElement>('input[type=file]')!;
  // The native property accepts a FileList, not an array, so it is covered by one on the element
  // itself. It must be configurable, because a test may choose files twice with the same element.
  Object.defineProperty(chooser, 'files', { configurable: true, value: files });
  chooser.dispatchEvent(new Event('change'));
}

// The best candidate is taken away step by step: first the employee, then the organisation, then
// everybody.
test.each([
  [[customer, bank, advisor], advisor],
  [[customer, bank], bank],
  [[customer], customer],
  [[], undefined],
])('the row of a correspondence shows an employee of the bank, if one takes part', (participants, owner) => {
  expect(TestBed.inject(InboxItemAdapter).findCorrespondenceOwner(participants)).toBe(owner);
});

// Names are cut to 75 characters. With ".pdf" 71 remain for the stem, and with "-1.pdf" 69. In the
// last case the ending alone has 91 characters, so it is not preserved and the name is simply cut.
test.each([
  ['report.pdf', [], 'report.pdf'],
  ['report.pdf', ['report.pdf', 'report-1.pdf'], 'report-2.pdf'],
  ['archive.tar.gz', ['archive.tar.gz'], 'archive.tar-1.gz'],
  ['scan', ['scan'], 'scan-1'],
  [`${'x'.repeat(76)}.pdf`, [], `${'x'.repeat(71)}.pdf`],
  [`${'x'.repeat(76)}.pdf`, [`${'x'.repeat(71)}.pdf`], `${'x'.repeat(69)}-1.pdf`],
  [`a.${'x'.repeat(90)}`, [], `a.${'x'.repeat(73)}`],
])('the file "%s" gets a unique name', (name, taken, uniqueName) => {
  expect(TestBed.inject(UniqueFileNameService).getUniqueFileName(name, taken)).toBe(uniqueName);
});

test('the list shows HTML as plain text, and keeps its rows if a reload fails', async () => {
  // The types "Thread" and "OTHER" match neither known kind. The service goes by documentId, so
  // this record becomes a correspondence and the next one a document.
  const own = {
    ...thread,
    id: 7,
    type: 'Thread',
    read: false,
    messages: [message('1', '<p>See</p><p>you</p>', customer)],
  };
  const document = { type: 'OTHER', documentId: 'd', documentType: 'Letter', recipientName: 'Karla', read: true };
  gateway.answers[`GET ${PATH}`] = [own, document];
  const { page } = await show(CorrespondencesComponent);
  const rows = () => page.querySelectorAll('contact-correspondence-list-item');
  // The rows may appear after show has returned, so this polls for them.
  await vi.waitFor(() => expect(rows()).toHaveLength(2));
  const [first, second] = rows();
  // The customer wrote the last message, hence the label. The two paragraphs must not run together
  // into "Seeyou".
  expect(first!.querySelector('p')!.textContent).toBe('You: See you');
  expect(first!.querySelector('a')).not.toBeNull();
  expect(second!.querySelector('a')).toBeNull();

  // Without an answer the reload fails. The error has to appear beside the two old rows, not in
  // place of them.
  gateway.answers = {};
  comeBackTo(page);
  await vi.waitFor(() => expect(page.textContent).toContain('Something went wrong'));
  expect(rows()).toHaveLength(2);
});

test.each([
  [51, true],
  [1, false],
])('the customers of bank %i see how soon they get an answer: %s', async (bankNumber, isShown) => {
  TestBed.inject(STATIC_MODULE_PROPS).bankNumber = bankNumber;
  gateway.answers[`GET ${PATH}/a/1`] = { ...thread, messages: [message('1', 'Hi', customer)] };
  const { page } = await show(CorrespondencePage);
  const element = page.querySelector('wqz-correspondence-response-time');
  expect(element !== null).toBe(isShown);
  // Read as properties of the element, not as attributes. The values follow from the single
  // message, which the customer wrote at the fixed time.
  if (isShown)
    expect(element).toMatchObject({
      numberOfMessages: 1,
      initialMessageEpochMilli: 1767348000000,
      customerInitiated: true,
    });
});

test('marks an unread correspondence as read when it is opened', async () => {
  // Overrides the read flag of the shared thread, since there is nothing to mark otherwise.
  gateway.answers = { [`GET ${PATH}/a/1`]: { ...thread, read: false }, [`PUT ${PATH}/a/1`]: { numberOfUnread: 0 } };
  await show(CorrespondencePage);
  expect(sent(`PUT ${PATH}/a/1`)).toHaveLength(1);
  expect(sent('GET cvx/general/inbox/common/beacon')).toHaveLength(1);
});

test('shows the messages from the list until the correspondence has been loaded', async () => {
  // Showing the list first fills the state from which the page then takes its messages.
  gateway.answers[`GET ${PATH}`] = [{ ...thread, read: false }];
  await show(CorrespondencesComponent);
  // Keeps the request pending until answer is called, so the state in between can be checked.
  const answer = gateway.hold(`GET ${PATH}/a/1`);
  const { page } = await show(CorrespondencePage);
  expect(page.querySelector('contact-message-content')!.textContent).toContain('Hi');
  // The copy from the list is unread, but nothing may be marked before the correspondence itself
  // has arrived.
  expect(sent(`PUT ${PATH}/a/1`)).toEqual([]);
  // An empty answer means that the bank has no such correspondence, so the messages from the list
  // must disappear again.
  await answer(undefined);
  expect(page.querySelector('contact-message-content')).toBeNull();
  expect(page.textContent).toContain('could not be found');
});

test('a correspondence that could not be loaded is not shown as missing, and can be requested again', async () => {
  // No answer is set yet, which the page shows as a missing correspondence. The server error that
  // follows must replace that text.
  const { page, click, fixture } = await show(CorrespondencePage);
  expect(page.textContent).toContain('could not be found');
  gateway.answers[`GET ${PATH}/a/1`] = new Response(null, { status: 500 });
  comeBackTo(page);
  await fixture.whenStable();
  expect(page.textContent).not.toContain('could not be found');
  // One message has no date and the other has nothing but an id. The service accepts both and
  // gives the second an empty content, so two messages are expected.
  gateway.answers[`GET ${PATH}/a/1`] = {
    ...thread,
    messages: [{ ...message('1', 'Hi'), dateTime: null }, { id: '2' }],
  };
  await click('try-again');
  expect(page.querySelectorAll('contact-message-content')).toHaveLength(2);
  expect(page.querySelector('kit-failed')).toBeNull();
});

test('a failed answer stays in the form, and a second click does not send it twice', async () => {
  // Just the GET has an answer, so the first click on send fails and leaves one toast.
  gateway.answers[`GET ${PATH}/a/1`] = thread;
  const { page, click, type, get } = await show(CorrespondencePage);
  await click('answer');
  await type('message', 'Yes');
  await click('send');
  expect(overlays.toasts).toHaveLength(1);
  expect((get('message') as HTMLTextAreaElement).value).toBe('Yes');

  const answer = gateway.hold(`POST ${PATH}/a/1`);
  // Both clicks happen while the request is held. Together with the failed attempt that makes two
  // POST requests from three clicks.
  await click('send');
  await click('send');
  await answer({ ...thread, messages: [...thread.messages, message('2', 'Yes', customer)] });
  expect(sent(`POST ${PATH}/a/1`)).toHaveLength(2);
  await vi.waitFor(() => expect(page.querySelector('contact-add-message-to-correspondence')).toBeNull());
  // The poster of the new message has no name, so the heading comes from the inbox state set up in
  // beforeEach.
  expect(page.querySelector('kit-card:last-child h2')!.textContent).toBe('Karla Holm');
  expect(overlays.toasts.at(-1)).toMatchObject({ message: 'Your message has been sent', messageType: 'success' });
});

test('an unsent answer is kept when the customer leaves the page', async () => {
  gateway.answers[`GET ${PATH}/a/1`] = thread;
  const first = await show(CorrespondencePage);
  await first.click('answer');
  await first.type('message', 'Yes');
  // Stands for leaving the page. The draft must outlive the component, so that the second page
  // finds it.
  first.fixture.destroy();

  const second = await show(CorrespondencePage);
  expect((second.get('message') as HTMLTextAreaElement).value).toBe('Yes');
  const failure = gateway.hold(`POST ${PATH}/a/1`);
  await second.click('send');
  second.fixture.destroy();
  // The failure arrives after the page is gone, and the draft must still be there afterwards.
  await failure(new Response(null, { status: 500 }));

  const third = await show(CorrespondencePage);
  expect((third.get('message') as HTMLTextAreaElement).value).toBe('Yes');
  const answer = gateway.hold(`POST ${PATH}/a/1`);
  await third.click('send');
  third.fixture.destroy();
  // This time the late answer is a success, so the next page must open without the answer form.
  await answer(thread);
  expect((await show(CorrespondencePage)).page.querySelector('contact-add-message-to-correspondence')).toBeNull();
});

test('a button opens the calculation that an adviser has shared', async () => {
  // Mixes plain formatting with a class, an event handler and an element whose data attributes
  // describe a button.
  const content =
    '<b class="kit-alert">Look</b> <img src="x" onerror="alert(1)"><i data-modal-id="bolig-calc" data-button-text="Open" data-modal-props="p1">x</i>';
  gateway.answers[`GET ${PATH}/a/1`] = { ...thread, messages: [message('1', content)] };
  const { page, click, text } = await show(CorrespondencePage);
  // The class, the handler and the whole i element are gone from the body. The button gets its
  // label from data-button-text, and its click passes on the value of data-modal-props.
  expect(page.querySelector('.contact-message-body')!.innerHTML).toBe('<b>Look</b> <img src="x">');
  expect(text('message-action')).toBe('Open');
  await click('message-action');
  expect(showSharedCalculationModal).toHaveBeenCalledExactlyOnceWith('p1');
});

// Both files are called "house.png". The first has the opening bytes of a PNG file, the second is
// SVG markup.
test.each([
  ['\x89PNG\r\n\x1a\n', 'data:image/png;base64,iVBORw0KGgo='],
  ['<svg onload="hit()">', undefined],
])(
  'an attached file is shown as a picture if its content is one, whatever its name is: %j',
  async (content, address) => {
    const attachments = [{ key: 'k', name: 'house.png' }];
    gateway.answers[`GET ${PATH}/a/1`] = { ...thread, messages: [{ ...message('1', 'Look'), attachments }] };
    // Turns each character into one byte by its code. Encoding the string as UTF-8 would make two
    // bytes of the first character and spoil the signature.
    const bytes = Uint8Array.from(content, (character) => character.charCodeAt(0));
    gateway.answers['GET cvx/general/inbox/documents/attachment'] = new Response(bytes);
    const { click } = await show(CorrespondencePage);
    await click('attachment');
    // Exactly one of the two may open: a modal or the PDF viewer.
    await vi.waitFor(() => expect(overlays.modals.length + showPdf.mock.calls.length).toBe(1));
    // Without an address the expected props are undefined, which is also what the optional
    // chaining yields when no modal has been opened.
    expect(overlays.modals[0]?.config.componentProps).toEqual(address && { name: 'house.png', address });
  },
);

test('sends a new message with its files, and leaves out files that cannot be read', async () => {
  gateway.answers[`POST ${PATH}`] = {};
  const { page, type, click, fixture } = await show(CreateCorrespondenceModal, {
    recipient: { id: 'E~1', name: 'Signe' },
    subject: 'Pension',
    message: 'Hello',
  });
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  // The form holds an unsent text, so closing it yields a question instead of true.
  expect(await modal.canDismiss!()).toMatchObject({ cancelBtn: 'Keep' });
  // Two files with the same name and an empty one, which counts as unreadable and causes the first
  // alert.
  chooseFiles(page, [new File(['abc'], 'a.pdf'), new File(['abc'], 'a.pdf'), new File([], 'empty.pdf')]);
  await vi.waitFor(() => expect(overlays.alerts).toHaveLength(1));
  // One byte above the limit, so the file is refused before it is read.
  chooseFiles(page, [new File([new Uint8Array(2 * 1024 * 1024 + 1)], 'large.pdf')]);
  await fixture.whenStable();
  expect(overlays.alerts.map(({ config }) => config.title)).toEqual(['Attachment failed', 'The file is too large']);

  await type('message', '!');
  await click('send');
  // Typing adds to the predefined text, so "Hello" becomes "Hello!". The second "a.pdf" has been
  // numbered, and the empty and the large file are missing. "YWJj" is "abc" in Base64.
  expect(sent(`POST ${PATH}`)[0]!.body).toEqual({
    subject: 'Pension',
    message: 'Hello!',
    recipientId: 'E~1',
    files: [
      { name: 'a.pdf', content: 'YWJj' },
      { name: 'a-1.pdf', content: 'YWJj' },
    ],
  });
  expect(modal.isClosed).toBe(true);
});

// In the second case the customer types a single space, and the request is still sent.
test.each([
  ['the sent text', 'On Monday', ' at 9', 'On Monday at 9'],
  ['no text if it contains only spaces', undefined, ' ', ''],
])('the receipt of a request shows %s, and closes without a question', async (_, message, typed, sentText) => {
  gateway.answers[`POST ${PATH}`] = {};
  const { page, type, click } = await show(CreateCorrespondenceModal, {
    recipient: { id: 'E~1', name: 'Signe' },
    subject: 'Meeting',
    message,
    receipt: { title: 'Request sent', subtitle: 'Signe calls you.' },
  });
  await type('message', typed);
  await click('send');
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  // With a receipt the modal stays open after sending, unlike in the test before, and closes on
  // the finish button.
  expect(modal.isClosed).toBe(false);
  for (const text of ['Request sent', 'sent to Signe', 'Signe calls you.', sentText])
    expect(page.textContent).toContain(text);
  // The text has been sent, so nothing would be lost and no question is needed.
  expect(await modal.canDismiss!()).toBe(true);
  await click('finish');
  expect(modal.isClosed).toBe(true);
});

test.each([
  [0, true],
  [2, false],
])(
  'a new message without an answer counts as sent if the bank received it %i minutes ago: %s',
  async (minutes, isSent) => {
    // Counted from the current time, because the age of the message decides the result. The cases
    // use 0 and 2 minutes and leave the exact limit open.
    const epochMilli = Date.now() - minutes * 60_000;
    // The stored text ends in a space and the typed one does not, yet they have to count as equal.
    const now = {
      ...message('1', 'Hello ', customer),
      dateTime: { utc: new Date(epochMilli).toISOString(), epochMilli },
    };
    // The POST gets no answer, so the list is what tells whether the message arrived. A fresh
    // match closes the modal with a success toast; an old one leaves it open with a warning.
    gateway.answers[`GET ${PATH}`] = [thread, { ...thread, messages: [now] }];
    const { type, click } = await show(CreateCorrespondenceModal, { subject: 'Pension' });
    await type('message', 'Hello');
    await click('send');
    await vi.waitFor(() => expect(overlays.toasts).toHaveLength(1));
    expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(isSent);
    expect(overlays.toasts[0]!.messageType).toBe(isSent ? 'success' : 'warning');
  },
);

test('a failed new message stays open, and the next one starts without the error', async () => {
  const { type, click, fixture } = await show(CreateCorrespondenceModal, { subject: 'Pension' });
  await type('message', 'Hello');
  await click('send');
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  expect(modal.isClosed).toBe(false);
  expect(sent(`GET ${PATH}`)).not.toHaveLength(0); // the bank may have received the message
  // The text is still unsent after the failure, so dismissing asks first.
  expect(await modal.dismiss()).toMatchObject({ title: 'Do you want to discard the message?' });
  expect(overlays.toasts).toHaveLength(1);
  fixture.destroy();
  // Shown with the same injector as before. A failure left over in shared state would add a second
  // toast here.
  await show(CreateCorrespondenceModal);
  expect(overlays.toasts).toHaveLength(1);
});
