import type { Type } from '@angular/core';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { SECURE_STORAGE_PLUGIN, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { compactDecrypt, compactVerify, exportSPKI, generateKeyPair } from 'jose';
import { kitHarness } from '@tx-q7700/kit/testing';
import { onTestFinished, vi } from 'vitest';
import { ContactService } from '../../core';
import { ContainerTelemetryStrategy, ENVIRONMENT, generalKey } from '../../core/contract';
import { ReplayIdService } from '../../boot/replay-id.service';
import { OAUTH_CONFIG } from '../oauth-config';
import { discoveryDocument, startSession } from '../testing';
import { enrollmentKey, nativeLoginKey } from './contract';
import { EnrollmentEffects } from './enrollment/enrollment.effects';
import { enrollmentReducer } from './enrollment/enrollment.reducer';
import { LOGIN_PLUGINS } from './native-plugins';
import { FrontpageEffects } from './pin-login/frontpage.effects';
import { LoginEffects } from './pin-login/login.effects';
import { nativeLoginReducer } from './pin-login/native-login.reducer';

const issuerKeys = await generateKeyPair('RSA-OAEP-256', { extractable: true });
const deviceKeys = await generateKeyPair('RS256');

const toBase64 = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)));
const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** Opens a package as the issuer does: decrypts it, checks the phone's signature and returns the content. */
export async function openPackage(sealed: string): Promise<Record<string, string>> {
  const { plaintext, protectedHeader } = await compactDecrypt(sealed, issuerKeys.privateKey);
  const { payload } = await compactVerify(plaintext, deviceKeys.publicKey);
  return { ...JSON.parse(new TextDecoder().decode(payload)), kid: protectedHeader.kid };
}

/** Starts a session on a phone with a key store. Biometrics recognise the customer, unless `isSomebodyElse` is true. */
export async function startPhone({
  answerPhone,
  isSomebodyElse = false,
  system = 'ios',
}: Pick<NonNullable<Parameters<typeof startSession>[0]>, 'answerPhone'> & {
  isSomebodyElse?: boolean;
  system?: 'ios' | 'android';
} = {}) {
  // The test's window has its own `Uint8Array`, which the library for tokens doesn't accept.
  vi.stubGlobal('Uint8Array', new TextEncoder().encode().constructor);
  onTestFinished(() => void vi.unstubAllGlobals());
  const kept = new Map<string, string>();
  const secrets = new Map([['tmqClientSecrets', '{"clientId":"device","clientSecret":"secret","keyId":"key"}']]);
  const route = {
    snapshot: { pathFromRoot: [], routeConfig: { path: '' }, queryParamMap: convertToParamMap({ id: 'visit-1' }) },
  };
  const told: unknown[] = [];
  const tell = (...entry: unknown[]) => void told.push(...entry);
  const telemetry = { trackEvent: tell, trackMessage: tell, trackError: tell, trackUserAction: tell };
  let openApp: (event: { url: string }) => void = () => undefined;
  const browsed: string[] = [];
  const environment = stagingEnvironment(bank);
  const txPublicKey = await exportSPKI(issuerKeys.publicKey);
  const session = startSession({
    platforms: ['hybrid', system],
    answerPhone,
    providers: [
      provideState(generalKey, (state = null) => state),
      provideState(nativeLoginKey, nativeLoginReducer),
      provideState(enrollmentKey, enrollmentReducer),
      provideEffects(FrontpageEffects, LoginEffects, EnrollmentEffects),
      { provide: ENVIRONMENT, useValue: { ...environment, oauth: { ...environment.oauth, txPublicKey } } },
      { provide: TELEMETRY_STRATEGY, useValue: telemetry },
      { provide: ContainerTelemetryStrategy, useValue: telemetry },
      { provide: ContactService, useValue: { openHotlineEmail: async () => void browsed.push('e-mail') } },
      { provide: ActivatedRoute, useValue: route },
      {
        provide: SECURE_STORAGE_PLUGIN,
        useValue: {
          get: async ({ keyName }: { keyName: string }) => ({ data: secrets.get(keyName) }),
          store: async ({ keyName, data }: { keyName: string; data: string }) => void secrets.set(keyName, data),
          delete: async ({ keyName }: { keyName: string }) => void secrets.delete(keyName),
        },
      },
      { provide: ReplayIdService, useValue: { getReplayId: () => 'visit' } },
      {
        provide: LOGIN_PLUGINS,
        useValue: {
          App: { addListener: async (_: string, listener: typeof openApp) => void (openApp = listener) },
          Biometrics: {
            getType: async () => ({ type: 'face-id' }),
            store: async ({ keyName, data }: { keyName: string; data: string }) => void kept.set(keyName, data),
            get: async ({ keyName }: { keyName: string }) => {
              if (isSomebodyElse) throw new Error('not recognised');
              return { data: kept.get(keyName) };
            },
            delete: async ({ keyName }: { keyName: string }) => void kept.delete(keyName),
          },
          Browser: { open: async ({ url }: { url: string }) => void browsed.push(url), close: async () => undefined },
          KeyStore: {
            generateKeyPair: async () => ({ publicKey: 'public' }),
            sign: async ({ data }: { data: string }) => ({
              signature: toBase64(
                await crypto.subtle.sign('RSASSA-PKCS1-v1_5', deviceKeys.privateKey as CryptoKey, fromBase64(data)),
              ),
            }),
          },
        },
      },
    ],
  });
  return {
    ...session,
    told,
    browsed,
    secrets,
    /** Opens the app with an address, as another app or a link does. */
    openApp: (url: string) => openApp({ url }),
    async answerDiscovery() {
      const request = await session.request(`${TestBed.inject(OAUTH_CONFIG).issuer}/.well-known`);
      request.flush({ ...discoveryDocument(), registration_endpoint: 'https://issuer.example/register' });
    },
    /** Renders a login page for the given route path, and enters it. */
    async openPage<T>(page: Type<T>, path = ''): Promise<HTMLElement> {
      route.snapshot.routeConfig.path = path;
      const fixture = TestBed.createComponent(page);
      fixture.autoDetectChanges();
      await kitHarness(fixture).enter();
      return fixture.nativeElement;
    },
  };
}

/**
 * Whether a page prevents the phone's back key from closing the app. The handler that closes the app has priority 1.
 * Handlers from 100 on belong to overlays: they pass the key on, and may be left over from another test.
 */
export function keepsBackKey(): boolean {
  const priorities: number[] = [];
  const register = (priority: number) => void priorities.push(priority);
  document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
  return priorities.some((priority) => priority > 1 && priority < 100);
}

/** Types a PIN on the keys of the page, with touch events. */
export function typePincode(page: HTMLElement, pinCode: string): void {
  const keys = [...page.querySelectorAll<HTMLElement>('tmq-pincode-keyboard button')];
  for (const digit of pinCode) {
    const touch = new Event('touchstart', { bubbles: true, cancelable: true });
    const key = keys.find(({ textContent }) => textContent.trim() === digit);
    // As in a browser, a click follows unless the page has cancelled the touch.
    if (key?.dispatchEvent(touch)) key.click();
  }
}
