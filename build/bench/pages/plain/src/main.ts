/*
 * Starts a small Angular application with Ionic, the store, translation, HTTP and the router, and
 * shows one page of text. `RootComponent` holds the outlet and registers the Danish texts, and the
 * router loads `PageComponent` through a dynamic import for any address. The first screen
 * therefore includes loading a route on demand.
 */
import '@ionic/angular/css/core.css';
import '@ionic/angular/css/normalize.css';
import '@ionic/angular/css/structure.css';
import '@ionic/angular/css/typography.css';
import 'zone.js';
import { provideHttpClient } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy } from '@angular/router';
import { IonApp, IonicRouteStrategy, IonRouterOutlet, provideIonicAngular } from '@ionic/angular';
import { provideStore } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';

/** Shows what the libraries cost alone, without any code of the app. */
@Component({
  selector: 'plain-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonApp, IonRouterOutlet],
  template: `<ion-app><ion-router-outlet /></ion-app>`,
})
class RootComponent {
  /**
   * Registers the texts in code, so no translation file has to be requested. The keys `title` and
   * `text` must match those in the template of `PageComponent`.
   */
  constructor() {
    const texts = inject(TranslateService);
    texts.setTranslation('da', { title: 'Banken er lukket', text: 'Kom tilbage i morgen' });
    texts.use('da');
  }
}

// The store gets a single reducer that returns its state unchanged, so it runs without any logic
// of its own.
void bootstrapApplication(RootComponent, {
  providers: [
    provideZoneChangeDetection(),
    provideIonicAngular({ mode: 'md' }),
    provideHttpClient(),
    provideStore({ router: (state: object = {}) => state }),
    provideTranslateService(),
    provideRouter([{ path: '**', loadComponent: () => import('./page.component').then((m) => m.PageComponent) }]),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  ],
});
