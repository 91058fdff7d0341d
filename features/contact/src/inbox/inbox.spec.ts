/*
 * Tests the inbox from its rendered page down to the requests: paging, opening and marking
 * documents, badges, coming back to the page, and the hint about marking all as read. Gateway,
 * overlays, PDF viewer and inbox state are replaced by fakes, while the inbox's own adapters,
 * services and stores are the real ones. Most tests start with openInbox, then change the prepared
 * answers and wait until the page shows the result. A request without a prepared answer fails, and
 * several tests use that to provoke an error.
 */
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { PDF_VIEWER_API } from '@tx-q7700/corvelle-sdk';
import { INBOX_STATE_API, type InboxBeacon, type InboxState } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DocumentsAdapter } from '../documents/documents.adapter';
import { DocumentsComponent } from '../documents/documents.component';
import type { InboxDocument } from '../documents/records';
import documentsTexts from '../documents/texts/en.json';
import { comeBackTo, giveListsRoom } from '../shared/testing';
import sharedTexts from '../shared/texts/en.json';
import { BeaconService } from './beacon.service';
import { BeaconStore } from './beacon.store';
import { FeatureHintStore } from './feature-hint.store';
import { InboxAdapter } from './inbox.adapter';
import { InboxComponent } from './inbox.component';
import { MarkAllAsReadHintComponent } from './mark-all-as-read-hint.component';
import inboxTexts from './texts/en.json';

const PATH = 'cvx/general/inbox';
const BEACON = `GET ${PATH}/common/beacon`;
const DOCUMENTS = `GET ${PATH}/documents`;
const MARK = `PATCH ${PATH}/documents/attachment/read`;

const letter = (id: string, read = true): InboxDocument => ({
  documentId: id,
  documentType: `Letter ${id}`,
  concerning: 'Salary account',
  read,
  icons: ['document'],
  url: `/documents/løn ${id}?part=1`,
});
/**
 * The path as it is requested: for id 1, the ø and the space of the url are percent-encoded, and
 * the query part=1 is passed separately.
 */
const contentOf = (id: string) => `GET ${PATH}/documents/l%C3%B8n%20${id}`;
const unread = (numberOfUnreadDocuments: number, numberOfUnreadMessages = 0): InboxBeacon => ({
  numberOfUnreadDocuments,
  numberOfUnreadMessages,
});

/**
 * Shared by all tests, unlike state$, so beforeEach has to set it back to false.
 */
const isPdfShown$ = new BehaviorSubject(false);
const showPdf = vi.fn(async () => undefined);
let state$: BehaviorSubject<InboxState>;

beforeEach(() => {
  giveListsRoom();
  state$ = new BehaviorSubject<InboxState>({ firstName: '', lastName: '', showFeatureHint: false });
  isPdfShown$.next(false);
  showPdf.mockReset();
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * Must run before the first TestBed.inject, since the providers can't be changed afterwards. Extra
 * providers come last and so win over the defaults.
 */
function setUp(...providers: Provider[]) {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting(),
      provideApi(PDF_VIEWER_API, { isPdfShown: () => isPdfShown$, showPdf }),
      provideApi(INBOX_STATE_API, { getInboxState: () => state$ }),
      ...providers,
    ],
  });
  const translate = TestBed.inject(TranslateService);
  // The real English texts, so that tests can compare what the customer reads. The spread is
  // shallow: for an equal top-level key, the last file wins.
  translate.setTranslation('en', { ...inboxTexts, ...documentsTexts, ...sharedTexts });
  translate.use('en');
}

const gateway = () => TestBed.inject(FakeGateway);
const toasts = () => TestBed.inject(FakeOverlays).toasts.map(({ message }) => message);

/**
 * The answers must be in place before the component is created, because it loads its data as soon
 * as it is shown. By default one document is unread; a test can override this, as its own answers
 * are spread last.
 */
async function openInbox(answers: Record<string, unknown>) {
  setUp();
  gateway().answers = { [BEACON]: unread(1), ...answers };
  const fixture = TestBed.createComponent(InboxComponent);
  const element = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  const rows = () => [...element.querySelectorAll<HTMLElement>('contact-document-list-item kit-item')];
  return {
    ...kitHarness(fixture),
    element,
    names: () => rows().map((row) => row.querySelector('h2')!.textContent),
    unread: () => rows().filter((row) => row.querySelector('kit-badge')).length,
    async press(index: number) {
      (await vi.waitUntil(() => rows()[index])).click();
      await vi.waitFor(() => fixture.whenStable());
    },
    adapter: fixture.debugElement.injector.get(InboxAdapter),
    documents: fixture.debugElement.injector.get(DocumentsAdapter),
  };
}

test('loads the documents page by page, and can retry a failed page', async () => {
  const inbox = await openInbox({ [DOCUMENTS]: { documentList: [letter('1')], nextPage: '/documents/page 2' } });
  await vi.waitFor(() => expect(inbox.names()).toEqual(['Letter 1']));
  // No answer is prepared for the second page, so its first request fails while Letter 1 stays
  // visible.
  inbox.documents.fetchDocuments();
  await vi.waitFor(() => expect(inbox.element.textContent).toContain('Something went wrong'));
  await vi.waitFor(() => expect(inbox.names()).toEqual(['Letter 1']));

  // Letter 1 comes again with the second page but is listed only once.
  gateway().answers[`${DOCUMENTS}/page%202`] = { documentList: [letter('1'), letter('2')] };
  await inbox.click('try-again');
  await vi.waitFor(() => expect(inbox.names()).toEqual(['Letter 1', 'Letter 2']));
  // The second page names no next one, so another fetch must not send a request.
  const { length } = gateway().requests;
  inbox.documents.fetchDocuments();
  expect(gateway().requests).toHaveLength(length);
});

test('opens a document in the viewer, marks it as read and updates the badges', async () => {
  const inbox = await openInbox({
    [DOCUMENTS]: { documentList: [letter('1', false), letter('2', false)] },
    [contentOf('1')]: new Response('%PDF'),
  });
  const beacons: InboxBeacon[] = [];
  TestBed.inject(BeaconStore)
    .getBeacon()
    .subscribe((beacon) => beacons.push(beacon));
  // Differs from the number at the start, so the last beacon proves a new request after the
  // document was read.
  gateway().answers[BEACON] = unread(4, 2);
  await inbox.press(0);
  await vi.waitFor(() => expect(inbox.unread()).toBe(1));
  expect(showPdf).toHaveBeenCalledExactlyOnceWith('Letter 1', btoa('%PDF'));
  expect(gateway().requests.find(({ request }) => request === contentOf('1'))).toMatchObject({
    query: { part: '1' },
    headers: { Accept: ['application/vnd.corvelle-v5.0+json'], 'Content-Type': ['application/octet-stream'] },
  });
  await vi.waitFor(() => expect(beacons.at(-1)).toEqual(unread(4, 2)));

  // No content is prepared for Letter 2, so the download fails. Next, the download works but the
  // viewer rejects. Letter 2 stays unread both times, since only a document that was shown counts
  // as read.
  await inbox.press(1);
  await vi.waitFor(() => expect(toasts()).toEqual(['The file is no longer available']));
  gateway().answers[contentOf('2')] = new Response('%PDF');
  showPdf.mockRejectedValueOnce(new Error('Could not open pdf in new window'));
  await inbox.press(1);
  await vi.waitFor(() => expect(toasts()).toHaveLength(2));
  expect(inbox.unread()).toBe(1);
});

test('opens only the document that was clicked last', async () => {
  const inbox = await openInbox({
    [DOCUMENTS]: { documentList: [letter('1'), letter('2')] },
    [contentOf('2')]: new Response('%PDF'),
  });
  // Keeps the answer for Letter 1 back until Letter 2 is open; arriving late, it must not open the
  // viewer a second time.
  const answerFirst = gateway().hold(contentOf('1'));
  await inbox.press(0);
  await inbox.press(1);
  await vi.waitFor(() => expect(showPdf).toHaveBeenCalledOnce());
  await answerFirst(new Response('%PDF'));
  expect(showPdf).toHaveBeenCalledExactlyOnceWith('Letter 2', btoa('%PDF'));
});

test('marks all documents as read, or none if the request fails', async () => {
  const inbox = await openInbox({ [DOCUMENTS]: { documentList: [letter('1', false), letter('2', false)] } });
  // MARK has no answer yet, so the request fails and the documents are loaded again, still with
  // two unread.
  inbox.adapter.markAllDocumentsAsRead();
  await vi.waitFor(() => expect(toasts()).toEqual(['An error occurred, please try again.']));
  await vi.waitFor(() => expect(inbox.unread()).toBe(2));
  gateway().answers[MARK] = {};
  gateway().answers[BEACON] = unread(0);
  inbox.adapter.markAllDocumentsAsRead();
  await vi.waitFor(() => expect(inbox.unread()).toBe(0));
  expect(gateway().requests.findLast(({ request }) => request === MARK)).toMatchObject({ body: {} });
});

test('shows new documents when the customer comes back', async () => {
  const inbox = await openInbox({ [DOCUMENTS]: { documentList: [letter('2', false), letter('1')] } });
  // Letter 2 is now read and Letter 3 is new. The first page is merged into the old list: the
  // newer version of Letter 2 replaces the old one, Letter 1 stays at the end, and only Letter 3
  // counts as unread.
  gateway().answers[DOCUMENTS] = { documentList: [letter('3', false), letter('2')] };
  comeBackTo(inbox.element);
  await vi.waitFor(() => expect(inbox.names()).toEqual(['Letter 3', 'Letter 2', 'Letter 1']));
  expect(inbox.unread()).toBe(1);
});

test('requests the documents again if the customer comes back before the answer', async () => {
  const inbox = await openInbox({ [DOCUMENTS]: { documentList: [letter('1')], nextPage: '/documents/page 2' } });
  await vi.waitFor(() => expect(inbox.names()).toEqual(['Letter 1']));
  const secondPage = `${DOCUMENTS}/page%202`;
  // This request is never answered, so Letter 2 can appear only if its page is requested again
  // after the new first page.
  gateway().hold(secondPage);
  inbox.documents.fetchDocuments();
  gateway().answers[DOCUMENTS] = { documentList: [letter('3'), letter('1')], nextPage: '/documents/page 2' };
  gateway().answers[secondPage] = { documentList: [letter('2')] };
  comeBackTo(inbox.element);
  await vi.waitFor(() => expect(inbox.names()).toEqual(['Letter 3', 'Letter 1', 'Letter 2']));
});

test('shows the first document when the customer comes back to an empty list', async () => {
  const inbox = await openInbox({ [DOCUMENTS]: { documentList: [] } });
  gateway().answers[DOCUMENTS] = { documentList: [letter('1')] };
  comeBackTo(inbox.element);
  await vi.waitFor(() => expect(inbox.names()).toEqual(['Letter 1']));
});

test('shows new messages when the customer comes back', async () => {
  const messages = `GET ${PATH}/correspondences`;
  const inbox = await openInbox({ [DOCUMENTS]: { documentList: [] }, [messages]: [] });
  inbox.adapter.segmentClick({ id: 'correspondences', text: '' });
  await vi.waitFor(() => expect(inbox.element.querySelector('kit-empty-state')).not.toBeNull());
  gateway().answers[messages] = [{ type: 'CORRESPONDENCE', id: '1', subject: 'Your loan', read: false, messages: [] }];
  comeBackTo(inbox.element);
  await vi.waitFor(() => expect(inbox.element.textContent).toContain('Your loan'));
});

test('an answer without a body means that nothing is unread', async () => {
  setUp();
  // The null body adds nothing to the zeros in getUnreadItems, so they remain.
  gateway().answers = { [BEACON]: new Response(null, { status: 204 }) };
  expect(await firstValueFrom(TestBed.inject(BeaconService).getUnreadItems())).toEqual(unread(0));
});

test('the hint appears once, when no document is open, and the container is informed', () => {
  vi.useFakeTimers();
  // InboxComponent usually provides this adapter, but here DocumentsComponent is created alone.
  setUp(DocumentsAdapter);
  const hint = vi.fn();
  TestBed.inject(FeatureHintStore).getHintStatus().subscribe(hint);
  const fixture = TestBed.createComponent(DocumentsComponent);
  const adapter = TestBed.inject(DocumentsAdapter);
  const hints = () => TestBed.inject(FakeOverlays).modals.length;
  // Runs pending effects before the clock moves, so that a signal set just before, such as
  // isPageShown, has taken effect.
  const wait = (ms: number) => {
    TestBed.tick();
    vi.advanceTimersByTime(ms);
  };
  wait(9000);
  expect(hints()).toBe(0);

  state$.next({ ...state$.value, showFeatureHint: true });
  // The hint needs 3000 ms without interruption. 2000 ms are not enough, an open viewer and a
  // hidden page stop the wait, and each time it starts anew: after 2999 ms there is still no hint,
  // and 1 ms later it appears.
  wait(2000);
  isPdfShown$.next(true);
  wait(9000);
  isPdfShown$.next(false);
  wait(2999);
  adapter.isPageShown.set(false);
  wait(9000);
  adapter.isPageShown.set(true);
  wait(2999);
  expect(hints()).toBe(0);
  expect(hint.mock.calls).toEqual([[{ shown: false }]]);
  wait(1);
  expect(hints()).toBe(1);
  expect(hint).toHaveBeenLastCalledWith({ shown: true });

  isPdfShown$.next(true);
  isPdfShown$.next(false);
  wait(9000);
  expect(hints()).toBe(1);
  fixture.destroy();
});

// The first entry goes into the test's name, the second is the move that should close the modal
// through onNextMove in FeatureHintComponent.
test.each([
  ['a tap', () => document.body.click()],
  ['a move to another page', () => void TestBed.inject(Router).navigateByUrl('/')],
])('the hint closes after %s', async (_, move) => {
  setUp(provideModal());
  const fixture = TestBed.createComponent(MarkAllAsReadHintComponent);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toContain('You can mark all documents as read by clicking ');
  move();
  await vi.waitFor(() => expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true));
});
