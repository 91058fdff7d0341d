import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { ENVIRONMENT } from '../start/contract';

/** The bank's name above, one message in the middle, a low sun below: for when the app can't be used. */
@Component({
  selector: 'tmq-blocking-page',
  imports: [IonContent],
  templateUrl: './blocking-page.component.html',
  styleUrl: './blocking-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockingPageComponent {
  protected readonly bankName = inject(ENVIRONMENT).bank.name;
}
