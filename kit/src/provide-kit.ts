import {
  DOCUMENT,
  type EnvironmentProviders,
  inject,
  Injector,
  makeEnvironmentProviders,
  NgZone,
  provideEnvironmentInitializer,
} from '@angular/core';
import { provideIonicAngular } from '@ionic/angular';
import { handleBackKey } from './back-key';
import { handleBrowserBack } from './overlays/browser-back';
import { keepLostFocus, returnFocusToPages } from './page-focus';
import { focusPopovers } from './popover-focus';

/** Belongs to the root providers of every application; nothing else may set Ionic up, since its options hold for the page. */
export function provideKit(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideIonicAngular({ mode: 'md', hardwareBackButton: true }),
    provideEnvironmentInitializer(() => {
      const document = inject(DOCUMENT);
      const injector = inject(Injector);
      // No key press of the page is this application's business.
      inject(NgZone).runOutsideAngular(() => {
        handleBackKey(document);
        handleBrowserBack(document);
        focusPopovers(document);
        returnFocusToPages(document);
      });
      keepLostFocus(document, injector);
    }),
  ]);
}
