/*
 * Runs the signing effects, reducer and service against fake overlays and a fake HTTP backend, and
 * checks which answer a signing ends with. `startSigning` builds the session, opens the first page
 * and returns helpers. The tests then play the customer, by dispatching actions or closing the
 * page, and the server, by flushing requests by hand. An outcome is often fetched from the
 * gateway's `signing-events` after the signature was sent or the page was closed, so those looks
 * have to be answered in order before an answer appears. Tests that step through the pauses
 * between looks use fake timers.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { type Action, provideState } from '@ngrx/store';
import { API_ACQUISITION_STRATEGY, leaveOrders, Orders, OutcomeTeller } from '@tx-q7700/corvelle-sdk';
import { isSignOutcomeUnknown } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { EMPTY, of, ReplaySubject } from 'rxjs';
import { describe, expect, test, vi } from 'vitest';
import { InAppBrowserService } from '../../core';
import { AppStateActions, DEFAULT_TIMEOUT, SIGN_BASE_URL } from '../../core/contract';
import { OAuthActions, RefreshTokenService } from '../contract';
import { MitIdAppSwitchService } from '../login/app-switch/mit-id-app-switch.service';
import { JwtService } from '../login/crypto/jwt.service';
import { UsageCounterService } from '../login/pin-login/usage-counter.service';
import { startSession } from '../testing';
import { SignActions, signKey, type SignRequest, SignSelectors } from './contract';
import { SignApiService } from './sign-api.service';
import { signFailed, signOtpLocked } from './sign-failures';
import { SignEffects } from './sign.effects';
import { signReducer } from './sign.reducer';
import { SigningService } from './signing.service';

const input = { signId: 'id', signText: 'VGVrc3Q=', pinCode: '123456' };
/**
 * Has the same id as the page that `startSigning` opens, so actions with this payload belong to
 * that signing.
 */
const payload = { signId: 'id' };

/** Starts a signing and opens its page. */
async function startSigning({ platform = 'hybrid', system = 'ios', isSealed = true, timeoutMs = 30_000 } = {}) {
  const claims: object[] = [];
  // The replay subject keeps its answer, so a test may give it before or after the code under test
  // subscribes. Until then the refresh stays pending.
  const refresh = { answer: new ReplaySubject<'OK'>(1), refreshTokenBeforeCall: vi.fn(() => refresh.answer) };
  const session = startSession({
    platforms: [platform, system],
    providers: [
      provideState(signKey, signReducer),
      provideEffects(SignEffects),
      { provide: RefreshTokenService, useValue: refresh },
      { provide: DEFAULT_TIMEOUT, useValue: timeoutMs },
      { provide: SIGN_BASE_URL, useValue: 'https://sign.example/' },
      { provide: InAppBrowserService, useValue: { browserClosedByUser$: EMPTY, open() {}, close() {} } },
      { provide: MitIdAppSwitchService, useValue: { getMitIdAppSwitchHeaders: async () => ({}) } },
      {
        provide: API_ACQUISITION_STRATEGY,
        // Passes requests from the SDK straight to the signing service, so that an order placed
        // through `Orders` goes through the same service as the store actions.
        useFactory: (signing: SigningService) => ({
          getApi: async () => ({ startSign: (request: SignRequest) => signing.sign(request) }),
        }),
        deps: [SigningService],
      },
      {
        provide: JwtService,
        useValue: {
          async signAndEncrypt(content: object) {
            // Rejects as a failing encryption would, so that nothing can be sent.
            if (!isSealed) throw new Error('no key');
            // The round trip through JSON records what would be serialised: a copy, without the
            // fields that are undefined.
            claims.push(JSON.parse(JSON.stringify(content)));
            return 'sealed';
          },
        },
      },
    ],
  });
  const actions: Action[] = [];
  // Subscribes before the first `create`, because `Actions` doesn't replay what was dispatched
  // earlier.
  TestBed.inject(Actions).subscribe((action) => actions.push(action));
  const { modals, toasts, alerts } = TestBed.inject(FakeOverlays);
  const { store, request } = session;
  const left: string[] = [];
  const create = (signId: string) =>
    store.dispatch(SignActions.create({ payload: { signId, title: 'Pay', onLeft: () => left.push(signId) } }));
  create('id');
  // `modals[0]` is read below, so the page has to be open first.
  await vi.waitFor(() => expect(modals).toHaveLength(1));
  return {
    ...session,
    actions,
    claims,
    refresh,
    create,
    left,
    modals,
    toasts,
    alerts,
    page: modals[0].ref,
    // Picks only the final answers to whoever asked for the signature. A test that expects an
    // empty list thus still allows all the other signing actions.
    answers: () => actions.filter(({ type }) => /Signing (completed|canceled|error)/.test(type)),
    // Resolves with the request still open, so the test decides whether it is answered, lost or
    // left hanging.
    validate: async () => {
      store.dispatch(SignActions.validateNative(input));
      return request('https://sign.example/sign/v1/validate');
    },
    verify: async () => {
      store.dispatch(SignActions.verify({ payload }));
      return request('cvx/signing/signing-events');
    },
    /** Makes the gateway's next answers about the signature fail. Needs fake timers. */
    loseOutcomes: async (times: number) => {
      // Fails one look, then moves the clock 1.5 seconds on so that the next look can be sent.
      // With 0 it returns at once and expects no look at all.
      for (; times; times--) {
        (await request('cvx/signing/signing-events')).error(new ProgressEvent('error'));
        await vi.advanceTimersByTimeAsync(1500);
      }
    },
  };
}
/**
 * Gives unwanted actions 20 ms to show up before a test asserts that there are none. It needs real
 * timers: with fake ones the promise would never resolve unless something moved the clock.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
/**
 * Error code 1 goes with a signature that is still pending, code 0 with one that failed. Code 0
 * alone doesn't prove a failure, though: a lost answer has it too, and is told apart by
 * `isSignOutcomeUnknown`.
 */
const unknown = SignActions.error({ payload: { signId: 'id', errorMessage: 'Signing still pending!', errorCode: 1 } });
const canceled = SignActions.canceled({ payload });
const failed = SignActions.error({ payload: { signId: 'id', errorMessage: 'Sign failed', errorCode: 0 } });

describe('the signing service', () => {
  // Only `error: true` refuses the package, so an empty object and even null count as accepted.
  test.each([[{ error: false }], [{}], [null]])(
    'gets a package with hashes of the PIN and the text, and accepts it with the answer %j',
    async (accepted) => {
      const { validate, request, claims, answers, page } = await startSigning();
      const sent = await validate();
      expect(sent.request.body).toEqual({ signId: 'id', signResult: 'sealed' });
      // A hash of 32 bytes takes 44 characters in base64, the last one being "=", which is what
      // the pattern for `sih` checks.
      expect(claims).toEqual([
        {
          count: '0',
          iss: '',
          pwd: 'jZae727K08KaOmKSgOaGzww/XVqGr/PKEgIMkjrcbJI=',
          sht: 'S256',
          sid: 'id',
          sih: expect.stringMatching(/^.{43}=$/),
        },
      ]);
      // Acceptance doesn't complete the signing yet. The outcome is fetched from the gateway next:
      // its `signText` becomes `signData`, and its whole answer, unknown fields included, becomes
      // `signMetaData`.
      sent.flush(accepted);
      (await request('cvx/signing/signing-events')).flush({ status: 'SIGNED', signText: 'text', more: 1 });
      await vi.waitFor(() => expect(page.isClosed).toBe(true));
      const signMetaData = { status: 'SIGNED', signText: 'text', more: 1 };
      expect(answers()).toEqual([SignActions.completed({ payload: { signId: 'id', signData: 'text', signMetaData } })]);
    },
  );

  test.each([
    ['BACKEND_TEMPORARY_FAULT', 2, signFailed.type, 'sign-native.temporary-fault'],
    ['BACKEND_FAULT_500', 3, signFailed.type, 'sign-native.backend-fault'],
    ['OTP_INVALID_USER_LOCKED', 4, signOtpLocked.type, 'sign-native.otp-user-locked'],
  ])('ends the signing after %s', async (errorCode, answerCode, type, messageId) => {
    const { validate, page, answers, actions, toasts, alerts } = await startSigning();
    (await validate()).flush({ error: true, errorCode });
    await vi.waitFor(() => expect(page.isClosed).toBe(true));
    // The page closes before everything has necessarily been dispatched. Waiting here lets a
    // second answer or a second message turn up and fail the exact lists below.
    await settle();
    expect(answers()).toMatchObject([{ payload: { signId: 'id', errorCode: answerCode } }]);
    expect(actions).toContainEqual(expect.objectContaining({ type, error: expect.objectContaining({ messageId }) }));
    // Toasts and alerts are joined, so the customer must see exactly one message, whichever way it
    // is shown.
    expect([...toasts, ...alerts.map(({ config }) => config)]).toMatchObject([{ message: messageId }]);
  });

  test.each(['USER_PASSWORD_INVALID_USER_LOCKED', 'USER_LOCKED', 'SESSION_INVALID_RELOGON'])(
    'ends the session after %s, and the signing has no result',
    async (errorCode) => {
      const { validate, answers, dispatched, page } = await startSigning();
      (await validate()).flush({ error: true, errorCode });
      await vi.waitFor(() => expect(dispatched()).toContain(OAuthActions.logout.type));
      // Closing the page normally counts as cancelling. After the logout it must not, since the
      // caller would get an answer from a session that has ended.
      await page.close();
      await settle();
      expect(answers()).toEqual([]);
    },
  );

  test('lets the customer try again after a wrong code, and counts each attempt', async () => {
    vi.useFakeTimers();
    const { validate, store, answers, page, loseOutcomes } = await startSigning();
    const counter = TestBed.inject(UsageCounterService);
    const retries: unknown[] = [];
    store.select(SignSelectors.signErrorRetry).subscribe((retry) => retries.push(retry));
    for (const attempt of [1, 2]) {
      (await validate()).flush({ error: true, errorCode: 'OTP_INVALID' });
      // The selector emits its current value on subscribing and then once per wrong code, so 2
      // entries are expected after the first attempt and 3 after the second. The second one
      // arrives only because the reducer copies an equal error into a new object.
      await vi.waitFor(() => expect(retries).toHaveLength(attempt + 1));
    }
    expect(page.isClosed).toBe(false);
    // Unlike a wrong code, a 503 doesn't say whether the signature was accepted. The gateway is
    // therefore asked, and after four lost looks the answer reports the original failure of the
    // validation.
    (await validate()).flush('down', { status: 503, statusText: '' });
    await loseOutcomes(4);
    await vi.waitFor(() => expect(page.isClosed).toBe(true));
    expect(answers()).toMatchObject([{ payload: { errorCode: 0, errorMessage: '"Validate sign failed:503:down"' } }]);
    expect(counter.getCurrentUsageCounter()).toBe('4');
  });

  // Of these statuses only 400 is a clear refusal. The others, 404 and 409 included, leave open
  // whether the signature got through; 0 stands for a request that got no answer.
  test.each([
    [0, true],
    [503, true],
    [404, true],
    [409, true],
    [400, false],
  ])('may have accepted the signature although it answers %i: %s', async (status, isUnknown) => {
    vi.useFakeTimers();
    const { validate, answers, loseOutcomes } = await startSigning();
    const sent = await validate();
    if (status) sent.flush('', { status, statusText: '' });
    else sent.error(new ProgressEvent('error'));
    // After a 400 there is nothing to find out, so the answer has to come without a single look at
    // the gateway.
    await loseOutcomes(isUnknown ? 4 : 0);
    await vi.waitFor(() => expect(answers()).toHaveLength(1));
    const [{ payload: answer }] = answers() as unknown as [ReturnType<typeof SignActions.error>];
    // The error code is 0 in both cases, so a caller can tell them apart only with
    // `isSignOutcomeUnknown`.
    expect([answer.errorCode, isSignOutcomeUnknown(answer)]).toEqual([0, isUnknown]);
  });

  test("may have accepted the signature if it doesn't answer in time", async () => {
    // This runs in real time, and `waitFor` gives up after one second by default, so the timeout
    // must be much shorter than that.
    const { validate, answers } = await startSigning({ timeoutMs: 200 });
    const sent = await validate();
    await vi.waitFor(() => expect(answers()).toHaveLength(1));
    expect(sent.cancelled).toBe(true);
    const [{ payload: answer }] = answers() as unknown as [ReturnType<typeof SignActions.error>];
    expect(isSignOutcomeUnknown(answer)).toBe(true);
  });

  test.each([
    ['the text', SignActions.init({ signId: 'id' }), 'sign-native.load-failed'],
    ['the code card', SignActions.switchOTPCard({ payload }), 'sign-native.method-failed'],
    ['the code token', SignActions.switchGemalto({ payload }), 'sign-native.method-failed'],
    ['the code app', SignActions.awaitOTPApp({ payload }), 'sign-native.method-failed'],
  ])('has a timeout for %s', async (_what, action, messageId) => {
    const { store, actions } = await startSigning({ timeoutMs: 50 });
    store.dispatch(action);
    // Nothing answers the requests, so after 50 ms the timeout itself has to produce the
    // interruption.
    await vi.waitFor(() => expect(actions).toContainEqual(SignActions.errorInternal({ messageId })));
  });

  test('gets no request if the signature could not be encrypted', async () => {
    const { store, answers, page } = await startSigning({ isSealed: false });
    vi.spyOn(console, 'error').mockReturnValue();
    store.dispatch(SignActions.validateNative(input));
    await settle();
    // Fails if any request is still open, which proves that the PIN package never left the app. As
    // nothing was sent, closing the page afterwards is a plain cancellation.
    TestBed.inject(HttpTestingController).verify();
    expect(answers()).toEqual([]);
    await page.dismiss();
    await vi.waitFor(() => expect(answers()).toEqual([canceled]));
  });
});

test.each([
  ['android', 1],
  ['ios', 0],
])(
  'on %s the e-ID is cancelled %i times if the customer returns to the app without its link',
  async (system, times) => {
    vi.useFakeTimers();
    const { store, actions } = await startSigning({ system });
    const cancelled = () => actions.filter(({ type }) => type === SignActions.authenticationBrowserCancelled.type);
    store.dispatch(
      SignActions.switchAuthenticationBrowser({ payload: { signAutenticationUrl: 'https://id.example' } }),
    );
    store.dispatch(AppStateActions.resume()); // a resume without a suspend, after a system dialog
    store.dispatch(AppStateActions.suspend());
    // A customer may spend a long time in the browser, so time alone must not cancel the e-ID.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(cancelled()).toHaveLength(0);
    store.dispatch(AppStateActions.resume());
    // The cancellation isn't immediate: half a second after the resume it must have happened on
    // Android. The earlier resume without a suspend must not have counted, or there would be two.
    await vi.advanceTimersByTimeAsync(500);
    expect(cancelled()).toHaveLength(times);
  },
);

describe('the outcome from the gateway', () => {
  // The status is compared regardless of case: "Cancelled" here and "cancelled" further down give
  // the same answer. While the page is open, "pending" ends the signing as unknown after this one
  // answer.
  test.each([
    ['Cancelled', [canceled]],
    ['error', [failed]],
    ['pending', [unknown]],
  ])('%s', async (status, expected) => {
    const { verify, answers, page } = await startSigning();
    (await verify()).flush({ status });
    await vi.waitFor(() => expect(page.isClosed).toBe(true));
    await settle();
    expect(answers()).toEqual(expected);
  });

  test.each([
    ['signed', 'validate', SignActions.completed.type],
    ['signed', 'verify', SignActions.completed.type],
    ['cancelled', 'verify', canceled.type],
  ] as const)('%s, after the answer to "%s" was lost', async (status, step, type) => {
    vi.useFakeTimers();
    const { answers, page, request, loseOutcomes, ...signing } = await startSigning();
    // Loses the answer to the step itself. One lost look follows, and the second look brings the
    // status, which must win over both losses.
    (await signing[step]()).error(new ProgressEvent('error'));
    await loseOutcomes(1);
    (await request('cvx/signing/signing-events')).flush({ status });
    await vi.waitFor(() => expect(page.isClosed).toBe(true));
    expect(answers()).toMatchObject([{ type }]);
  });

  test("is unknown if the gateway doesn't answer", async () => {
    vi.useFakeTimers();
    const { verify, answers, toasts, loseOutcomes } = await startSigning();
    (await verify()).error(new ProgressEvent('error'));
    await loseOutcomes(4);
    await vi.waitFor(() => expect(answers()).toHaveLength(1));
    const [{ payload: answer }] = answers() as unknown as [ReturnType<typeof SignActions.error>];
    // The message carries the failed request as JSON, not the text about a pending signature, and
    // the outcome must be recognised as unknown all the same.
    expect(answer.errorMessage).toMatch(/^Sign failed:\{/);
    expect(isSignOutcomeUnknown(answer)).toBe(true);
    expect(toasts).toMatchObject([{ message: 'sign-native.temporary-fault' }]);
  });
});

describe('a customer who closes the signing page', () => {
  test('has cancelled if no signature was sent', async () => {
    const { page, answers } = await startSigning();
    await page.dismiss();
    await vi.waitFor(() => expect(answers()).toEqual([canceled]));
  });

  // In a browser the app doesn't see whether the page sent a signature, so it asks the gateway
  // before it answers. Four times "pending" then counts as cancelled, because nothing indicated
  // that a signature was sent.
  test.each([
    [['signed'], SignActions.completed.type],
    [['pending', 'pending', 'signed'], SignActions.completed.type],
    [['pending', 'pending', 'pending', 'pending'], canceled.type],
  ])('gets the outcome from the gateway in a browser: %j', async (statuses, type) => {
    vi.useFakeTimers();
    const { page, answers, left, request } = await startSigning({ platform: 'desktop' });
    await page.dismiss();
    // `onLeft` runs as soon as the page is closed, while the outcome is still being looked up.
    expect(left).toEqual(['id']);
    for (const status of statuses) {
      expect(answers()).toEqual([]);
      (await request('cvx/signing/signing-events')).flush({ status });
      await vi.advanceTimersByTimeAsync(1500);
    }
    await vi.waitFor(() => expect(answers().map((answer) => answer.type)).toEqual([type]));
  });

  test.each([
    ['desktop', 'queued', 4, unknown],
    ['desktop', 'cancelled', 1, canceled],
    ['hybrid', 'pending', 4, unknown],
    ['hybrid', 'error', 1, failed],
    ['hybrid', 'signed', 1, { type: SignActions.completed.type }],
  ])(
    'gets the real outcome if the signature was already sent, on %s: %s, %i times',
    async (platform, status, times, answer) => {
      vi.useFakeTimers();
      const { page, answers, left, request, validate, verify } = await startSigning({ platform });
      const sent = await (platform === 'hybrid' ? validate() : verify());
      // This answer shows that a signature is under way. From then on four times "pending" means
      // unknown instead of cancelled, as the first row expects.
      if (platform === 'desktop') sent.flush({ status: 'queued' });
      await page.dismiss();
      for (; times; times--) {
        expect(answers()).toEqual([]);
        (await request('cvx/signing/signing-events')).flush({ status });
        await vi.advanceTimersByTimeAsync(1500);
      }
      await vi.waitFor(() => expect(answers()).toMatchObject([answer]));
      // `onLeft` must not run once a signature was sent, since the customer hasn't simply left.
      // The request of the closed page must be over as well.
      expect([left, sent.cancelled]).toEqual([[], true]);
    },
  );

  // The waits for answers add up to 12 + 12 + 6 = 30 seconds in the longer rows, and to 1 + 30 =
  // 31 in the short one. On the desktop that turns the same "pending" from cancelled into unknown.
  // Lost answers also end as unknown there.
  test.each([
    ['hybrid', 'pending', [12, 12, 6], unknown],
    ['desktop', 'pending', [12, 12, 6], canceled],
    ['desktop', 'pending', [1, 30], unknown],
    ['desktop', undefined, [12, 12, 6], unknown],
  ])(
    'on %s waits 30 seconds for all answers together, and gets the last one (%s after %j seconds)',
    async (platform, status, delays, answer) => {
      vi.useFakeTimers();
      const { page, answers, request, validate } = await startSigning({ platform });
      if (platform === 'hybrid') await validate();
      await page.dismiss();
      for (const seconds of delays) {
        const look = await request('cvx/signing/signing-events');
        await vi.advanceTimersByTimeAsync(seconds * 1000);
        // A look that ran out of time is already cancelled, and flushing a cancelled test request
        // throws.
        if (!look.cancelled && status) look.flush({ status });
        else if (!look.cancelled) look.error(new ProgressEvent('error'));
        await vi.advanceTimersByTimeAsync(1500);
      }
      // There is no waiting here: the answer must already be there when the time is up, and only
      // once.
      expect(answers()).toEqual([answer]);
    },
  );

  test('gets the signature as the outcome even if an earlier answer was lost', async () => {
    vi.useFakeTimers();
    const { page, answers, request } = await startSigning({ platform: 'desktop' });
    await page.dismiss();
    (await request('cvx/signing/signing-events')).error(new ProgressEvent('error'));
    await vi.advanceTimersByTimeAsync(1500);
    // A signature is definite, so the search stops at this look and the lost one before it doesn't
    // make the outcome unknown.
    (await request('cvx/signing/signing-events')).flush({ status: 'signed' });
    expect(answers()).toMatchObject([{ type: SignActions.completed.type }]);
  });
});

test("a signing page that can't be opened is reported as failed, not as pending", async () => {
  const { create, page, answers, toasts } = await startSigning();
  vi.spyOn(TestBed.inject(FakeOverlays), 'showModal').mockImplementation(() => {
    throw new Error('offline');
  });
  // The first signing has to end before the next page is opened, which then hits the mock. That is
  // why the failure is the second answer, after the cancellation of the first.
  await page.dismiss();
  create('other');
  await vi.waitFor(() => expect(answers()).toHaveLength(2));
  // Nothing can have been signed without a page, so the caller gets a failure with the error as
  // its text.
  expect(answers()[1]).toMatchObject({ payload: { signId: 'other', errorMessage: 'Error: offline', errorCode: 0 } });
  expect(toasts).toMatchObject([{ message: 'sign-native.load-failed' }]);
});

test('the end of the session also drops the signings that are waiting', async () => {
  const { create, modals, store, answers } = await startSigning();
  // Waits behind the page that is already open, so the logout finds one signing open and one in
  // the queue.
  create('other');
  store.dispatch(OAuthActions.logout());
  await settle();
  expect(modals).toHaveLength(1);
  expect(answers()).toEqual([]);
  // The dropped id must not be remembered as a duplicate, so the same signing can be started
  // again.
  create('other');
  await vi.waitFor(() => expect(modals).toHaveLength(2));
});

test.each([
  ['hybrid', 'typed', 'Not completed. You can try again.'],
  ['hybrid', 'sent', 'We don’t know whether it went through. Check before you try again.'],
  ['desktop', 'not asked for', 'We don’t know whether it went through. Check before you try again.'],
])('reports the right outcome if the session ends on %s with the PIN %s', async (platform, pin, message) => {
  const { store, validate, alerts } = await startSigning({ platform });
  // Removes the orders that other test files have left behind.
  leaveOrders();
  // Tells about the orders left behind and then empties the list, so that the alerts at the end
  // come from this test's order alone.
  TestBed.inject(OutcomeTeller).tellLeftOrders();
  alerts.splice(0);
  // The order first sends something and then asks for a signature, with the id of the page that is
  // already open. The PIN steps below therefore act on this order's signing.
  const signAfterSending: Parameters<Orders['place']>[1] = async ({ send, sign }) => {
    await send(of('needs a signature'));
    return sign({ signId: 'id', title: '' });
  };
  void TestBed.inject(Orders).place({ name: 'Transfer', about: 'transfers' }, signAfterSending);
  await settle();
  if (pin === 'sent') await validate();
  // Isn't awaited, so the logout follows in the same turn, before the asynchronous encryption can
  // finish. The PIN was typed but nothing was sent, and the customer may safely be told to try
  // again.
  if (pin === 'typed') store.dispatch(SignActions.validateNative(input));
  store.dispatch(OAuthActions.logout());
  await settle();
  // In the case "sent", `validate` has already taken its request out of the controller, so this
  // finds only a further one.
  TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('validate'));
  TestBed.inject(OutcomeTeller).tellLeftOrders();
  expect(alerts.map(({ config }) => config.message)).toEqual([message]);
});

test("a double press opens one page, and the next signing doesn't wait for the outcome of the previous one", async () => {
  const { create, modals, answers, request } = await startSigning({ platform: 'desktop' });
  // The same id again is the double press and must be ignored, whereas "other" is a new signing
  // that waits for the page to close.
  create('id');
  create('other');
  await settle();
  expect(modals).toHaveLength(1);
  await modals[0].ref.dismiss();
  await vi.waitFor(() => expect(modals).toHaveLength(2));
  expect(modals[1].config.componentProps).toMatchObject({ signId: 'other' });
  // The second page is open although the first signing has no outcome yet. Its answer arrives only
  // with the look below.
  expect(answers()).toEqual([]);
  (await request('cvx/signing/signing-events')).flush({ status: 'cancelled' });
  expect(answers()).toEqual([canceled]);
});

describe('signing for feature applications', () => {
  async function startSign(tokenAgeMs = 600_000) {
    const signing = await startSigning();
    // Closes the first page so that the next one isn't held up. It stays in `modals`, so a count
    // of 1 below means that no new page was opened.
    await signing.page.dismiss();
    const token = { ...signing.createToken(), timestamp: Date.now() - tokenAgeMs };
    signing.store.dispatch(OAuthActions.tokenInitialized({ token }));
    const results: unknown[] = [];
    // Is called without subscribing, to show that the call alone starts the token refresh while
    // the page waits for a subscriber.
    const result$ = TestBed.inject(SignApiService).startSign({ signId: 'mine', title: '' });
    const subscribe = () =>
      result$.subscribe({ next: (result) => results.push(result), complete: () => results.push('done') });
    return { ...signing, results, subscribe };
  }

  test('returns the result with the same id, after the token was refreshed', async () => {
    const { store, modals, refresh, results, subscribe } = await startSign();
    expect(refresh.refreshTokenBeforeCall).toHaveBeenCalledOnce();
    refresh.answer.next('OK');
    await settle();
    expect(modals).toHaveLength(1);

    subscribe();
    await vi.waitFor(() => expect(modals).toHaveLength(2));
    // The answer to another signing, with the id "id", must not reach the subscriber who waits for
    // "mine".
    store.dispatch(canceled);
    expect(results).toEqual([]);
    const answer = { signId: 'mine', signData: 'text', signMetaData: { status: 'signed' } };
    store.dispatch(SignActions.completed({ payload: answer }));
    expect(results).toEqual([{ type: 'completed', ...answer }, 'done']);
  });

  test.each([
    [1, 0],
    [31, 1],
  ])('a token that is %i seconds old is refreshed %i times', async (age, times) => {
    const { modals, refresh, subscribe } = await startSign(1000 * age);
    expect(refresh.refreshTokenBeforeCall).toHaveBeenCalledTimes(times);
    subscribe();
    await settle();
    // The refresh is never answered here. With the old token the page therefore stays closed, and
    // with the fresh one it opens at once as the second modal.
    expect(modals).toHaveLength(times ? 1 : 2);
  });

  test("fails if the token can't be refreshed", async () => {
    const { modals, refresh, results, subscribe } = await startSign();
    subscribe();
    refresh.answer.error(new Error('offline'));
    // The failure arrives as an ordinary result followed by completion, not as an error of the
    // observable, so callers handle it like any other outcome.
    expect(results).toEqual([{ type: 'error', signId: 'mine', errorMessage: 'Error: offline', errorCode: 0 }, 'done']);
    expect(modals).toHaveLength(1);
  });
});
