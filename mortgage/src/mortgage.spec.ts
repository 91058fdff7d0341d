/*
 * Tests the requests to a partner's gateway and the telemetry of the pages. Query encoding and
 * ClientConfiguration need no Angular injector and are called directly. The address tests create
 * ExampleApi with different providers, because PartnerApi chooses its address while it is
 * constructed. The last test renders TestPage and compares the reports that reach two mock
 * functions.
 */
import { HttpParams } from '@angular/common/http';
import { Component, Injectable, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ENVIRONMENT_ID } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { ClientConfiguration } from './client-configuration';
import { BASE_PATH, PartnerApi } from './partner-api';
import { addToHttpParams, UriParameterCodec } from './query-parameters';
import { ClickTelemetryDirective, RenderTelemetryDirective } from './telemetry';
import { TimedLoadingOverlayComponent } from './timed-loading-overlay.component';

/**
 * Starts from empty parameters each time, so the result holds nothing but the given value.
 */
const query = (value: unknown, key?: string) =>
  addToHttpParams(new HttpParams({ encoder: new UriParameterCodec() }), value, key).toString();

// A plus sign must become %2B, as servers often read a bare one as a space. Null drops the
// parameter, but 0 is a value and stays. The date keeps its UTC day, although 23:30 UTC is already
// 2 March in Copenhagen. An object uses the names of its fields instead of the given key, repeats
// a name for each array element and joins nested names with a dot.
test.each([
  ['a b+c', 'id', 'id=a%20b%2Bc'],
  [null, 'id', ''],
  [0, 'id', 'id=0'],
  [new Date('2026-03-01T23:30:00Z'), 'day', 'day=2026-03-01'],
  [{ ids: [1, 2], inner: { name: 'x', none: undefined } }, 'ignored', 'ids=1&ids=2&inner.name=x'],
])('the argument %s as %s becomes the query "%s"', (value, key, expected) => {
  expect(query(value, key)).toBe(expected);
});

test('an argument that needs a name is refused without one', () => {
  // An array is refused even with a name, whereas an array in a field of an object is accepted in
  // the table above.
  expect(() => query(['a'], 'ids')).toThrow('key may not be null if value is not object or array');
  expect(() => query(new Date())).toThrow('key may not be null if value is Date');
});

test('prefers JSON among media types', () => {
  const configuration = new ClientConfiguration();
  const json = ['application/json', 'APPLICATION/JSON ; charset=utf-8', 'application/vnd.x+json', 'text/x+json;a'];
  for (const type of json) expect(configuration.isJsonMime(type), type).toBe(true);
  // text/json is missing the "+" that the pattern asks for outside application/json.
  for (const type of ['text/plain', 'text/json', 'application/jsonp', null])
    expect(configuration.isJsonMime(type), String(type)).toBe(false);
  expect(configuration.selectHeaderAccept([])).toBeUndefined();
  expect(configuration.selectHeaderAccept(['text/plain', 'text/html'])).toBe('text/plain');
  expect(configuration.selectHeaderContentType(['text/plain', 'application/json'])).toBe('application/json');
});

test('the access token is used if there is no other credential', () => {
  const accessToken = vi.fn(() => 'token');
  const configuration = new ClientConfiguration({ accessToken, credentials: { SecurityScheme: 'own' } });
  // The function must wait for a lookup, because a token read during construction could be out of
  // date when a request is sent.
  expect(accessToken).not.toHaveBeenCalled();
  // "jwt" is neither a default token scheme nor among the credentials, so it gets no token.
  expect(['bearerAuth', 'SecurityScheme', 'jwt'].map((name) => configuration.lookupCredential(name))).toEqual([
    'token',
    'own',
    undefined,
  ]);
});

test('encodes a time as ISO text', () => {
  const { encodeParam } = new ClientConfiguration();
  // The colons are encoded as well, since the text goes into an address.
  expect(encodeParam({ value: new Date(0), dataFormat: 'date-time' })).toBe('1970-01-01T00%3A00%3A00.000Z');
  expect(encodeParam({ value: 'a/b' })).toBe('a%2Fb');
});

@Injectable({ providedIn: 'root' })
class ExampleApi extends PartnerApi {
  /**
   * This field is set after the constructor of PartnerApi has run, so basePath is already known.
   * The undefined id is left out, but the "?" remains.
   */
  readonly example = this.address('examples', { id: undefined });
}

// The three rows use the provided token, an address already in the configuration, and the
// development address if neither exists.
test.each([
  [{ provide: BASE_PATH, useValue: 'https://a.example' }, 'https://a.example/examples?'],
  [{ provide: ClientConfiguration, useValue: new ClientConfiguration({ basePath: 'own' }) }, 'own/examples?'],
  [[], 'http://localhost:8080/examples?'],
])('uses the address that the application provides', (provider, expected) => {
  TestBed.configureTestingModule({ providers: [provideSdkTesting(), provider] });
  expect(TestBed.inject(ExampleApi).example).toBe(expected);
});

test('refuses to start in production without an address', () => {
  const production = { provide: ENVIRONMENT_ID, useValue: 'production' };
  // Angular uses the last provider of a token, so production stands after provideSdkTesting to
  // take effect in any case.
  TestBed.configureTestingModule({ providers: [provideSdkTesting(), production] });
  expect(() => TestBed.inject(ExampleApi)).toThrow('no address');
});

/**
 * Both directives sit on one button and share metricParams, so a report that changed this object
 * would spoil the next one.
 */
@Component({
  imports: [ClickTelemetryDirective, RenderTelemetryDirective, TimedLoadingOverlayComponent],
  template: `
    <button appClicked="calculate" appRendered="button" [metricParams]="properties">Beregn</button>
    <app-loading-overlay [key]="key()" [isLoading]="isLoading()" />
  `,
})
class TestPage {
  readonly properties = { loan: 1 };
  readonly key = signal('rkp-loading-test');
  readonly isLoading = signal<boolean | undefined>(undefined);
}

test('reports rendering, clicks and waiting times', async () => {
  const trackUserAction = vi.fn();
  const trackEvent = vi.fn();
  // The cast allows a partial object with just the two functions that the test watches.
  const staticProps = { telemetry: { trackUserAction, trackEvent } as never };
  TestBed.configureTestingModule({ providers: [provideKitTesting(), provideSdkTesting({ staticProps })] });
  const fixture = TestBed.createComponent(TestPage);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
  // Each report must be a new object, because the first one may not have been sent yet.
  expect(trackUserAction.mock.calls).toEqual([
    [{ loan: 1, type: 'rkp_rendered', element: 'button' }],
    [{ loan: 1, type: 'rkp_clicked', element: 'calculate' }],
  ]);
  // The type and element of a report must not end up in the component's own object.
  expect(fixture.componentInstance.properties).toEqual({ loan: 1 });

  expect(trackEvent).not.toHaveBeenCalled();
  // Each change from true to false ends one wait. The undefined between them reports nothing, so
  // five steps give two reports.
  for (const isLoading of [true, false, undefined, true, false]) {
    fixture.componentInstance.isLoading.set(isLoading);
    await fixture.whenStable();
  }
  const event = { type: 'cx0_loading_spinner_shown', key: 'rkp-loading-test', expectedDuration: 0 };
  // The duration comes from real time, so only its type can be checked.
  expect(trackEvent.mock.calls).toEqual([1, 2].map(() => [{ ...event, duration: expect.any(Number) as number }]));

  const { isLoading, key } = fixture.componentInstance;
  isLoading.set(true);
  await fixture.whenStable();
  // The key changes during a wait. One report is expected, under the key that holds when loading
  // ends.
  key.set('rkp-loading-other');
  await fixture.whenStable();
  isLoading.set(false);
  await fixture.whenStable();
  expect(trackEvent.mock.calls.slice(2)).toEqual([[expect.objectContaining({ key: 'rkp-loading-other' })]]);
});
