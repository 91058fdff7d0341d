import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  ignoreElements,
  map,
  type Observable,
  of,
  shareReplay,
  switchMap,
  timeout,
} from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../gateway/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import type { UserSettingsDocument } from './contract';

type GeneralSettings = NonNullable<UserSettingsDocument['general']>;

const PATH = 'cvx/general/settings/usersettings';
export const LONGEST_COVER_MS = 15_000;

/** The customer's settings: one document on the gateway, for phone and web. */
@Injectable({ providedIn: 'root' })
export class UserSettingsService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('1.0');
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private lastChange: Observable<boolean> = EMPTY;

  /** Only the status 204 means that there is no document. Errors are passed on. */
  hasSettings(): Observable<boolean> {
    return this.gateway
      .head<HttpResponse<unknown>>(PATH, { headers: this.headers, observe: 'response' })
      .pipe(map(({ status }) => status !== 204));
  }

  getSettings(): Observable<UserSettingsDocument> {
    return this.gateway.get(PATH, { headers: this.headers });
  }

  storeSettings(document: UserSettingsDocument): Observable<boolean> {
    return this.gateway.post(PATH, document, { headers: this.headers }).pipe(
      map(() => true),
      catchError((error: unknown) => {
        this.telemetry.trackMessage(
          `UserSettings :: Could not store settings: [${JSON.stringify(document)}]. Error: [${JSON.stringify(error)}]`,
        );
        return of(false);
      }),
    );
  }

  deleteSettings(): Observable<boolean> {
    return this.gateway.delete(PATH, { headers: this.headers }).pipe(
      map(() => true),
      catchError((error: unknown) => {
        this.telemetry.trackMessage(`UserSettings :: Could not delete settings. Error: [${JSON.stringify(error)}]`);
        return of(false);
      }),
    );
  }

  /** Changes one general setting and keeps all others. Emits false, without storing anything, if they can't be read. */
  changeGeneral(change: GeneralSettings): Observable<boolean> {
    return defer(() => {
      // Each change writes the whole document, so it starts after the previous change has ended.
      const previous = this.lastChange.pipe(ignoreElements());
      return (this.lastChange = concat(previous, this.writeGeneral(change)).pipe(shareReplay(1)));
    });
  }

  /** The app is covered meanwhile, so there is a timeout. */
  private writeGeneral(change: GeneralSettings): Observable<boolean> {
    return this.hasSettings().pipe(
      switchMap((exists) => (exists ? this.getSettings() : of<UserSettingsDocument>({}))),
      switchMap((document) => this.storeSettings({ ...document, general: { ...document.general, ...change } })),
      timeout(LONGEST_COVER_MS),
      catchError(() => of(false)),
    );
  }
}
