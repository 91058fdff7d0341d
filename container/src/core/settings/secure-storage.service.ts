/*
 * Wraps the phone's storage plugin in observables, and keeps values as JSON text. The methods for
 * secrets and tokens all go through store, retrieve or remove, which check the platform first. The
 * plugin is called as soon as the method is, not on subscription, so subscribing again doesn't
 * repeat the operation.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { SECURE_STORAGE_PLUGIN } from '@tx-q7700/corvelle-sdk';
import { catchError, from, ignoreElements, map, type Observable, throwError } from 'rxjs';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import type { ClientSecrets } from './contract';

const SECRET_KEY = 'tmqClientSecrets';

/** The phone's protected storage, for secrets. */
@Injectable({ providedIn: 'root' })
export class SecureStorageService {
  private readonly platform = inject(Platform);
  private readonly plugin = inject(SECURE_STORAGE_PLUGIN);
  private readonly telemetry = inject(ContainerTelemetryStrategy);

  /**
   * Completes without a value, so firstValueFrom needs a default value here, or it rejects.
   */
  setSecret(secrets: ClientSecrets): Observable<never> {
    return this.store(SECRET_KEY, secrets);
  }

  getSecret(): Observable<ClientSecrets> {
    this.telemetry.trackUserAction({ type: 'cx1_sign_get_client_secrets' });
    return this.retrieve<ClientSecrets>(SECRET_KEY).pipe(
      map((secrets) => {
        // A missing secret is an error, while getAccessToken gives undefined for a missing token.
        if (!secrets) throw new Error('Unable to find secret in Secure Storage');
        return secrets;
      }),
    );
  }

  removeSecret(): Observable<never> {
    return this.remove(SECRET_KEY);
  }

  setAccessToken(key: string, token: unknown): Observable<never> {
    return this.store(key, token);
  }

  getAccessToken<T>(key: string): Observable<T | undefined> {
    return this.retrieve(key);
  }

  deleteAccessToken(key: string): Observable<never> {
    return this.remove(key);
  }

  /** Writes the value, and completes when it is written. */
  store(keyName: string, value: unknown): Observable<never> {
    this.requirePhone();
    return from(this.plugin.store({ keyName, data: JSON.stringify(value) })).pipe(
      ignoreElements(),
      catchError((error: unknown) => {
        const message = `SecureStorage store failed. KeyName:${keyName} ${String(error)}`;
        this.telemetry.trackMessage(message);
        // Subscribers receive the text itself and not an Error object.
        return throwError(() => message);
      }),
    );
  }

  retrieve<T>(keyName: string): Observable<T | undefined> {
    this.requirePhone();
    // No data gives undefined. The parsing runs inside map, so text that isn't JSON makes the
    // observable fail instead of throwing at the caller.
    return from(this.plugin.get({ keyName })).pipe(map(({ data }) => (data ? (JSON.parse(data) as T) : undefined)));
  }

  remove(keyName: string): Observable<never> {
    this.requirePhone();
    return from(this.plugin.delete({ keyName })).pipe(ignoreElements());
  }

  /**
   * Throws directly at the call, before there is an observable, so a catchError of the caller
   * doesn't see it.
   */
  private requirePhone(): void {
    if (!this.platform.is('hybrid')) throw new Error('This operation only allowed on native platforms');
  }
}
