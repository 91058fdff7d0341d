/*
 * Tests the feature toggles, the request for the gateway's flags and the operational notices. Each
 * group has its own `setUp`, which replaces the service's dependencies in the testing module and
 * returns the handles that a test needs to send values or answers. The tests subscribe once with
 * `latest`, trigger a change and then read the newest value synchronously. The device settings go
 * through the real storage, so some tests write or read `localStorage` directly.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { HttpClient, provideHttpClient } from '@angular/common/http';
import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { ENVIRONMENT_ID, ParameterizedBffClient, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import type { MicroFrontendManifest } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, map, of, Subject, throwError } from 'rxjs';
import { describe, expect, it, test, vi } from 'vitest';
import { ENVIRONMENT, NativeHttpClient } from '../../core/contract';
import { OAuthToken } from '../../session/contract';
import { APP_CONFIG, CONTAINER_SDK_CONFIG, TOGGLE_DECLARATIONS } from '../contract';
import { MicroFrontendManifestService } from '../micro-frontend-manifest.service';
import { ContainerFeatureTogglingService } from './container-feature-toggling.service';
import { ContainerOpsToggleStrategy } from './container-ops-toggle.strategy';
import { FeatureConfigurationService } from './feature-configuration.service';

type Manifest = Pick<MicroFrontendManifest, 'featureToggles' | 'opsToggles'>;
/**
 * The keys are just positions, "0", "1" and so on, because the tested services read only the
 * values of the map.
 */
const manifests = (...all: Manifest[]) => new Map(all.map((one, index) => [`${index}`, one]));

/** Keeps the latest value of a stream. */
function latest<T>(stream: { subscribe(next: (value: T) => void): unknown }): { value?: T } {
  // The object is returned at once and changed by later emissions, so a test can read `value`
  // again after each step. It stays undefined as long as nothing is emitted.
  const found: { value?: T } = {};
  stream.subscribe((value) => (found.value = value));
  return found;
}

describe('feature toggles', () => {
  const on = { staging: true, production: true };
  const off = { staging: false, production: false };

  function setUp({ featureOverrides = {} } = {}) {
    const known = new BehaviorSubject(manifests());
    // Without a token there is no session, so the service starts with an empty set of flags
    // instead of asking for them.
    const state = new BehaviorSubject<object>({ oauth: {} });
    // A plain `Subject` doesn't repeat old values, so flags must be sent after the service has
    // subscribed, which needs a session.
    const flags = new Subject<Record<string, boolean>>();
    TestBed.configureTestingModule({
      providers: [
        { provide: ENVIRONMENT, useValue: { featureOverrides, bank: { bankId: 'mirenta' } } },
        { provide: ENVIRONMENT_ID, useValue: 'production' },
        { provide: TOGGLE_DECLARATIONS, useValue: { own: { enabled: on, overridableByUser: true } } },
        { provide: MicroFrontendManifestService, useValue: { known } },
        { provide: FeatureConfigurationService, useValue: { getFeatureConfiguration: () => flags } },
        { provide: Store, useValue: { select: (selector: (from: object) => unknown) => state.pipe(map(selector)) } },
      ],
    });
    const token = OAuthToken.create({ issuer: 'bank', clientId: 'app', accessToken: 'a', expiresIn: 60 });
    // Puts the token into the state, which starts the session and with it the loading of the
    // flags.
    const changeStore = () => state.next({ oauth: { token } });
    return { flags, changeStore, known, toggling: TestBed.inject(ContainerFeatureTogglingService) };
  }

  it('are set by the declaration, the gateway, the environment and the device, in this order', () => {
    const { flags, changeStore, known, toggling } = setUp({ featureOverrides: { settled: false } });
    const toggles = latest(toggling.getFeatureToggles());
    // An override from the environment counts even for a key that nobody has declared, such as
    // `settled` here.
    expect(toggles.value).toEqual({ own: true, settled: false });

    // The fields that these declarations share; none of them may be changed by a tester.
    const declared = { title: '', description: '', createdDate: '', overridableByUser: false };
    known.next(
      manifests({
        featureToggles: {
          staged: { ...declared, enabled: { staging: true, production: false } },
          elsewhere: { ...declared, enabled: on, onlyForBanks: ['orvl'] },
          here: { ...declared, enabled: on, onlyForBanks: ['mirenta'] },
          flagged: { ...declared, enabled: off },
        },
      }),
    );
    // This must come before the flags are sent, since the service listens to them only with a
    // session.
    changeStore();
    flags.next({ flagged: true, settled: true, own: false });
    // `own` is declared as on, but the gateway turns it off. `staged` is off in production, and
    // `elsewhere` is meant for another bank than "mirenta". `flagged` is declared as off and
    // turned on by the gateway. For `settled` the gateway says true, but the environment's false
    // comes later and wins.
    const decided = { own: false, staged: false, elsewhere: false, here: true, flagged: true, settled: false };
    expect(toggles.value).toEqual(decided);

    // The device comes last in the order, so it beats even the environment's false.
    toggling.toggleFeature('settled', true);
    expect(toggles.value).toEqual({ ...decided, settled: true });
    expect(latest(toggling.hasDeviceToggles()).value).toBe(true);
    toggling.clearDeviceToggles();
    expect(toggles.value).toEqual(decided);
    // The features from the manifest are left out because `overridableByUser` is false. `own` has
    // no title, so its id is shown.
    expect(latest(toggling.getTogglableFeatures()).value).toEqual([
      { featureId: 'own', title: 'own', description: '' },
    ]);
  });

  it("wait one second at most for the customer's flags", () => {
    // The fake clock must be in place before the subscription starts the service's timer.
    vi.useFakeTimers();
    const { flags, changeStore, toggling } = setUp();
    changeStore();
    const toggle = latest(toggling.isFeatureEnabled('own'));
    // While the flags are loading, the toggles are undefined and filtered out, so nothing has been
    // emitted yet.
    expect(toggle.value).toBeUndefined();
    vi.advanceTimersByTime(1000);
    // After 1000 ms an empty set of flags takes the place of the answer, so the declared value
    // counts.
    expect(toggle.value).toBe(true);
    // An answer after the waiting time is still used and replaces the declared value.
    flags.next({ own: false });
    expect(toggle.value).toBe(false);
    vi.advanceTimersByTime(60_000);
    changeStore(); // the token has expired and is being renewed
    // With an empty set of flags, `own` would go back to its declared true, so false shows that
    // the gateway's flag has stayed.
    expect(toggle.value).toBe(false);
  });

  it('that a tester has set are still set after a reload, unless the stored text is invalid', () => {
    // The text must be stored before `setUp`, because the service reads it when it is created.
    localStorage.setItem('dk.tmq.feature-toggles', '{"own":false}');
    expect(latest(setUp().toggling.isFeatureEnabled('own')).value).toBe(false);
    // A testing module can't be configured again after it has been used. The reset also drops the
    // first service with the record it has read.
    TestBed.resetTestingModule();
    // The text is cut off, so parsing fails, the record is empty and the declared true counts.
    localStorage.setItem('dk.tmq.feature-toggles', '{"own"');
    expect(latest(setUp().toggling.isFeatureEnabled('own')).value).toBe(true);
  });
});

describe("the gateway's flags", () => {
  function setUp(environmentId: string, answer: unknown, version = '2026.12.3.4711') {
    // A mock function lets a test exchange the answer later and check the requested address.
    const get = vi.fn(() => answer);
    const trackMessage = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: ENVIRONMENT_ID, useValue: environmentId },
        { provide: APP_CONFIG, useValue: { id: 'cvx-private', version } },
        { provide: ParameterizedBffClient, useValue: { get } },
        { provide: TELEMETRY_STRATEGY, useValue: { trackMessage } },
      ],
    });
    const service = TestBed.inject(FeatureConfigurationService);
    return { get, service, trackMessage };
  }

  it('are requested for the platform and version, and are empty after a failure', () => {
    // The answer has an additional `id`, which must not appear in the result.
    const { get, service, trackMessage } = setUp('staging', of({ featureMap: { a: { enabled: true, id: 7 } } }));
    expect(latest(service.getFeatureConfiguration()).value).toEqual({ a: true });
    expect(get).toHaveBeenCalledWith(
      'cvx/shared/featureflags/evaluation/featurestate?device=web&version=2026-12-3_4711',
    );
    // The same service can be used again, because each call of `getFeatureConfiguration` asks the
    // gateway anew.
    get.mockReturnValue(throwError(() => new Error()));
    expect(latest(service.getFeatureConfiguration()).value).toEqual({});
    expect(trackMessage).toHaveBeenCalledOnce();
  });

  it('are not requested in mock mode', () => {
    const { get, service } = setUp('mock', of({}));
    expect(latest(service.getFeatureConfiguration()).value).toEqual({});
    expect(get).not.toHaveBeenCalled();
  });

  // The year is the four digits directly before the first separator, so "v12026.1.2.3" gives 2026.
  // "1.2.3" has too few parts, and another app id ignores its version, so both end with the
  // default.
  test.each([
    ['cvx-private', '2026-12-3 4711', '2026-12-3_4711'],
    ['cvx-private', 'v12026.1.2.3', '2026-1-2_3'],
    ['cvx-private', '1.2.3', '1970-1-000_00000'],
    ['another-app', '2026.12.3.4711', '1970-1-000_00000'],
  ])('are requested by %s with version %s for version %s', (appId, version, expected) => {
    expect(setUp('staging', of({})).service.getVersion(appId, version)).toBe(expected);
  });
});

describe('operational notices', () => {
  const file = 'assets/ops-toggles.json';

  // Without platforms the strategy reads the file from the app's assets; with "hybrid" it uses
  // `configUrl`.
  function setUp(platforms: string[] = []) {
    // `own` is declared only here and only in Danish, while `cards` comes from a manifest in both
    // languages. This covers both sources and the fallback of the language.
    const opsToggling = {
      defaultTitle: { da: 'Problemer', en: 'Problems' },
      toggles: { own: { message: { da: 'Egen' } } },
    };
    const opsToggles = { cards: { message: { da: 'Kort', en: 'Cards' } } };
    TestBed.configureTestingModule({
      providers: [
        provideKitTesting({ platforms }),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: NativeHttpClient, useExisting: HttpClient },
        { provide: ENVIRONMENT, useValue: { configUrl: 'https://config.bank.example/' } },
        { provide: LOCALE_ID, useValue: 'en' },
        { provide: CONTAINER_SDK_CONFIG, useValue: of({ opsToggling }) },
        { provide: MicroFrontendManifestService, useValue: { known: of(manifests({ opsToggles })) } },
      ],
    });
    const notices = TestBed.inject(ContainerOpsToggleStrategy);
    // The subscription by `latest` sends the first request, so each test starts with one that is
    // waiting for its answer.
    return { http: TestBed.inject(HttpTestingController), notices, toggles: latest(notices.getOpsToggles()) };
  }

  it('use the declared texts if they have none, and are loaded again when the customer comes back', () => {
    const { http, toggles } = setUp();
    // The toggles combine several streams, so there is no value until the first answer is here.
    expect(toggles.value).toBeUndefined();
    http.expectOne(file).flush({
      cards: { blocking: true },
      own: { blocking: false, title: { da: 'Nu', en: 'Now' } },
    });
    // `cards` has no texts of its own and gets the default title and the declared message. The
    // language is English, but `own` has only a Danish message, so "Egen" is shown.
    const expected = {
      cards: { blocking: true, title: 'Problems', message: 'Cards' },
      own: { blocking: false, title: 'Now', message: 'Egen' },
    };
    expect(toggles.value).toEqual(expected);

    document.dispatchEvent(new Event('visibilitychange'));
    // A network error has the status 0, which doesn't mean a missing file, so the notices already
    // known stay.
    http.expectOne(file).error(new ProgressEvent('error'));
    expect(toggles.value).toEqual(expected);
    document.dispatchEvent(new Event('visibilitychange'));
    // A 404 means that there is no file and therefore no notice, so the old ones disappear.
    http.expectOne(file).flush(null, { status: 404, statusText: 'Not found' });
    expect(toggles.value).toEqual({});
  });

  it("are loaded from the bank's server on a phone", () => {
    const { http, toggles } = setUp(['hybrid']);
    http.expectOne('https://config.bank.example/ops-toggles.json').flush({ cards: { blocking: true } });
    expect(toggles.value).toMatchObject({ cards: { blocking: true } });
  });

  it('can be turned on and off by a tester, one by one', () => {
    const { http, notices, toggles } = setUp();
    // If the very first request fails, there is nothing to keep. An empty record is emitted
    // instead, as the toggles would otherwise never get a value.
    http.expectOne(file).error(new ProgressEvent('error'));
    expect(toggles.value).toEqual({});
    // A tester's choice creates a notice even if the bank has none; its texts come from the
    // configuration and the manifest.
    notices.setOverride('cards', 'blocking');
    expect(toggles.value).toEqual({ cards: { blocking: true, title: 'Problems', message: 'Cards' } });
    expect(latest(notices.getFeatureStatusOverride('cards')).value).toBe('blocking');
    // "normal" removes the key from the result instead of adding a notice that doesn't block.
    notices.setOverride('cards', 'normal');
    expect(toggles.value).toEqual({});
    // This removes the last key, so the whole entry disappears from the storage.
    notices.setOverride('cards', undefined);
    expect(localStorage.getItem('dk.tmq.ops-toggles')).toBeNull();
  });
});
