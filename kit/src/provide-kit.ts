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
import { goToRevealed, keepLostFocus, returnFocusToPages } from './page-focus';
import { LoadingBar } from './page/loading-bar';
import { focusPopovers } from './popover-focus';

/** Belongs to the root providers of every application; nothing else may set Ionic up, since its options hold for the page. */
export function provideKit(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideIonic({ mode: 'md', hardwareBackButton: true }),
    provideEnvironmentInitializer(() => {
      const document = inject(DOCUMENT);
      const injector = inject(Injector);
      // Outside the zone, so that a key press does not make every application check for changes.
      inject(NgZone).runOutsideAngular(() => {
        handleBackKey(document);
        handleBrowserBack(document);
        guardDoublePresses(document);
        focusPopovers(document);
        returnFocusToPages(document);
        goToRevealed(document);
      });
      keepLostFocus(document, injector);
      // There may be no router before the first page comes.
      fromEvent(document, 'ionViewDidEnter', { capture: true })
        .pipe(take(1), takeUntilDestroyed())
        .subscribe(() => injector.get(LoadingBar).followNavigations());
    }),
  ]);
}

/** Does what `provideIonicAngular` does, without the code of modals and popovers: the kit has its own. */
function provideIonic(config: IonicConfig): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      inject(DOCUMENT).documentElement.classList.add('ion-ce'); // else elements stay hidden
      initialize(config);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
}
