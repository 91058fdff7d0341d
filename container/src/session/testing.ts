import { HttpBackend } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { type EnvironmentProviders, importProvidersFrom, type Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { SECURE_STORAGE_PLUGIN, TELEMETRY_STRATEGY, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { vi } from 'vitest';
import { NativeHttp } from '../core';
import { BFF_BACKEND, DEFAULT_TIMEOUT, ENVIRONMENT } from '../core/contract';
import { provideGatewayTesting } from '../core/testing';
import { OAuthToken, type OAuthTokenRecord } from './contract';
import { OAUTH_CONFIG } from './oauth-config';
import { OAuthEffects } from './oauth.effects';
import { OAuthModule } from './oauth.module';
import { TokenStorageService } from './token-storage.service';

export const issuer = {
  authorization_endpoint: 'https://issuer.example/authorize',
  token_endpoint: 'https://issuer.example/token',
  revocation_endpoint: 'https://issuer.example/revoke',
  end_session_endpoint: 'https://issuer.example/logout',
};

/** The discovery document of the issuer that the session under test uses. */
export const discoveryDocument = () => ({ ...issuer, issuer: TestBed.inject(OAUTH_CONFIG).issuer });

export const PROFILE = 'cvx/general/userprofiles/userprofile';

interface NativeRequest {
  readonly url: string;
  readonly headers: Record<string, string>;
  readonly body: string;
}

/**
 * Starts the app's session with a fake window. Tests answer its requests by `HttpTestingController`, and those of the
 * phone's native client by `answerPhone`.
 */
export function startSession({
  platforms = ['desktop'],
  providers = [],
  answerPhone = async () => '',
}: {
  platforms?: string[];
  providers?: (Provider | EnvironmentProviders)[];
  /** Reject with `{ status, error }` to simulate a failed request. */
  answerPhone?: (request: NativeRequest) => Promise<string>;
} = {}) {
  const actions: Action[] = [];
  const opened: string[] = [];
  const telemetry: unknown[] = [];
  const track = (...entry: unknown[]) => void telemetry.push(...entry);
  const { origin, hostname } = window.location;
  const fakeWindow = Object.assign(new EventTarget(), {
    document,
    localStorage,
    sessionStorage,
    location: {
      origin,
      hostname,
      assign: (url: string) => void opened.push(url),
      reload: () => void opened.push('the same page'),
    },
    navigator: { onLine: true },
    performance: { getEntriesByType: (): unknown[] => [{ type: 'navigate' }] },
    fetch: async () => new Response(),
  });
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms }),
      provideGatewayTesting(),
      { provide: BFF_BACKEND, useExisting: HttpBackend },
      provideTranslateService(),
      provideStore({ actions: (state = null, action) => (actions.push(action), state) }),
      importProvidersFrom(OAuthModule),
      provideEffects(OAuthEffects),
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: DEFAULT_TIMEOUT, useValue: 30_000 },
      { provide: TELEMETRY_STRATEGY, useValue: { trackMessage: track, trackError: track, trackUserAction: track } },
      { provide: WINDOW_TOKEN, useValue: fakeWindow },
      {
        provide: NativeHttp,
        useValue: {
          clearCookies: async () => undefined,
          async sendRequest(url: string, { headers, data }: { headers: Record<string, string>; data: ArrayBuffer }) {
            return { data: new Blob([await answerPhone({ url, headers, body: new TextDecoder().decode(data) })]) };
          },
        },
      },
      {
        provide: SECURE_STORAGE_PLUGIN,
        useValue: { get: async () => ({ data: '{"clientId":"device","clientSecret":"secret","keyId":"key"}' }) },
      },
      providers,
    ],
  });
  const config = TestBed.inject(OAUTH_CONFIG);
  /** Waits for the request and returns it, so that the test can answer it. */
  const request = (url: string) =>
    vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne((sent) => sent.url.startsWith(url)));
  return {
    store: TestBed.inject(Store),
    request,
    window: fakeWindow,
    opened,
    telemetry,
    /** The types of all actions so far. */
    dispatched: () => actions.map(({ type }) => type).filter((type) => !type.startsWith('@ngrx')),
    createToken: (fields: Partial<OAuthTokenRecord> = {}) =>
      OAuthToken.create({ ...config, accessToken: 'access', refreshToken: 'refresh', expiresIn: 600, ...fields }),
    storedToken: () => firstValueFrom(TestBed.inject(TokenStorageService).get(config.issuer, config.clientId)),
    /** Answers that the web bank's session is active and belongs to this customer. */
    async answerWebBank(userPersonalId: string) {
      (await request('https://portal.')).flush('');
      (await request(PROFILE)).flush({ userPersonalId });
    },
    answerDiscovery: async () => (await request(`${config.issuer}/.well-known`)).flush(discoveryDocument()),
  };
}
