import { inject, Injectable, Injector, LOCALE_ID } from '@angular/core';
import { type Outcome, Overlays } from '@tx-q7700/kit';
import { takeLeftOrders } from './under-way';

const WORDS = {
  da: {
    done: (name: string) => `${name} er gennemført.`,
    refused: 'Ikke gennemført',
    refusedText: (name: string) => `${name} er ikke gennemført. Du kan prøve igen.`,
    unknown: 'Vi ved det ikke endnu',
    unknownText: (name: string) => `${name} er måske gennemført. Se efter, før du prøver igen.`,
  },
  en: {
    done: (name: string) => `${name} has gone through.`,
    refused: 'Not gone through',
    refusedText: (name: string) => `${name} has not gone through. You can try again.`,
    unknown: "We don't know yet",
    unknownText: (name: string) => `${name} may have gone through. Have a look before you try again.`,
  },
};

/** Tells what has become of orders to a customer who no longer sees where he has made them. */
@Injectable({ providedIn: 'root' })
export class OutcomeTeller {
  private readonly injector = inject(Injector);
  private readonly words = inject(LOCALE_ID).startsWith('en') ? WORDS.en : WORDS.da;

  tell(name: string, outcome: Outcome): void {
    const overlays = this.injector.get(Overlays);
    if (outcome === 'done') return overlays.showToast({ message: this.words.done(name), messageType: 'success' });
    const message = this.words[`${outcome}Text`](name);
    void overlays.showAlert({ title: this.words[outcome], message, okBtn: 'OK' });
  }

  /** Tells of orders whose end the page before this one has not told. */
  tellLeftOrders(): void {
    for (const { name, outcome = 'unknown' } of takeLeftOrders()) if (outcome !== 'cancelled') this.tell(name, outcome);
  }
}
