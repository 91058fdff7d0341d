import { inject, Injectable } from '@angular/core';
import { concat, defer, firstValueFrom, lastValueFrom, type Observable, of } from 'rxjs';
import { SecureStorageService } from '../../../core';
import type { AuthService, DiscoveryDocument, TokenResponse } from '../../auth.service';
import type { OAuthTokenRecord } from '../../contract';
import { DeviceClientService } from '../../device-client.service';
import { WebLoginService } from '../../web-login/web-login.service';
import { CryptoService, DEVICE_KEY_ALIAS } from '../crypto/crypto.service';
import { JwtService } from '../crypto/jwt.service';
import { LOGIN_PLUGINS } from '../native-plugins';

/** The issuer's answer to a phone that registers: who it is from now on, and its first session. */
interface RegistrationResponse extends TokenResponse {
  readonly client_id: string;
  readonly client_secret: string;
  readonly key_id: string;
}

/** Makes a phone the customer's own: he logs in at the issuer, chooses a PIN, and the phone registers with it. */
@Injectable({ providedIn: 'root' })
export class ClientRegistrationService {
  private readonly crypto = inject(CryptoService);
  private readonly deviceClient = inject(DeviceClientService);
  private readonly jwt = inject(JwtService);
  private readonly plugins = inject(LOGIN_PLUGINS);
  private readonly secureStorage = inject(SecureStorageService);
  private readonly webLogin = inject(WebLoginService);

  /** The enrolment effects set it. */
  authService!: AuthService;
  /** Waits here to be typed once more. */
  chosenPincode?: string;

  /** State of the request that the issuer has yet to answer. */
  private pendingState?: string | null;
  /** The customer's session at the issuer, for the registration alone. */
  private authorization?: OAuthTokenRecord;

  get isAuthorized(): boolean {
    return !!this.authorization;
  }

  /** Opens the issuer's page in the browser inside the app. */
  userAuthentication(stubLogin: boolean): Observable<void> {
    return defer(async () => {
      const url = await this.webLogin.begin(stubLogin);
      this.pendingState = new URL(url).searchParams.get('state');
      await this.plugins.Browser.open({ url, presentationStyle: 'popover' });
    });
  }

  /** Anybody can open the app with an address that looks like the issuer's answer. */
  isAwaited(callbackUrl: string): boolean {
    const state = new URLSearchParams(new URL(callbackUrl).hash.slice(1)).get('state');
    return !!state && state === this.pendingState;
  }

  handleAuthorizationResponse(callbackUrl: string): Observable<void> {
    return defer(async () => {
      this.pendingState = undefined;
      // On Android the app comes to the front by itself, and its browser cannot be closed.
      await this.plugins.Browser.close().catch(() => undefined);
      this.authorization = await this.webLogin.finish(callbackUrl);
      if (!this.authorization) throw new Error('Nobody has asked for this authorization');
    });
  }

  /** Registers the phone with a new pair of keys and the chosen PIN; may be tried again. */
  async register(pinCode: string): Promise<OAuthTokenRecord> {
    const issuer = await firstValueFrom(this.authService.getDiscoveryDocument());
    const publicKey = await this.crypto.generateKeyPair(DEVICE_KEY_ALIAS);
    const answer = await this.deviceClient.send(
      (issuer as DiscoveryDocument & { registration_endpoint: string }).registration_endpoint,
      'post',
      {
        'Content-Type': 'application/x-www-form-urlencoded',
        Authorization: `Bearer ${this.authorization?.accessToken}`,
      },
      new URLSearchParams({ registration: await this.jwt.signAndEncrypt({ password: pinCode, publicKey }) }).toString(),
    );
    const { client_id, client_secret, key_id, ...session } = JSON.parse(answer) as RegistrationResponse;
    const secrets = { clientId: client_id, clientSecret: client_secret, keyId: key_id };
    await lastValueFrom(concat(this.secureStorage.setSecret(secrets), of(undefined)));
    this.authorization = this.chosenPincode = undefined;
    return this.authService.mapResponseToToken(session);
  }
}
