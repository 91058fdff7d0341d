/*
 * Places a change as an order with the SDK and waits for its end. A refused or unknown outcome
 * shows a warning toast, and the caller receives the end in either case.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Order, type OrderEnd, Orders } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';

/**
 * The inner names equal the outcomes of an order, because save() uses the outcome as the key.
 */
const TEXTS = {
  changed: { refused: 'micro.budget.change-refused.changed', unknown: 'micro.budget.change-unknown.changed' },
  created: { refused: 'micro.budget.change-refused.created', unknown: 'micro.budget.change-unknown.created' },
  deleted: { refused: 'micro.budget.change-refused.deleted', unknown: 'micro.budget.change-unknown.deleted' },
  consent: { refused: 'micro.budget.change-refused.consent', unknown: 'micro.budget.change-unknown.consent' },
};

/** Saves changes to budgets. If the bank refuses a change, or its outcome is unknown, a toast informs the customer. */
@Injectable({ providedIn: 'root' })
export class BudgetChanges {
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /**
   * For example, "deleted" with the outcome "unknown" shows the text of
   * "micro.budget.change-unknown.deleted". If placing the order rejects, there is no toast and the
   * caller gets the rejection.
   */
  async save<T>(change$: Observable<T>, what: keyof typeof TEXTS, change: unknown): Promise<OrderEnd<T>> {
    const text = (key: string) => this.translate.instant(key) as string;
    const order: Order = {
      name: text(what === 'consent' ? 'micro.budget.consent' : 'micro.budget.change'),
      about: 'budgets',
      change: [what, change],
      showsOwnOutcome: true,
    };
    const end = await this.orders.place(order, ({ send }) => send(change$));
    // Other outcomes stay silent here and are left to the caller.
    if (end.outcome === 'refused' || end.outcome === 'unknown')
      this.overlays.showToast({ message: text(TEXTS[what][end.outcome]), messageType: 'warning' });
    return end;
  }
}
