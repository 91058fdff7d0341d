/*
 * Tests three request services: the loading of the text to sign, the polling for the code app, and
 * the copying of the session cookie. Before each test the injector is set up as on a phone, with
 * stubs for the app switch headers, the native cookies and the web view plugin. A test steers the
 * native cookies through the shared `cookies` variable, and reads the effects from the `setCookie`
 * and `trackMessage` mocks, whose calls are cleared each time.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { NativeHttp } from '../../../core';
import { SIGN_BASE_URL } from '../../../core/contract';
import { provideGatewayTesting } from '../../../core/testing';
import { MitIdAppSwitchService } from '../../login/app-switch/mit-id-app-switch.service';
import { CodeAppPollService } from './code-app-poll.service';
import { SignCookieService, WEB_VIEW_COOKIES_PLUGIN } from './sign-cookie.service';
import { SignInitService } from './sign-init.service';

const AppSwitchUrl = 'https://app.example/sign/switch';
const setCookie = vi.fn(async () => undefined);
const trackMessage = vi.fn();
/**
 * The stub of `NativeHttp` reads this variable when it is called, so a test can set it after
 * `beforeEach` but must do so before `share()`.
 */
let cookies = '';

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms: ['hybrid'] }),
      provideGatewayTesting(),
      { provide: SIGN_BASE_URL, useValue: 'https://sign.example/' },
      { provide: TELEMETRY_STRATEGY, useValue: { trackMessage } },
      { provide: MitIdAppSwitchService, useValue: { getMitIdAppSwitchHeaders: async () => ({ AppSwitchUrl }) } },
      { provide: NativeHttp, useValue: { getCookieString: async () => cookies } },
      { provide: WEB_VIEW_COOKIES_PLUGIN, useValue: { plugin: { setCookie } } },
    ],
  });
});

describe('the text to sign', () => {
  // Every case gets these same fields, so the expected `native` objects show which of them
  // `toRecord` keeps for each sign type. The URL field is spelled differently in the answer and in
  // the record.
  const answer = { signText: 'VGVrc3Q=', signOtpType: 'OTPCARD', signAdditionalAutenticationUrl: 'https://id.example' };

  test.each([
    [
      'nativeropc',
      'a/b',
      { signText: 'VGVrc3Q=', signOtpType: 'OTPCARD', signAdditionalAuthenticationUrl: 'https://id.example' },
    ],
    ['nativeropcnootp', 'a/b', { signText: 'VGVrc3Q=' }],
    ['paper', '', { signText: '' }],
  ])('as %s', async (signType, signId, native) => {
    const record = vi.fn();
    TestBed.inject(SignInitService).fetchSigningText('a/b').subscribe(record);
    // The request is sent only after the promise of the app switch headers has resolved, so
    // `expectOne` fails at first and `waitFor` tries again. The slash in `a/b` must arrive as
    // `%2F`, or it would split the path.
    const request = await vi.waitFor(() =>
      TestBed.inject(HttpTestingController).expectOne('/sign/v1/load/a%2Fb?lang=DA'),
    );
    const headers = ['AppSwitchUrl', 'MitIDEnabled'].map((name) => request.request.headers.get(name));
    expect(headers).toEqual([AppSwitchUrl, 'true']);
    request.flush({ signType, ...answer });
    expect(record.mock.calls).toEqual([[expect.objectContaining({ signId, signType, native })]]);
  });
});

describe('the code app', () => {
  /** `reply` answers the open request. There is never more than one. */
  function poll() {
    // The fake clock must be in place before the subscription, because the five-minute limit
    // starts there.
    vi.useFakeTimers();
    const seen: unknown[] = [];
    TestBed.inject(CodeAppPollService)
      .pollAppResponse('https://poll.example', 'ticket')
      .subscribe({ next: (result) => seen.push(result), complete: () => seen.push('done') });
    const http = TestBed.inject(HttpTestingController);
    // `expectOne` throws unless exactly one request is open, so a second reply also proves that
    // the first one led to a new request.
    const reply = (body: object, status = 200) =>
      http.expectOne('https://poll.example').flush(body, { status, statusText: '' });
    return { seen, http, reply };
  }

  test.each([
    [{ status: 'OK', response: '1', signedResponse: '2' }, 200, 'response'],
    [{ status: 'expired' }, 200, 'expired'],
    [{}, 404, 'expired'],
  ])('is polled until it has an answer: %o', (body, status, type) => {
    const { seen, reply } = poll();
    // Neither `timeout` nor `later` is a final status, so each gives no value and `repeat` asks
    // again at once, without a pause.
    reply({ status: 'timeout' });
    reply({ status: 'later' });
    reply(body, status);
    expect(seen).toEqual([expect.objectContaining({ type }), 'done']);
  });

  test('is polled again one second after a failure, and no more after five minutes', () => {
    const { seen, http, reply } = poll();
    reply({}, 500);
    // After 999 ms the pause of 1000 ms isn't over. One more millisecond ends it and sends the
    // next request.
    vi.advanceTimersByTime(999);
    http.expectNone('https://poll.example');
    vi.advanceTimersByTime(1);
    reply({ status: 'timeout' });
    const open = http.expectOne('https://poll.example');
    // The limit counts from the subscription, of which 1000 ms have already passed, so this step
    // goes beyond it. The open request is cancelled, and the stream completes without a result.
    vi.advanceTimersByTime(300_000);
    expect(open.cancelled).toBe(true);
    expect(seen).toEqual(['done']);
  });
});

describe("the signing service's session", () => {
  const share = () => TestBed.inject(SignCookieService).shareAuthCookieWithWebViewIfNative();

  test('is copied to the web view', async () => {
    // `a` and `c=` are skipped, because they have no separator or no value. `=b` ends up under an
    // empty name, which is never looked up. The name ends at the first `=`, so the value `x=y==`
    // stays whole, and the spaces around both are trimmed.
    cookies = 'a; =b; c=; proc-securitySessionIdCookieName = x=y== ; d=e';
    await share();
    const cookie = { cookieName: 'proc-securitySessionIdCookieName', cookieValue: 'x=y==' };
    expect(setCookie.mock.calls).toEqual([[{ ...cookie, cookieUrl: 'https://sign.example/' }]]);
  });

  test('is reported if it is missing', async () => {
    // A text without `=` gives an empty map, so the cookie is not found.
    cookies = ' ';
    await expect(share()).rejects.toBeUndefined();
    expect(trackMessage.mock.calls[0][0]).toBe(
      'Requested native cookie was not available, cookie name: proc-securitySessionIdCookieName, domain: https://sign.example/',
    );
  });
});
