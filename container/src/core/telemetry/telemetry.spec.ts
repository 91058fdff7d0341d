/*
 * Tests telemetry through the public strategy, with the providers that the feature really
 * registers. The first suite replaces the Application Insights backend with one that fails and
 * adds a recording backend, to check isolation of errors, page reports and masking of secrets. The
 * second suite keeps the real Application Insights backend and fakes only its client and
 * configuration, to check what is sent and when. Mocks are shared by the tests of a suite, so
 * their calls are cleared before each test.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CONTAINER_SDK_CONFIG } from '../../host/contract';
import { AppInsightsService } from '../../boot/app-insights.service';
import { AppInsightsTelemetryBackend } from './app-insights-telemetry-backend';
import { ContainerTelemetryStrategy, TELEMETRY_BACKENDS, type TelemetryBackend } from './contract';
import { telemetry as feature } from './feature';

describe('telemetry', () => {
  // Has no trackStoreAction or attachIdentity, as backends may leave out operations.
  const backend = {
    trackPageView: vi.fn(),
    trackEvent: vi.fn(),
    trackUserAction: vi.fn(),
    trackError: vi.fn(),
    trackMessage: vi.fn(),
    flush: vi.fn(),
  };
  // Fails in two ways: by throwing at once, which the hub catches and logs, and by a rejected
  // promise, which the hub only waits for.
  const broken: TelemetryBackend = {
    trackUserAction: () => {
      throw new Error('broken');
    },
    flush: () => Promise.reject(new Error('broken')),
  };
  let telemetry: ContainerTelemetryStrategy;

  beforeEach(() => {
    for (const operation of Object.values(backend)) operation.mockReset();
    // The failing backend is registered before the recording one, so the latter gets a report only
    // if the hub continues after an error.
    TestBed.configureTestingModule({
      providers: [
        feature.providers!,
        { provide: AppInsightsTelemetryBackend, useValue: broken },
        { provide: TELEMETRY_BACKENDS, multi: true, useValue: backend },
        provideRouter([
          { path: 'old', redirectTo: 'accounts/1234567' },
          { path: 'accounts/:id', children: [] },
          { path: 'loan/:regNo/:accountNo', children: [] },
          {
            path: 'budget',
            data: { microFrontend: '@tx-q7700/cx5-mf-budget' },
            children: [{ path: '**', children: [] }],
          },
        ]),
      ],
    });
    // Creates the hub, which subscribes to the router in its constructor. It must exist before a
    // test navigates, or the first page is missed.
    telemetry = TestBed.inject(ContainerTelemetryStrategy);
  });

  it('an error in one backend affects neither the caller nor other backends', async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    // The key "not valid" contains a space, so the hub removes it before any backend sees the
    // event.
    telemetry.trackUserAction({ type: 'cx0_a', key: 1, 'not valid': 2 });
    // Neither backend implements this operation, so it must not add a second warning.
    telemetry.trackStoreAction('[A] B');
    expect(backend.trackUserAction.mock.calls).toEqual([[{ type: 'cx0_a', key: 1 }]]);
    expect(warn).toHaveBeenCalledTimes(1);
    // Would reject here if the hub passed on the failure of the first backend.
    await telemetry.flush();
    expect(backend.flush).toHaveBeenCalled();
  });

  it('reports each page once, without its query and account numbers', async () => {
    const router = TestBed.inject(Router);
    // The first address redirects to the second, so both give one report. In the third, the
    // encoded "%3F" starts the query of the feature application and is cut off with the rest. In
    // the fourth, "/0400/7654321" is a number followed by one of at least five digits, so it
    // becomes "/{}/{}".
    for (const url of [
      '/old?accountNo=11',
      '/accounts/1234567?accountNo=11',
      '/budget/%2Fplan%2F2026%3Famount%3D13',
      '/loan/0400/7654321',
    ])
      await router.navigateByUrl(url);
    // Each previous address is the cleaned one of the report before, so a query can't return
    // through it.
    expect(backend.trackPageView.mock.calls).toEqual([
      [
        {
          previousUrl: '',
          normalizedPreviousUrl: '',
          originalUrl: '/accounts/1234567',
          normalizedUrl: '/accounts/{}',
          microFrontend: undefined,
        },
      ],
      [
        {
          previousUrl: '/accounts/1234567',
          normalizedPreviousUrl: '/accounts/{}',
          originalUrl: '/budget/%2Fplan%2F2026',
          normalizedUrl: '/budget//plan/{}',
          microFrontend: '@tx-q7700/cx5-mf-budget',
        },
      ],
      [
        {
          previousUrl: '/budget/%2Fplan%2F2026',
          normalizedPreviousUrl: '/budget//plan/{}',
          originalUrl: '/loan/{}/{}',
          normalizedUrl: '/loan/{}/{}',
          microFrontend: undefined,
        },
      ],
    ]);
  });

  // Each row holds a text and its masked form. The last row must stay unchanged: "pinning"
  // contains "pin", but no "=" or ":" follows the word, and "code: 500" isn't a parameter of an
  // address.
  it.each([
    ['https://a.example/cb?code=abc&state=1', 'https://a.example/cb?code=***&state=***'],
    ['/cb#access_token=abc&expires=5', '/cb#access_token=***&expires=5'],
    ['{"pinCode":"1234","amount":5}', '{"pinCode":"***","amount":5}'],
    ['Authorization: Bearer abc.def', 'Authorization: Bearer ***'],
    ['sealed eyJhbGciOiJSUzI1NiJ9.eyJzdWIiOiIxIn0.c2ln failed', 'sealed *** failed'],
    ['Error pinning to SSL certificate! Status code: 500', 'Error pinning to SSL certificate! Status code: 500'],
  ])('removes secrets from "%s"', (text, safe) => {
    // The text is sent as message, as property and within a list, so masking must reach nested
    // values too.
    telemetry.trackMessage(text, { text, list: [{ text }] });
    expect(backend.trackMessage).toHaveBeenCalledWith(safe, { text: safe, list: [{ text: safe }] });

    // The backend gets a new Error, so the name has to be carried over, and the stack needs
    // masking as well because it repeats the message.
    telemetry.trackError(new TypeError(text));
    const [error] = backend.trackError.mock.calls[0];
    expect(error).toMatchObject({ name: 'TypeError', message: safe });
    expect(error.stack).toContain(`TypeError: ${safe}`);
  });

  it('removes secret properties, and accepts records that contain themselves', () => {
    // Keys are matched by their ending, regardless of case: "newPin" and "access_token" are
    // masked, "user" isn't.
    const record: Record<string, unknown> = { type: 'cx0_a', newPin: '1234', login: { access_token: 'a', user: 'b' } };
    telemetry.trackEvent({ type: 'cx0_a', ...record, self: record });
    expect(backend.trackEvent).toHaveBeenCalledWith(
      expect.objectContaining({ newPin: '***', login: { access_token: '***', user: 'b' } }),
    );
    // From here on the record contains itself. Copying ends only because values beyond the maximum
    // depth are replaced with "...".
    record['self'] = record;
    telemetry.trackEvent({ type: 'cx0_b', ...record });
    // The count matters because the hub catches errors: endless recursion would show up only as a
    // missing call.
    expect(backend.trackEvent).toHaveBeenCalledTimes(2);
  });
});

describe('Application Insights', () => {
  const client = {
    trackEvent: vi.fn(),
    trackDependencyData: vi.fn(),
    trackException: vi.fn(),
    setAuthenticatedUserContext: vi.fn(),
    flush: vi.fn(),
  };
  const getInstance = vi.fn(async () => client);
  // A Subject doesn't repeat values to late subscribers. The backend is created by the first
  // report and subscribes then, so a test must report something before it calls configure.
  const config$ = new Subject<object>();
  const configure = (enabled: boolean) =>
    config$.next({
      appInsights: { enabled },
      backendApi: {
        bffUrl: 'https://api.bank.example/',
        piBffUrl: 'https://api-pi.bank.example/',
        oauthBaseUrl: 'https://auth.bank.example/',
        healthUrl: 'https://www.bank.example/cvx_health.json',
      },
    });
  let telemetry: ContainerTelemetryStrategy;

  beforeEach(() => {
    // Clears the recorded calls, while getInstance continues to return the client.
    for (const operation of [...Object.values(client), getInstance]) operation.mockClear();
    // The fake service comes after the feature's providers and therefore replaces the factory
    // registered there.
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        feature.providers!,
        { provide: CONTAINER_SDK_CONFIG, useValue: config$ },
        { provide: AppInsightsService, useValue: { getInstance } },
      ],
    });
    telemetry = TestBed.inject(ContainerTelemetryStrategy);
  });

  it('gets events that were reported before its configuration was loaded', async () => {
    telemetry.trackUserAction({ type: 'x', key: 1 });
    telemetry.attachIdentity('7');
    configure(true);
    // Reports are sent in promise callbacks, so the test has to wait. A user action arrives as an
    // ordinary event.
    await vi.waitFor(() => expect(client.trackEvent).toHaveBeenCalledWith({ name: 'x' }, { key: 1 }));
    expect(client.setAuthenticatedUserContext).toHaveBeenCalledWith('7', undefined, true);
  });

  it("isn't loaded without a key", async () => {
    telemetry.trackEvent({ type: 'x' });
    configure(false);
    // A timer fires after the pending promise callbacks, so a call of getInstance would have
    // happened by now.
    await new Promise((resolve) => setTimeout(resolve));
    expect(getInstance).not.toHaveBeenCalled();
  });

  it("only logs a warning if it can't be loaded", async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    // Applies to one call only, so later tests get the client again.
    getInstance.mockReturnValueOnce(Promise.reject(new Error('No connection')));
    telemetry.trackEvent({ type: 'x' });
    configure(true);
    await vi.waitFor(() => expect(warn).toHaveBeenCalledTimes(1));
    // The client promise has already yielded undefined, so this event is dropped without a second
    // warning.
    telemetry.trackEvent({ type: 'y' });
    await telemetry.flush();
    expect(warn).toHaveBeenCalledTimes(1);
  });

  // The health address equals its base address, so nothing but "/" remains as path. The last
  // address belongs to no configured server and is kept whole in the name.
  it.each([
    ['https://api.bank.example/cvx/a', 204, { name: 'GET /cvx/a', success: true }, 'api'],
    ['https://api-pi.bank.example/b', 401, { name: 'GET /b', success: false }, 'pi-api'],
    ['https://www.bank.example/cvx_health.json', 304, { name: 'GET /', success: true }, 'health'],
    ['https://a.example/api/c', undefined, { name: 'GET https://a.example/api/c', success: false }, 'other'],
  ])('adds the name of the server to the request %s', async (address, status, expected, domain) => {
    const request = { method: 'GET', startTime: new Date(), duration: 5, status };
    // Dropped before it is queued, because the address contains none of the bank's parts. The
    // check for exactly one call below relies on this.
    telemetry.trackNetworkRequest({ ...request, originalUrl: 'https://a.example/d', normalizedUrl: '' });
    telemetry.trackNetworkRequest({ ...request, originalUrl: address, normalizedUrl: address, acceptHeader: 'v1' });
    configure(true);
    await vi.waitFor(() => expect(client.trackDependencyData).toHaveBeenCalled());
    // The comparison ignores properties that are undefined, so targetId and microFrontend needn't
    // be listed.
    expect(client.trackDependencyData).toHaveBeenCalledExactlyOnceWith({
      ...expected,
      id: expect.any(String),
      responseCode: status,
      duration: 5,
      startTime: request.startTime,
      target: address,
      properties: { originalUrl: address, domain, acceptHeader: 'v1' },
    });
  });
});
