import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { KitSpinner } from '@tx-q7700/kit';

/** Shown while the session is created from the issuer's answer. */
@Component({
  selector: 'tmq-web-login-page',
  imports: [IonContent, KitSpinner],
  template: `
    <ion-content>
      <div class="page"><kit-spinner size="lg" /></div>
    </ion-content>
  `,
  styles: '.page { display: grid; height: 100%; place-content: center; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebLoginPageComponent {}
