/*
 * Exchanges a PIN for a stored token in a fixed chain: cookies are cleared, the secrets and the
 * discovery document are loaded side by side, a challenge is fetched for the key, and PIN, counter
 * and challenge are packed together. The package then goes to the token endpoint in place of a
 * password. The counter must be read before it is raised, and raised before the request is sent. A
 * failing step ends the stream with an error, so no later step runs.
 */
import { inject, Injectable } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { catchError, forkJoin, from, map, type Observable, switchMap, tap } from 'rxjs';
import { SecureStorageService } from '../../../core';
import type { ClientSecrets } from '../../../core/contract';
import { ReplayIdService } from '../../../boot/replay-id.service';
import { AuthService, type TokenResponse } from '../../auth.service';
import type { OAuthTokenRecord } from '../../contract';
import { DeviceClientService, type IssuerError } from '../../device-client.service';
import { OAUTH_CONFIG } from '../../oauth-config';
import { DEVICE_KEY_ALIAS } from '../crypto/crypto.service';
import { JwtService } from '../crypto/jwt.service';
import { TokenError, type TokenErrorRecord } from './token-error';
import { UsageCounterService } from './usage-counter.service';

/**
 * The error if the phone's secrets or its key are missing or damaged. A phone that was restored from a backup has the
 * app, but not its secrets.
 */
export const NO_SECRETS = 'Unable to find secret in Secure Storage';
/**
 * The return type `never` lets this serve both `catchError` and a promise's `catch` without
 * widening the type of the result. The original failure survives as `cause`.
 */
const reportNoSecrets = (cause: unknown): never => {
  throw new Error(NO_SECRETS, { cause });
};

/** The issuer gave no token for this PIN. `tokenError` is its explanation. */
export class PincodeLoginError extends Error {
  /**
   * `tokenError` is undefined if the issuer's answer couldn't be parsed, so callers must allow for
   * that.
   */
  constructor(
    message: string,
    readonly tokenError?: TokenErrorRecord,
  ) {
    super(message);
  }
}

/** Logs the customer of an enrolled phone in by PIN. */
@Injectable({ providedIn: 'root' })
export class PinCodeLoginService {
  private readonly auth = inject(AuthService);
  private readonly config = inject(OAUTH_CONFIG);
  private readonly deviceClient = inject(DeviceClientService);
  private readonly jwt = inject(JwtService);
  private readonly replayId = inject(ReplayIdService);
  private readonly secureStorage = inject(SecureStorageService);
  private readonly telemetry = inject(TelemetryService);
  private readonly usageCounter = inject(UsageCounterService);

  /** Unsubscribe to cancel the login: it stops after the current step and stores no session. */
  login(pinCode: string): Observable<OAuthTokenRecord> {
    return this.auth.clearCookies().pipe(
      switchMap(() =>
        forkJoin([this.secureStorage.getSecret().pipe(catchError(reportNoSecrets)), this.auth.getDiscoveryDocument()]),
      ),
      switchMap(([secrets, { token_endpoint }]) =>
        from(this.getChallenge(secrets.keyId)).pipe(
          switchMap((challenge) => this.createLoginPackage(pinCode, challenge, secrets)),
          // This number is used up, even if the request fails.
          tap(() => this.usageCounter.incrementUsageCounter()),
          switchMap((loginPackage) => this.getToken(token_endpoint, loginPackage, secrets)),
        ),
      ),
      map((answer) => this.auth.mapResponseToToken(answer)),
      switchMap((token) => this.auth.storeToken(token).pipe(map(() => token))),
      tap(() => this.telemetry.trackEvent({ type: 'tmq_login_done' })),
    );
  }

  private async getChallenge(keyId: string): Promise<string> {
    const answer = await this.deviceClient.get(this.config.challengeUrl + keyId).catch((error: IssuerError) => {
      throw new Error(`Get challenge failed:${error.status}:${error.body}`);
    });
    // An answer without a challenge gives undefined here, which `createLoginPackage` then rejects
    // by name.
    return (JSON.parse(answer) as { challenge: string }).challenge;
  }

  private async createLoginPackage(
    pinCode: string,
    challenge: string,
    { clientId, keyId }: ClientSecrets,
  ): Promise<string> {
    // Empty strings count as missing, too: an empty PIN and an empty key ID give "Missing
    // properties:pincode,keyId".
    const missing = Object.entries({ pincode: pinCode, clientId, challenge, keyId }).filter(([, value]) => !value);
    if (missing.length)
      throw new Error(`Cannot create login request. Missing properties:${missing.map(([name]) => name).join(',')}`);
    const request = {
      password: pinCode,
      counter: this.usageCounter.getCurrentUsageCounter(),
      clientId,
      challenge,
      keyid: keyId,
      privateKey: DEVICE_KEY_ALIAS,
    };
    // Every rejection of `createLogin` is reported as missing secrets, whereas the check above
    // keeps its own message.
    return this.jwt.createLogin(request).catch(reportNoSecrets);
  }

  private async getToken(url: string, password: string, { clientId, clientSecret }: ClientSecrets) {
    // Basic authentication joins ID and secret with a colon before encoding: "a" and "b" become
    // "a:b", sent as "YTpi".
    const headers = {
      'Content-Type': 'application/x-www-form-urlencoded',
      Authorization: `Basic ${btoa(`${clientId}:${clientSecret}`)}`,
      corrid: crypto.randomUUID(),
    };
    // `password` is the finished package here, not the PIN. Serialising the form escapes the
    // values, so the scope "digitalbanking replayId:x" is sent as "digitalbanking+replayId%3Ax".
    const form = new URLSearchParams({
      grant_type: 'password',
      client_id: clientId,
      scope: `digitalbanking replayId:${this.replayId.getReplayId()}`,
      username: 'NOT_USED',
      password,
    });
    const answer = await this.deviceClient.send(url, 'post', headers, form.toString()).catch((error: IssuerError) => {
      const message = `Login using pin code failed: Status: ${error.status} - Error: ${JSON.stringify(error)}`;
      throw new PincodeLoginError(message, readTokenError(error.body));
    });
    return JSON.parse(answer) as TokenResponse;
  }
}

function readTokenError(body: string): TokenErrorRecord | undefined {
  try {
    return TokenError.parse(JSON.parse(body));
  } catch {
    // A body that isn't JSON, or is just `null`, ends up here, so the login still fails with
    // `PincodeLoginError` and not with a parsing error.
    return undefined;
  }
}
