/*
 * Asks the gateway which features are on for this platform and app version, and reduces the answer
 * to a boolean for each key. The version is brought into the form year-month-day_build first, or
 * replaced by a default if that fails. Errors are reported to telemetry and become an empty
 * record, so subscribers don't have to handle them.
 */
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT_ID, ParameterizedBffClient, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { catchError, map, type Observable, of } from 'rxjs';
import { APP_CONFIG } from '../contract';
import { PlatformService } from '../platform.service';

interface FeatureFlags {
  readonly featureMap?: Readonly<Record<string, { readonly enabled: boolean } | null>> | null;
}

const DEFAULT_VERSION = '1970-1-000_00000';

/** Loads the feature flags from the bank's gateway. */
@Injectable({ providedIn: 'root' })
export class FeatureConfigurationService {
  private readonly app = inject(APP_CONFIG);
  private readonly environmentId = inject(ENVIRONMENT_ID);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly platform = inject(PlatformService);
  private readonly telemetry = inject(TelemetryService);

  /** Emits one record, which is empty if the flags can't be loaded. Each subscription sends a new request. */
  getFeatureConfiguration(): Observable<Record<string, boolean>> {
    if (this.environmentId === 'mock') return of({});
    const device = this.platform.getPlatform();
    const version = this.getVersion(this.app.id, this.app.version);
    return this.gateway
      .get<FeatureFlags | null>(`cvx/shared/featureflags/evaluation/featurestate?device=${device}&version=${version}`)
      .pipe(
        map((answer) => this.mapConfigurations(answer?.featureMap)),
        catchError(() => {
          this.telemetry.trackMessage('#FeatureToggle - Unable to get backend featureConfiguration');
          return of({});
        }),
      );
  }

  getVersion(appId: string, appVersion: string): string {
    // Only the app `cvx-private` sends its own version; for other ids the call without an argument
    // gives the default.
    return appId === 'cvx-private' ? this.convertAppVersionFromDotFormat(appVersion) : this.validateOrDefaultVersion();
  }

  convertAppVersionFromDotFormat(version: string): string {
    // The separators may be any character, so "2026-12-3 4711" is split like "2026.12.3.4711".
    // Without a match, all four parts are undefined.
    const [, year, month, day, build] = /(\d{4}).(\d+).(\d+).(\d+)/.exec(version) ?? [];
    // An undefined year is passed on as it is, so that the default version is used.
    return this.validateOrDefaultVersion(year && `${year}-${month}-${day}_${build}`);
  }

  validateOrDefaultVersion(version = ''): string {
    return /\d{4}-\d+-\d+_\d+/.test(version) ? version : DEFAULT_VERSION;
  }

  /** If a flag has no value, the declared value of the feature stays. */
  mapConfigurations(featureMap: FeatureFlags['featureMap']): Record<string, boolean> {
    // A `null` flag gives no entry: `{ a: { enabled: true }, b: null }` becomes `{ a: true }`.
    return Object.fromEntries(
      Object.entries(featureMap ?? {}).flatMap(([key, flag]) => (flag ? [[key, flag.enabled]] : [])),
    );
  }
}
