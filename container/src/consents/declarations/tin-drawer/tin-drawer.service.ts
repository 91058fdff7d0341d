/*
 * Opens the taxpayer number component as a drawer and passes the value it was closed with to the
 * caller's callback.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import type { TaxCountry, TinAnswer } from '../contract';
import { TinDrawerComponent } from './tin-drawer.component';

@Injectable({ providedIn: 'root' })
export class TinDrawerService {
  private readonly overlays = inject(Overlays);

  /** `onClose` is called without an answer if the customer closes the drawer. */
  showTinDrawerModal(
    componentProps: { taxCountry: TaxCountry; editMode: boolean },
    onClose: (answer?: TinAnswer) => void,
  ): void {
    const drawer = this.overlays.showModal<TinAnswer>({
      component: TinDrawerComponent,
      componentProps,
      flavor: 'drawer',
    });
    // The callback runs after this method has returned, even if the drawer closes at once, because
    // promise handlers are asynchronous.
    void drawer.closed.then(onClose);
  }
}
