/*
 * Checks what reaches the telemetry strategy from both kinds of request and from the loading
 * timers. The real interceptors and services run against one mocked strategy. The clock is fake
 * and moves only when a test advances it, so start times and durations can be compared exactly.
 */
import { HttpClient, HttpErrorResponse, HttpHeaders, HttpResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom, NEVER, type Observable, of, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ParameterizedHttpClient, type RequestDescriptor } from '../http';
import {
  createTelemetryInterceptor,
  normalizeUrl,
  TELEMETRY_STRATEGY,
  TelemetryInterceptor,
  TelemetryService,
  TimingDirective,
  TimingLoadingOverlayService,
  TimingLoggingService,
} from './index';

const START = new Date('2026-03-01T12:00:00Z');
/**
 * Shared by all tests here, so its calls must be reset before each of them. It has only the
 * methods that these tests reach.
 */
const telemetry = { trackNetworkRequest: vi.fn(), trackMessage: vi.fn(), trackEvent: vi.fn() };

beforeEach(() => {
  vi.useFakeTimers({ now: START });
  for (const track of Object.values(telemetry)) track.mockReset();
  TestBed.configureTestingModule({
    providers: [
      { provide: TELEMETRY_STRATEGY, useValue: telemetry },
      { provide: Overlays, useValue: { showLoadingOverlay: vi.fn(), hideLoadingOverlay: vi.fn() } },
    ],
  });
});

// The cases mark the limits of the patterns: "ABC12" is too short and "abcdef" has no digit, so
// both stay, while digits alone are replaced at any length. The host stays although
// "api2.bank.example" would match as a part of the path. The encoded part is decoded first, which
// reveals a second query to remove. "100%" can't be decoded and stays as it is.
it.each([
  ['cvx/accounts/2024/details', 'cvx/accounts/{}/details'],
  ['/a/ABC12/ABCDEF/abcdef/AB-123/a1b2c3/A_B_C_', '/a/ABC12/{}/abcdef/{}/{}/{}'],
  ['https://api2.bank.example/cvx/12?cpr=0101010101#a', 'https://api2.bank.example/cvx/{}'],
  ['/tmq/investment/core/%2Forders%2F123456%3Fid%3D1', '/tmq/investment/core//orders/{}'],
  ['/a/100%/b', '/a/100%/b'],
  ['', ''],
])('replaces ids in the address "%s": "%s"', (address, normalized) => {
  expect(normalizeUrl(address)).toBe(normalized);
});

describe('a request of a gateway client', () => {
  const send = (answer: Observable<HttpResponse<unknown>>, pathParams?: Record<string, string>) => {
    const interceptor = TestBed.inject(TelemetryInterceptor);
    // Stands for the network. The interceptor has already taken its start time when this runs, so
    // the 40 ms become the reported duration.
    const handle = () => {
      vi.advanceTimersByTime(40);
      return answer;
    };
    const client = new ParameterizedHttpClient(
      new HttpClient({ handle: (request) => interceptor.intercept(request, { handle }) }),
    );
    // With parameters, the report is expected to keep the placeholder's name. Without them, the id
    // is part of the address itself and has to be recognised by its form.
    const template = pathParams ? 'cvx/accounts/{publicId}' : 'cvx/accounts/123456';
    // Of several values, the report contains only the first, "v2".
    const headers = new HttpHeaders().append('Accept', ['v2', 'v1']);
    return client.get(template, { headers, pathParams, stf: 'a' });
  };

  it('is reported with the names of its parameters', async () => {
    await firstValueFrom(send(of(new HttpResponse({ status: 204 })), { publicId: 'abc' }));
    expect(telemetry.trackNetworkRequest.mock.calls).toEqual([
      [
        {
          originalUrl: 'cvx/accounts/abc',
          normalizedUrl: 'cvx/accounts/{publicId}',
          status: 204,
          method: 'GET',
          startTime: START,
          duration: 40,
          acceptHeader: 'v2',
          stf: 'a',
        },
      ],
    ]);
  });

  it('is also reported if it fails, and the error is passed on', async () => {
    // The interceptor hands the error itself to its report, which reads the status 401 from it.
    const failure = new HttpErrorResponse({ status: 401 });
    await firstValueFrom(send(throwError(() => failure))).catch((error: unknown) => expect(error).toBe(failure));
    expect(telemetry.trackNetworkRequest).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ status: 401, normalizedUrl: 'cvx/accounts/{}' }),
    );
  });

  it('is not reported if it is cancelled', () => {
    // Unsubscribing causes neither a value nor an error, and the interceptor reports only on those
    // two.
    send(NEVER).subscribe().unsubscribe();
    expect(telemetry.trackNetworkRequest).not.toHaveBeenCalled();
  });
});

describe('a request of a handler chain', () => {
  // Once aborted, it stays so for the rest of this block. A test placed after the last one would
  // therefore see no reports with this signal.
  const abort = new AbortController();
  // The slash in the id must arrive encoded, as "a%2Fb", or it would look like another part of the
  // path. The query is there to show that it is left out.
  const request: RequestDescriptor = {
    targetId: 'BFF',
    method: 'GET',
    origin: 'https://gateway.example/bank/',
    pathPattern: '/cvx/accounts/:id',
    pathParams: { id: 'a/b' },
    query: { cpr: '0101010101' },
    headers: { accept: ['v1'] },
    abortSignal: abort.signal,
  };
  const send = (answer: () => Promise<Response>, changes: Partial<RequestDescriptor> = {}) =>
    createTelemetryInterceptor(TestBed.inject(TelemetryService))({ ...request, ...changes }, answer);

  it('is reported with its whole address, but without the query', async () => {
    await send(async () => new Response(null, { status: 401 }));
    expect(telemetry.trackNetworkRequest).toHaveBeenCalledExactlyOnceWith({
      originalUrl: 'https://gateway.example/bank/cvx/accounts/a%2Fb',
      normalizedUrl: 'https://gateway.example/bank/cvx/accounts/{id}',
      status: 401,
      method: 'GET',
      startTime: START,
      duration: 0,
      acceptHeader: 'v1',
      targetId: 'BFF',
    });
    // Without named parameters, the pattern is searched for ids instead, so 123456 becomes "{}".
    // This is the second report of the test, hence the look at the last call.
    await send(async () => new Response(), { pathPattern: 'cvx/accounts/123456', pathParams: {} });
    expect(telemetry.trackNetworkRequest.mock.lastCall?.[0].normalizedUrl).toBe(
      'https://gateway.example/bank/cvx/accounts/{}',
    );
  });

  it('is also reported if there is no answer, unless it was cancelled', async () => {
    const failure = new Error('No connection');
    const fail = () => send(() => Promise.reject(failure)).catch((error: unknown) => expect(error).toBe(failure));
    await fail();
    // The same failure happens before and after this line, and only the first one may count.
    abort.abort();
    await fail();
    expect(telemetry.trackNetworkRequest).toHaveBeenCalledTimes(1);
  });
});

describe('a loading indicator', () => {
  // Returns the arguments of one expected `trackEvent` call, to be compared with the mock's list
  // of calls.
  const shown = (key: string, duration: number, expectedDuration: number) => [
    { type: 'cx0_loading_spinner_shown', key, duration, expectedDuration },
  ];

  it('is measured from its last start to its first stop', () => {
    const timing = TestBed.inject(TimingLoggingService);
    timing.startTimer('a', 1);
    vi.advanceTimersByTime(100);
    // Starting the key again replaces its timer: 30 ms and the new expectation 2 are reported, not
    // 130 ms and 1. The second stop finds no timer and reports nothing.
    timing.startTimer('a', 2);
    vi.advanceTimersByTime(30);
    timing.stopTimer('a');
    timing.stopTimer('a');
    expect(telemetry.trackEvent.mock.calls).toEqual([shown('a', 30, 2)]);
  });

  it('for the whole page reports each running key', async () => {
    const overlay = TestBed.inject(TimingLoadingOverlayService);
    await overlay.showLoadingOverlay('a', 0);
    vi.advanceTimersByTime(10);
    await overlay.showLoadingOverlay('b', 5);
    vi.advanceTimersByTime(10);
    // "a" has run since 0 ms and "b" since 10 ms, so at 20 ms they report 20 and 10. The second
    // call finds no keys left.
    await overlay.hideLoadingOverlay();
    await overlay.hideLoadingOverlay();
    expect(telemetry.trackEvent.mock.calls).toEqual([shown('a', 20, 0), shown('b', 10, 5)]);
  });

  it('is measured while its element is in the page', () => {
    @Component({
      imports: [TimingDirective],
      template: '@if (loading()) {<i cvxTiming="a" [expectedDuration]="7"></i>}',
      changeDetection: ChangeDetectionStrategy.OnPush,
    })
    class Page {
      readonly loading = signal(true);
    }
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    vi.advanceTimersByTime(50);
    // The signal alone removes nothing. The element goes with the next change detection, which
    // destroys the directive and so stops its timer.
    fixture.componentInstance.loading.set(false);
    fixture.detectChanges();
    expect(telemetry.trackEvent.mock.calls).toEqual([shown('a', 50, 7)]);
  });
});
