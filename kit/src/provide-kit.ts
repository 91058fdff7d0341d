import {
  DOCUMENT,
  type EnvironmentProviders,
  inject,
  Injector,
  makeEnvironmentProviders,
  NgZone,
  provideAppInitializer,
  provideEnvironmentInitializer,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { initialize, type IonicConfig } from '@ionic/core/components';
import { fromEvent, take } from 'rxjs';
import { handleBackKey } from './back-key';
import { guardDoublePresses } from './display/double-press';
import { handleBrowserBack } from './overlays/browser-back';
import { focusNewRows, keepLostFocus, returnFocusToPages } from './page-focus';
import { LoadingBar } from './page/loading-bar';
import { focusPopovers } from './popover-focus';

/**
 * Add it to the root providers of every application. Nothing else may configure Ionic, because its options apply to the
 * whole page.
 */
export function provideKit(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideIonic({ mode: 'md', hardwareBackButton: true }),
    provideEnvironmentInitializer(() => {
      const document = inject(DOCUMENT);
      const injector = inject(Injector);
      // Outside the zone, so that key presses don't trigger change detection in every application.
      inject(NgZone).runOutsideAngular(() => {
        handleBackKey(document);
        handleBrowserBack(document);
        guardDoublePresses(document);
        focusPopovers(document);
        returnFocusToPages(document);
        focusNewRows(document);
      });
      keepLostFocus(document, injector);
      // Waits for the first page, because the router may not exist earlier.
      fromEvent(document, 'ionViewDidEnter', { capture: true })
        .pipe(take(1), takeUntilDestroyed())
        .subscribe(() => injector.get(LoadingBar).followNavigations());
    }),
  ]);
}

/** Like `provideIonicAngular`, but without Ionic's code for modals and popovers, which the kit doesn't use. */
function provideIonic(config: IonicConfig): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      inject(DOCUMENT).documentElement.classList.add('ion-ce'); // Ionic hides its elements without this class
      initialize(config);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
}
