import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonRefresher, IonRefresherContent, type RefresherCustomEvent } from '@ionic/angular';

/** In its own file, because few pages use it: it is loaded only there. */
@Component({
  selector: 'kit-pull-to-refresh',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonRefresher, IonRefresherContent],
  host: { slot: 'fixed', style: 'display: contents' },
  template: ` <ion-refresher slot="fixed" (ionRefresh)="pulled()($event)"><ion-refresher-content /></ion-refresher> `,
})
export class PullToRefresh {
  readonly pulled = input.required<(event: RefresherCustomEvent) => void>();
}
