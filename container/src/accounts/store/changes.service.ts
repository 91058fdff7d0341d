import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Order, type OrderEnd, Orders, type OrderSteps } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';

interface Change extends Partial<Order> {
  readonly about: string;
  readonly change?: unknown;
  /** The text that names the change. Not needed for a change of transactions. */
  readonly nameKey?: string;
  /** The text for a change whose outcome is unknown. */
  readonly unknownKey?: string;
  /** Replaces the general message if the bank refuses the change. */
  readonly refusedText?: string;
}

/** Sends the customer's changes to the bank, and tells him if one failed or may have failed. */
@Injectable({ providedIn: 'root' })
export class ChangesService {
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /** The latest unfinished change of each posting or transaction. */
  private readonly pending = new Map<string, Promise<unknown>>();
  private lastNumber = 0;

  save<T>(change$: Observable<T>, change: Change): Promise<OrderEnd<T>> {
    return this.place(change, ({ send }) => send(change$));
  }

  /**
   * Changes one or more of many things, such as the marks of postings. Waits only for earlier changes of the same things, so
   * that the latest change wins.
   */
  saveEach<T>(change$: Observable<T>, things: readonly string[]): Promise<OrderEnd<T>> {
    const earlier = things.flatMap((thing) => this.pending.get(thing) ?? []);
    // Each change has its own name, so `Orders` doesn't delay it: only `earlier` does.
    const end = this.place({ about: `change ${++this.lastNumber}` }, async ({ send }) => {
      if (earlier.length > 0) await Promise.all(earlier);
      return send(change$);
    });
    for (const thing of things) this.pending.set(thing, end);
    void end.then(() => things.forEach((thing) => this.pending.get(thing) === end && this.pending.delete(thing)));
    return end;
  }

  private async place<T>(
    { nameKey = 'micro.transactions.change', unknownKey, refusedText, ...order }: Change,
    work: (steps: OrderSteps) => Promise<T>,
  ): Promise<OrderEnd<T>> {
    const name = this.translate.instant(nameKey) as string;
    const end = await this.orders.place({ name, showsOwnOutcome: true, ...order }, work);
    if (end.outcome === 'done' || end.wasShownElsewhere) return end;
    if (end.outcome === 'refused' && refusedText)
      this.overlays.showToast({ message: refusedText, messageType: 'warning', durationInMs: 10_000 });
    else this.errors.showFailedChange(end.error, unknownKey ?? 'micro.transactions.change-unknown.changed');
    return end;
  }
}
