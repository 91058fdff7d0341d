import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ENVIRONMENT_ID, type FeatureTogglingStrategy } from '@tx-q7700/corvelle-sdk';
import {
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  merge,
  type Observable,
  of,
  share,
  shareReplay,
  startWith,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { ENVIRONMENT, type ToggleDeclaration } from '../../core/contract';
import { AuthSelectors } from '../../session/contract';
import { TOGGLE_DECLARATIONS } from '../contract';
import { MicroFrontendManifestService } from '../micro-frontend-manifest.service';
import { DeviceRecord } from './device-record';
import { FeatureConfigurationService } from './feature-configuration.service';

type Toggles = Readonly<Record<string, boolean>>;

/** A feature toggle that testers can change. */
export interface TogglableFeature {
  readonly featureId: string;
  readonly title: string;
  readonly description: string;
}

/** How long the first pages wait for the gateway's flags, in milliseconds. */
const PATIENCE = 1000;

/**
 * Decides which features are on: by default as declared, but the gateway, the environment or a tester can override
 * this.
 */
@Injectable({ providedIn: 'root' })
export class ContainerFeatureTogglingService implements FeatureTogglingStrategy {
  private readonly environment = inject(ENVIRONMENT);
  private readonly stage = inject(ENVIRONMENT_ID) === 'production' ? 'production' : 'staging';
  private readonly configuration = inject(FeatureConfigurationService);
  private readonly own = inject(TOGGLE_DECLARATIONS);
  private readonly device = new DeviceRecord<boolean>('dk.tmq.feature-toggles');

  private readonly declarations = inject(MicroFrontendManifestService).known.pipe(
    map((manifests): Readonly<Record<string, ToggleDeclaration>> =>
      Object.assign({}, this.own, ...[...manifests.values()].map(({ featureToggles }) => featureToggles)),
    ),
    shareReplay(1),
  );

  /**
   * The gateway's flags, which depend on the customer. Undefined while they are loading. If the token expires during
   * sleep, the flags stay, so that the customer's page doesn't lose its features until the token is renewed.
   */
  private readonly flags = inject(Store)
    .select(AuthSelectors.getToken)
    .pipe(
      map((token) => !!token),
      distinctUntilChanged(),
      switchMap((hasSession) => (hasSession ? this.loadFlags() : of({}))),
    );

  private readonly toggles = combineLatest([this.declarations, this.flags, this.device.changes]).pipe(
    map(
      ([declarations, flags, device]): Toggles | undefined =>
        flags && { ...this.defaultsOf(declarations), ...flags, ...this.environment.featureOverrides, ...device },
    ),
    shareReplay(1),
  );

  getFeatureToggles(): Observable<Record<string, boolean>> {
    return this.toggles.pipe(filter((toggles) => toggles !== undefined));
  }

  isFeatureEnabled(key: string): Observable<boolean> {
    return this.getFeatureToggles().pipe(map((toggles) => !!toggles[key]));
  }

  getTogglableFeatures(): Observable<TogglableFeature[]> {
    return this.declarations.pipe(
      map((declarations) =>
        Object.entries(declarations)
          .filter(([, { overridableByUser }]) => overridableByUser)
          .map(([featureId, { title = featureId, description = '' }]) => ({ featureId, title, description })),
      ),
    );
  }

  toggleFeature(featureId: string, enabled: boolean): void {
    this.device.set(featureId, enabled);
  }

  clearDeviceToggles(): void {
    this.device.clear();
  }

  hasDeviceToggles(): Observable<boolean> {
    return this.device.changes.pipe(map((toggles) => Object.keys(toggles).length > 0));
  }

  private defaultsOf(declarations: Readonly<Record<string, ToggleDeclaration>>): Toggles {
    const { bankId } = this.environment.bank;
    return Object.fromEntries(
      Object.entries(declarations).map(([key, { enabled, onlyForBanks }]) => [
        key,
        enabled[this.stage] && (onlyForBanks?.includes(bankId) ?? true),
      ]),
    );
  }

  /** Waits for the flags, so that no page appears and disappears again, but only for a short time. */
  private loadFlags(): Observable<Toggles | undefined> {
    const answer = this.configuration.getFeatureConfiguration().pipe(share());
    const tooLate = timer(PATIENCE).pipe(
      map(() => ({})),
      takeUntil(answer),
    );
    return merge(tooLate, answer).pipe(startWith(undefined));
  }
}
