/*
 * Puts the app together from the features of one bank. `forRoot` selects them and joins their
 * portals, cards, toggles, navigation ids, menu rows and providers, next to the store, translation
 * and HTTP setup. Most of the joined tables become tokens for the rest of the app to inject. When
 * Angular creates the module, its constructor registers the features' icons and the API for the
 * replay ids.
 */
import { HTTP_INTERCEPTORS, HttpClient } from '@angular/common/http';
import { registerLocaleData } from '@angular/common';
import localeDa from '@angular/common/locales/da';
import localeDe from '@angular/common/locales/de';
import localeDeExtra from '@angular/common/locales/extra/de';
import {
  importProvidersFrom,
  inject,
  Injectable,
  Injector,
  LOCALE_ID,
  type ModuleWithProviders,
  NgModule,
  provideAppInitializer,
} from '@angular/core';
import { BrowserModule, HAMMER_GESTURE_CONFIG, HAMMER_LOADER, HammerModule } from '@angular/platform-browser';
import { RouteReuseStrategy } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore, routerReducer } from '@ngrx/router-store';
import { META_REDUCERS, provideState, provideStore } from '@ngrx/store';
import {
  provideTranslateLoader,
  provideTranslateParser,
  provideTranslateService,
  TranslateLoader,
  type TranslationObject,
} from '@ngx-translate/core';
import type { Environment } from '@tx-q7700/config';
import { buildInfo, featureApplications, releaseFolder } from '@tx-q7700/config/build';
import {
  ApiRegistrationService,
  LINK_DECORATOR_TOKEN,
  NoopLinkDecorator,
  REPLAY_ID_API_ID,
  TextParser,
} from '@tx-q7700/corvelle-sdk';
import { IconRegistryService } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import {
  actionTelemetryMetaReducer,
  AppInitializerService,
  AppStateEffects,
  appStateReducer,
  BffHttpModule,
  CustomRouterStateSerializer,
  ErrorHandlingModule,
  LanguageService,
  PortalModule,
  RouterEffects,
} from '../core';
import {
  APP_VERSION,
  appStateKey,
  ENVIRONMENT,
  MENU_TABLE,
  MICRO_FRONTENDS,
  PRESENTATION_CURRENCY,
  routerKey,
  scalingRetry,
} from '../core/contract';
import { NAVIGATION_IDS, TOGGLE_DECLARATIONS } from '../host/contract';
import { OVERVIEW_CARDS } from '../start-page/contract';
import { ReplayIdService } from '../boot/replay-id.service';
import { startupServices } from '../boot/startup-services';
import { AppGestureConfig } from './app-gesture-config';
import { prefetchInterceptor } from './prefetch.interceptor';
import { FEATURES, featuresOf, menuTable } from './features';
import { RootRoutingModule } from './root-routing.module';
import { storeDevtools } from './store-devtools';

// Angular itself has only the formats for `en-US`. Pipes such as `date` throw for another
// `LOCALE_ID` whose data isn't registered, so this happens as soon as the module is loaded.
registerLocaleData(localeDe, 'de', localeDeExtra);
registerLocaleData(localeDa, 'da');

/** The modules of the app, for normal and for mock mode. */
@NgModule({ imports: [BrowserModule, HammerModule, RootRoutingModule] })
export class CoreAppModule {
  constructor() {
    // A feature without icons adds nothing to the list.
    inject(IconRegistryService).addIcons(inject(FEATURES).flatMap(({ icons }) => icons ?? []));
    const replayId = inject(ReplayIdService);
    inject(ApiRegistrationService).registerApi(REPLAY_ID_API_ID, {
      // Returns a new array at each call, so a caller that sorts or empties it doesn't change the
      // history that the service holds.
      getReplayHistory: () => [...replayId.getReplayIdHistory()],
    });
  }

  /**
   * The order of the providers matters. Those of the features come last, so for a token without
   * `multi` a feature's provider replaces the one given here, and a later feature's replaces an
   * earlier one's. The tables joined with `Object.assign` work the same way: for a repeated key
   * the last feature wins without an error, and a feature without the table is skipped.
   * `ReplayIdService` isn't created here; its factory hands over the instance that
   * `startupServices` holds when the service is first injected.
   */
  static forRoot(environment: Environment): ModuleWithProviders<CoreAppModule> {
    // Everything below uses this one list, so the menu, the cards and the portals belong to the
    // same set of features.
    const features = featuresOf(environment.bank);
    return {
      ngModule: CoreAppModule,
      providers: [
        importProvidersFrom(
          BffHttpModule.forRoot(environment),
          ErrorHandlingModule.forRoot(),
          PortalModule.forRoot(Object.assign({}, ...features.map(({ portals }) => portals))),
        ),
        { provide: HTTP_INTERCEPTORS, multi: true, useValue: prefetchInterceptor },
        { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
        { provide: HAMMER_GESTURE_CONFIG, useClass: AppGestureConfig },
        { provide: HAMMER_LOADER, useValue: () => import('hammerjs') },

        provideStore({ [routerKey]: routerReducer }, { runtimeChecks: { strictStateImmutability: false } }),
        { provide: META_REDUCERS, multi: true, useFactory: () => actionTelemetryMetaReducer(inject(Injector)) },
        provideRouterStore({ serializer: CustomRouterStateSerializer, stateKey: routerKey }),
        provideState(appStateKey, appStateReducer),
        provideEffects(RouterEffects, AppStateEffects),
        storeDevtools(),

        provideTranslateService({
          loader: provideTranslateLoader(AppTranslateLoader),
          parser: provideTranslateParser(TextParser),
        }),
        {
          provide: LOCALE_ID,
          // Runs once per injector, at the first use of `LOCALE_ID`. A language selected later
          // therefore doesn't change the token's value in the running app. The default applies
          // only if the selected language is null or undefined.
          useFactory: (languages: LanguageService) => languages.getSelectedLanguage() ?? languages.getDefaultLanguage(),
          deps: [LanguageService],
        },
        provideAppInitializer(() => inject(AppInitializerService).init()),

        { provide: ENVIRONMENT, useValue: environment },
        { provide: APP_VERSION, useValue: buildInfo },
        { provide: MICRO_FRONTENDS, useValue: featureApplications },
        { provide: MENU_TABLE, useValue: menuTable(features) },
        { provide: OVERVIEW_CARDS, useValue: features.flatMap(({ cards }) => cards ?? []) },
        { provide: TOGGLE_DECLARATIONS, useValue: Object.assign({}, ...features.map(({ toggles }) => toggles)) },
        { provide: NAVIGATION_IDS, useValue: Object.assign({}, ...features.map(({ navigationIds }) => navigationIds)) },
        { provide: PRESENTATION_CURRENCY, useValue: 'DKK' },
        { provide: LINK_DECORATOR_TOKEN, useClass: NoopLinkDecorator },
        { provide: ReplayIdService, useFactory: () => startupServices.replayIdService },

        features.flatMap(({ providers }) => providers ?? []),
      ],
    };
  }
}

/** Loads the container's texts. The build joins those of all folders in one file. */
@Injectable()
class AppTranslateLoader extends TranslateLoader {
  private readonly http = inject(HttpClient);

  /**
   * For `da` the address ends in `assets/i18n/da.json`. `releaseFolder` stands directly before
   * `assets`, so it must bring its own slash at the end. The address is relative, so the browser
   * resolves it against the page's base address. A failed request goes through `scalingRetry`
   * before the error reaches the translate service.
   */
  getTranslation(language: string): Observable<TranslationObject> {
    const address = `./${releaseFolder}assets/i18n/${language}.json`;
    return this.http.get<TranslationObject>(address).pipe(scalingRetry());
  }
}
