/// <reference types="vite/client" />
import 'zone.js';
import '@ionic/angular/css/core.css';
import '@ionic/angular/css/normalize.css';
import '@ionic/angular/css/structure.css';
import '@ionic/angular/css/typography.css';
import '@tx-q7700/kit/theme.css';
import './states.css';
import { registerLocaleData } from '@angular/common';
import danish from '@angular/common/locales/da';
import { LOCALE_ID, provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideKit } from '@tx-q7700/kit';
import { GalleryComponent } from './gallery.component';
import { settings } from './settings';

// Must run before anything formats with the Danish locale: Angular itself has only the data for
// `en-US`.
registerLocaleData(danish);
const { documentElement } = document;
documentElement.lang = settings.lang;
documentElement.dataset['bank'] = settings.bank;
// A percentage of the browser's own text size: with a default of 16px, `130` gives 20.8px, and all
// sizes in `rem` grow with it.
documentElement.style.fontSize = `${settings.text}%`;

// Starts last, so that components find the language, bank and text size on the root element when
// they first read styles.
void bootstrapApplication(GalleryComponent, {
  providers: [
    provideZoneChangeDetection(),
    provideKit(),
    provideRouter([{ path: '**', children: [] }]),
    { provide: LOCALE_ID, useValue: settings.lang },
  ],
});
