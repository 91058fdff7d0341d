import { inject, Injectable, Injector, LOCALE_ID } from '@angular/core';
import { type Outcome, Overlays } from '@tx-q7700/kit';
import { takeLeftOrders } from './under-way';

const TEXTS = {
  da: {
    done: 'Bekræftet af banken.',
    refused: 'Ikke gennemført. Du kan prøve igen.',
    unknown: 'Vi ved ikke, om det er gået igennem. Se efter, før du prøver igen.',
  },
  en: {
    done: 'Confirmed by the bank.',
    refused: 'Not completed. You can try again.',
    unknown: 'We don’t know whether it went through. Check before you try again.',
  },
};

/** Shows the outcome of an order when the customer has left the page where he placed it. */
@Injectable({ providedIn: 'root' })
export class OutcomeTeller {
  private readonly injector = inject(Injector);
  private readonly texts = inject(LOCALE_ID).startsWith('en') ? TEXTS.en : TEXTS.da;

  tell(name: string, outcome: Outcome): void {
    const overlays = this.injector.get(Overlays);
    const message = this.texts[outcome];
    if (outcome === 'done') overlays.showToast({ message: `${name}: ${message}`, messageType: 'success' });
    else void overlays.showAlert({ title: name, message, okBtn: 'OK' });
  }

  /**
   * Shows the outcome of orders that were still running when the session ended or the page was closed. Orders with the
   * same name share one alert if their outcome is unknown. Each refused order has its own: the customer may repeat it.
   */
  tellLeftOrders(): void {
    const unknown = new Set<string>();
    for (const { name, outcome = 'unknown' } of takeLeftOrders()) {
      if (outcome === 'unknown') unknown.add(name);
      else if (outcome !== 'cancelled') this.tell(name, outcome);
    }
    for (const name of unknown) this.tell(name, 'unknown');
  }
}
