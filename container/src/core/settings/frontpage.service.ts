/*
 * Translates between the front page ids in the user's settings and the definitions that the app
 * can open. Reading ends in `orDefault`, so a missing or unknown id gives the default page.
 * Writing passes only the id to `UserSettingsService`, and an unsuccessful result goes to
 * telemetry.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable, of, tap, timeout } from 'rxjs';
import { FeatureKeys } from '../errors/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import type { FrontpageDefinition, UserSettingsDocument } from './contract';
import { LONGEST_COVER_MS, UserSettingsService } from './user-settings.service';

/**
 * The first entry is the default, so the order matters. The ids are stored in the settings: after
 * renaming one, customers who chose it get the default.
 */
const frontpages: readonly FrontpageDefinition[] = [
  {
    id: 'for-you',
    icon: 'logo',
    selectedIcon: 'logo',
    customName: false,
    path: '/tmq/for-you',
    tabId: 'for-you',
    feature: FeatureKeys.TMQ,
  },
  {
    id: 'investment',
    icon: 'investment',
    selectedIcon: 'investment-filled',
    customName: true,
    path: '/tmq/investment',
    tabId: 'investment',
    feature: FeatureKeys.Investment,
  },
];

/** Manages the page that opens after the login. */
@Injectable({ providedIn: 'root' })
export class FrontpageService {
  private readonly settings = inject(UserSettingsService);
  private readonly telemetry = inject(ContainerTelemetryStrategy);

  static getAvailableFrontpages(): readonly FrontpageDefinition[] {
    return frontpages;
  }

  static getDefaultFrontpage(): FrontpageDefinition {
    return frontpages[0];
  }

  static getFrontpageById(id: string | undefined | null): FrontpageDefinition | null {
    return frontpages.find((frontpage) => frontpage.id === id) ?? null;
  }

  /**
   * Fails with a `TimeoutError` if the settings take too long, since the default only replaces a
   * missing or unknown id. The limit also applies to each gap between values until the source
   * completes.
   */
  getSelectedFrontpage(): Observable<FrontpageDefinition> {
    return this.settings.getSettings().pipe(
      timeout(LONGEST_COVER_MS),
      map((document) => orDefault(document?.general?.frontpage)),
    );
  }

  getSelectedFrontpageById(id: string | undefined | null): Observable<FrontpageDefinition> {
    return of(orDefault(id));
  }

  updateSelectedFrontpage(frontpage: FrontpageDefinition): Observable<FrontpageDefinition> {
    return this.persist(frontpage.id).pipe(
      tap((stored) => {
        // A result of false is only reported: the caller still receives the requested page.
        if (!stored) this.telemetry.trackMessage('FrontpageService :: Updating selected frontpage on backend failed.');
      }),
      map(() => frontpage),
    );
  }

  persist(id: string): Observable<boolean> {
    return this.settings.changeGeneral(this.buildNewSettings(id).general);
  }

  buildNewSettings(id: string) {
    return { general: { frontpage: id } } satisfies UserSettingsDocument;
  }
}

/**
 * For example, 'investment' gives its own entry, while null or an unknown id gives 'for-you'.
 */
const orDefault = (id: string | undefined | null) =>
  FrontpageService.getFrontpageById(id) ?? FrontpageService.getDefaultFrontpage();
