/*
 * Starts a small Angular app that opens one dynamic form in a full-height modal. The address
 * chooses the form and its language, `Root` opens the modal, and `TestForm` builds the form and
 * handles its sending. What the customer sends is added to `window.told`, where a test can read it
 * after the modal has closed.
 */
import 'zone.js';
import '@ionic/angular/css/core.css';
import '@ionic/angular/css/normalize.css';
import '@ionic/angular/css/structure.css';
import '@ionic/angular/css/typography.css';
import '@tx-q7700/kit/theme.css';
import { registerLocaleData } from '@angular/common';
import danish from '@angular/common/locales/da';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  importProvidersFrom,
  inject,
  LOCALE_ID,
  provideZoneChangeDetection,
} from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { IonApp } from '@ionic/angular';
import { DynamicFormInstance, DynamicFormModule, DynamicFormRegistryService } from '@tx-q7700/forms';
import { ModalRef, Overlays, provideKit } from '@tx-q7700/kit';
import { form } from './forms';

const query = new URLSearchParams(location.search);
const language = query.get('lang') === 'en' ? 'en' : 'da';
const told: unknown[] = [];
// `window` gets the same array, so later additions are visible to the tests.
Object.assign(window, { told });

@Component({
  selector: 'test-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DynamicFormModule],
  template: `<cvx-dynamic-form [instance]="form" />`,
})
class TestForm {
  private readonly overlays = inject(Overlays);
  private readonly modal = inject(ModalRef);
  protected readonly form = new DynamicFormInstance({
    model: form(query.get('form') ?? 'questions', language),
    registry: inject(DynamicFormRegistryService),
    loadingOverlayService: this.overlays,
    sideEffects: {
      submit: async (data) => {
        // Recorded before the delay, so a second send within the half second would show as a
        // second entry.
        told.push(data);
        await new Promise((resolve) => setTimeout(resolve, 500));
        await this.modal.close();
        return { action: 'finish' };
      },
    },
  });
}

@Component({
  selector: 'test-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonApp],
  template: `<ion-app></ion-app>`,
})
class Root {
  constructor() {
    const overlays = inject(Overlays);
    // Waits until `ion-app` has been rendered before the modal is opened.
    afterNextRender(() => overlays.showModal({ component: TestForm, size: 'full-height' }));
  }
}

// Angular has only English locale data built in, so Danish must be registered before `LOCALE_ID`
// asks for it.
registerLocaleData(danish);
document.documentElement.lang = language;
// The empty `**` route accepts any address, so the router finds a match for the test page's own.
void bootstrapApplication(Root, {
  providers: [
    provideZoneChangeDetection(),
    provideKit(),
    provideRouter([{ path: '**', children: [] }]),
    importProvidersFrom(DynamicFormModule),
    { provide: LOCALE_ID, useValue: language },
  ],
});
