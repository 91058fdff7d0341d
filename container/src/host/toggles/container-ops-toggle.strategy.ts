import type { HttpErrorResponse } from '@angular/common/http';
import { DOCUMENT, inject, Injectable, LOCALE_ID } from '@angular/core';
import { Platform } from '@ionic/angular';
import type { OpsToggleStatus, OpsTogglingStrategy } from '@tx-q7700/corvelle-sdk';
import type { OpsToggleDeclaration } from '@tx-q7700/corvelle-sdk/micro-frontend';
import {
  catchError,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  fromEvent,
  map,
  type Observable,
  of,
  shareReplay,
  startWith,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { ENVIRONMENT, NativeHttpClient } from '../../core/contract';
import { CONTAINER_SDK_CONFIG, type TextsByLanguage } from '../contract';
import { MicroFrontendManifestService } from '../micro-frontend-manifest.service';
import { DeviceRecord } from './device-record';

/** An active notice from the bank's server. Missing texts are taken from the declaration. */
interface ActiveNotice {
  readonly blocking: boolean;
  readonly title?: TextsByLanguage;
  readonly message?: TextsByLanguage;
}

/** A tester's choice for a notice on this device. */
export type OpsToggleOverride = 'normal' | 'notice' | 'blocking';

/** One choice on the testers' page. Without `value`, the bank's own state counts. */
export interface OpsToggleOverrideChoice {
  readonly title: string;
  readonly value: OpsToggleOverride | undefined;
}

/** How long the app's first page waits for the notices, in milliseconds. */
const PATIENCE = 3000;

/** Says which features have problems. */
@Injectable({ providedIn: 'root' })
export class ContainerOpsToggleStrategy implements OpsTogglingStrategy {
  readonly overrideChoices: readonly OpsToggleOverrideChoice[] = [
    { title: 'No override', value: undefined },
    { title: 'Runs normally', value: 'normal' },
    { title: 'Notice', value: 'notice' },
    { title: 'Closed', value: 'blocking' },
  ];

  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly http = inject(NativeHttpClient);
  /** On a phone the app's own files only change with a new release, so the bank's server has the notices. */
  private readonly address = `${inject(Platform).is('hybrid') ? this.environment.configUrl : 'assets/'}ops-toggles.json`;
  private readonly language = inject<string>(LOCALE_ID) === 'en' ? 'en' : 'da';
  private readonly overrides = new DeviceRecord<OpsToggleOverride>('dk.tmq.ops-toggles');
  private areKnown = false;

  /** The active notices, read at the start and whenever the customer comes back to the app. */
  private readonly active = fromEvent(this.document, 'visibilitychange').pipe(
    filter(() => !this.document.hidden),
    startWith(undefined),
    switchMap(() => this.readActive()),
  );

  private readonly declarations = inject(MicroFrontendManifestService).known.pipe(
    map((manifests): Readonly<Record<string, OpsToggleDeclaration>> =>
      Object.assign({}, ...[...manifests.values()].map(({ opsToggles }) => opsToggles)),
    ),
  );

  private readonly toggles = combineLatest([
    this.active,
    this.overrides.changes,
    this.declarations,
    inject(CONTAINER_SDK_CONFIG),
  ]).pipe(
    map(([active, overrides, declarations, { opsToggling }]) => {
      const declared = { ...opsToggling?.toggles, ...declarations };
      const toStatus = (key: string): OpsToggleStatus => {
        const { blocking, title = opsToggling?.defaultTitle, message = declared[key]?.message } = active[key] ?? {};
        return {
          blocking: overrides[key] ? overrides[key] === 'blocking' : !!blocking,
          title: this.translate(title),
          message: this.translate(message),
        };
      };
      const keys = Object.keys({ ...active, ...overrides }).filter((key) => overrides[key] !== 'normal');
      return Object.fromEntries(keys.map((key) => [key, toStatus(key)]));
    }),
    distinctUntilChanged(hasSameContent),
    shareReplay(1),
  );

  getOpsToggles(): Observable<Record<string, OpsToggleStatus>> {
    return this.toggles;
  }

  getOpsToggle(key: string): Observable<OpsToggleStatus | undefined> {
    return this.toggles.pipe(
      map((toggles): OpsToggleStatus | undefined => toggles[key]),
      distinctUntilChanged(hasSameContent),
    );
  }

  getFeatureStatusOverride(key: string): Observable<OpsToggleOverride | undefined> {
    return this.overrides.changes.pipe(map((overrides): OpsToggleOverride | undefined => overrides[key]));
  }

  setOverride(key: string, value: OpsToggleOverride | undefined): void {
    this.overrides.set(key, value);
  }

  /** The notices that feature applications declare. */
  getManifestToggleConfiguration(): Observable<Readonly<Record<string, OpsToggleDeclaration>>> {
    return this.declarations;
  }

  /** If the request fails, the notices from the last one stay. */
  private readActive(): Observable<Readonly<Record<string, Partial<ActiveNotice>>>> {
    if (this.environment.stubbedData) return of({});
    return this.http.get<Record<string, ActiveNotice> | null>(this.address).pipe(
      timeout(PATIENCE),
      map((notices) => notices ?? {}),
      catchError((error: HttpErrorResponse) => (this.areKnown && !isMissingFile(error) ? EMPTY : of({}))),
      tap(() => (this.areKnown = true)),
    );
  }

  private translate(texts?: TextsByLanguage): string {
    return texts?.[this.language] ?? texts?.da ?? '';
  }
}

/** Some web servers answer with the app's start page (200) if there is no such file. */
const isMissingFile = ({ status }: HttpErrorResponse): boolean => status === 404 || status === 200;

function hasSameContent<T>(one: T, other: T): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
