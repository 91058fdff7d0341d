import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonRefresher, IonRefresherContent, type RefresherCustomEvent } from '@ionic/angular';

/** A file of its own: few pages can be pulled, and only they load it. */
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
