/*
 * Shows a header, a translated paragraph and a button, built from a few Ionic components. The
 * texts come from the translations that the root component registers before the router creates
 * this page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonButton, IonContent, IonHeader, IonTitle, IonToolbar } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'plain-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, IonContent, IonHeader, IonTitle, IonToolbar, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar
        ><ion-title>{{ 'title' | translate }}</ion-title></ion-toolbar
      >
    </ion-header>
    <ion-content>
      <p>{{ 'text' | translate }}</p>
      <ion-button>OK</ion-button>
    </ion-content>
  `,
})
export class PageComponent {}
