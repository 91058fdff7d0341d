import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type OrderEnd, Orders } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';

const UNKNOWN = {
  changed: 'micro.budget.change-unknown.changed',
  created: 'micro.budget.change-unknown.created',
  deleted: 'micro.budget.change-unknown.deleted',
};

/** Has the bank change the customer's budgets, and tells him when it doesn't, or when he has to look for himself. */
@Injectable({ providedIn: 'root' })
export class BudgetChanges {
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  async save<T>(change$: Observable<T>, what: keyof typeof UNKNOWN, wish: unknown): Promise<OrderEnd<T>> {
    const text = (key: string) => this.translate.instant(key) as string;
    const order = { name: text('micro.budget.change'), about: 'budgets', wish: [what, wish], tellsItself: true };
    const end = await this.orders.place(order, ({ send }) => send(change$));
    if (end.outcome !== 'done') {
      const message = text(end.outcome === 'refused' ? 'micro.budget.error-display.title' : UNKNOWN[what]);
      this.overlays.showToast({ message, messageType: 'warning' });
    }
    return end;
  }
}
