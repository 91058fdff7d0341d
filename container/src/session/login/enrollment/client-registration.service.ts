import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import { concat, defer, lastValueFrom, map, type Observable, of, switchMap, tap } from 'rxjs';
import { SecureStorageService } from '../../../core';
import type { AuthService, DiscoveryDocument, TokenResponse } from '../../auth.service';
import type { OAuthTokenRecord } from '../../contract';
import { DeviceClientService, IssuerError } from '../../device-client.service';
import { WebLoginService } from '../../web-login/web-login.service';
import { CryptoService, DEVICE_KEY_ALIAS } from '../crypto/crypto.service';
import { JwtService } from '../crypto/jwt.service';
import { LOGIN_PLUGINS } from '../native-plugins';

/**
 * In the device's storage: the `state` of the pending login request. A phone may end the app while the customer uses
 * the e-ID app.
 */
const STATE_KEY = 'dk.tmq.enrollment-state';

/** The issuer's answer to the registration: the phone's credentials and its first session. */
interface RegistrationResponse extends TokenResponse {
  readonly client_id: string;
  readonly client_secret: string;
  readonly key_id: string;
}

/** Enrols a phone: the customer logs in at the issuer and chooses a PIN, with which the phone is registered. */
@Injectable({ providedIn: 'root' })
export class ClientRegistrationService {
  private readonly crypto = inject(CryptoService);
  private readonly deviceClient = inject(DeviceClientService);
  private readonly isAndroid = inject(Platform).is('android');
  private readonly jwt = inject(JwtService);
  private readonly plugins = inject(LOGIN_PLUGINS);
  private readonly secureStorage = inject(SecureStorageService);
  private readonly webLogin = inject(WebLoginService);

  /** Set by the enrolment effects. */
  authService!: AuthService;
  /** The chosen PIN, until the customer has repeated it. */
  chosenPincode?: string;

  /** The customer's session at the issuer. It is used only for the registration. */
  private authorization?: OAuthTokenRecord;

  get isAuthorized(): boolean {
    return !!this.authorization;
  }

  /** Opens the issuer's login page in the browser inside the app. */
  userAuthentication(stubLogin: boolean): Observable<void> {
    // The phone may have a new owner, so remove the cookies of the previous one.
    return defer(() => this.authService.clearCookies()).pipe(
      switchMap(() => this.webLogin.begin(stubLogin)),
      switchMap((address) => {
        const url = new URL(address);
        // Makes the issuer ask for a login. Otherwise a person who has found the phone could be logged in by the
        // cookies that the issuer has set for its owner.
        url.searchParams.set('prompt', 'login');
        deviceStorage.setItem(STATE_KEY, url.searchParams.get('state') ?? '');
        return this.plugins.Browser.open({ url: url.href, presentationStyle: 'popover' });
      }),
    );
  }

  /** Whether the address is the answer to the pending request. Other apps can open this one with a similar address. */
  isAwaited(callbackUrl: string): boolean {
    const state = new URLSearchParams(new URL(callbackUrl).hash.slice(1)).get('state');
    return !!state && state === deviceStorage.getItem(STATE_KEY);
  }

  handleAuthorizationResponse(callbackUrl: string): Observable<void> {
    deviceStorage.removeItem(STATE_KEY);
    return defer(() => this.closeBrowser()).pipe(
      switchMap(() => this.webLogin.finish(callbackUrl)),
      map((authorization) => {
        if (!authorization) throw new Error('Nobody has asked for this authorization');
        this.authorization = authorization;
      }),
    );
  }

  /** On Android the link back to the app has closed the browser. The plugin might open it again. */
  private async closeBrowser(): Promise<void> {
    if (!this.isAndroid) await this.plugins.Browser.close().catch(() => undefined);
  }

  /** Registers the phone with the chosen PIN. Can be retried as long as the customer is authorized. */
  register(pinCode: string): Observable<OAuthTokenRecord> {
    return this.authService.getDiscoveryDocument().pipe(
      switchMap((issuer) =>
        this.sendRegistration(
          (issuer as DiscoveryDocument & { registration_endpoint: string }).registration_endpoint,
          pinCode,
        ),
      ),
      switchMap(({ client_id, client_secret, key_id, ...session }) => {
        const token = this.authService.mapResponseToToken(session);
        const secrets = { clientId: client_id, clientSecret: client_secret, keyId: key_id };
        return concat(this.secureStorage.setSecret(secrets), of(token));
      }),
      tap({
        next: () => (this.authorization = this.chosenPincode = undefined),
        error: (error: unknown) => {
          if (error instanceof IssuerError && error.status === 401) this.authorization = undefined;
        },
      }),
    );
  }

  /**
   * Registers the phone with a new key pair, which makes the previous PIN useless. The old secrets are removed as well:
   * if the registration fails, the app must not report the old PIN as wrong.
   */
  private async sendRegistration(url: string, pinCode: string): Promise<RegistrationResponse> {
    const publicKey = await this.crypto.generateKeyPair(DEVICE_KEY_ALIAS);
    await lastValueFrom(this.secureStorage.removeSecret(), { defaultValue: undefined }).catch(() => undefined);
    const registration = await this.jwt.signAndEncrypt({ password: pinCode, publicKey });
    const headers = {
      'Content-Type': 'application/x-www-form-urlencoded',
      Authorization: `Bearer ${this.authorization?.accessToken}`,
    };
    const answer = await this.deviceClient.send(url, 'post', headers, new URLSearchParams({ registration }).toString());
    return JSON.parse(answer) as RegistrationResponse;
  }
}
