import { DOCUMENT, inject, Injectable, NgZone } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { reportStorageFailures } from '@tx-q7700/corvelle-sdk';
import { loadToasts, Overlays } from '@tx-q7700/kit';
import { filter, firstValueFrom, take, timeout } from 'rxjs';
import { OAuthActions } from '../../session/contract';
import { showReloadPage } from '../../boot/show-reload-page';
import { LanguageService } from '../settings';
import { GetLanguage } from '../settings/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { DEFAULT_TIMEOUT, isOffline } from './contract';
import { START_PLUGINS } from './native-plugins';

const ONE_HOUR_MS = 3_600_000;

/** Runs once, before the first navigation. */
@Injectable({ providedIn: 'root' })
export class AppInitializerService {
  private readonly document = inject(DOCUMENT);
  private readonly languages = inject(LanguageService);
  private readonly network = inject(START_PLUGINS).Network;
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly translate = inject(TranslateService);
  private readonly zone = inject(NgZone);

  /**
   * The app waits only for its texts. Code may translate once and keep the result, because a change of language reloads
   * the page.
   */
  async init(): Promise<void> {
    this.followWebLogin();
    this.followConnection();
    reportStorageFailures(({ error, ...entry }) => this.telemetry.trackError(error, entry));
    const language = this.languages.getSelectedLanguage() ?? this.languages.getDefaultLanguage();
    this.translate.addLangs([...this.languages.getAvailableLanguages()]);
    this.translate.setFallbackLang(this.languages.getDefaultLanguage());
    this.document.documentElement.lang = language;
    this.store.dispatch(GetLanguage());
    await firstValueFrom(this.translate.use(language).pipe(timeout(this.timeoutMs))).catch((error: unknown) => {
      this.telemetry.trackError(error);
      showReloadPage();
      return new Promise<never>(() => undefined);
    });
  }

  /** After the login, the issuer sends the browser back with its answer in the address. */
  private followWebLogin(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        filter(({ url }) => url.startsWith('/nemid#') && /access_token=|code=|error=/.test(url)),
      )
      .subscribe(({ url }) =>
        this.store.dispatch(OAuthActions.authorizationResponse({ responseUri: url, cookies: [] })),
      );
  }

  private followConnection(): void {
    // Loads the code of the message early, because without a connection it couldn't be loaded.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
      )
      .subscribe(() => setTimeout(() => void loadToasts().catch(() => undefined), 1000));
    void this.network.addListener('networkStatusChange', (status) =>
      this.zone.run(() => {
        if (!isOffline(status)) void this.offlineToast()?.dismiss();
        else
          this.overlays.showToast({
            message: this.translate.instant('disconnected.toast.title') as string,
            messageType: 'warning',
            durationInMs: ONE_HOUR_MS,
          });
      }),
    );
  }

  /** Finds the message by its duration, because another one may be above it. */
  private offlineToast(): HTMLIonToastElement | undefined {
    const toasts = [...this.document.querySelectorAll<HTMLIonToastElement>('ion-toast')];
    return toasts.reverse().find(({ duration }) => duration === ONE_HOUR_MS);
  }
}
