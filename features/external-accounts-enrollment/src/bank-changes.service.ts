import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Order, type OrderEnd, Orders } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { ToastService } from './toast.service';

interface BankChange extends Order {
  /** The translation key of the order's name. */
  readonly name: string;
  /** The translation key of the message if the bank refuses. */
  readonly failure: string;
  readonly texts?: Readonly<Record<string, string>>;
}

/** Adds, changes and removes the customer's other banks. */
@Injectable({ providedIn: 'root' })
export class BankChangesService {
  private readonly orders = inject(Orders);
  private readonly toasts = inject(ToastService);
  private readonly translate = inject(TranslateService);

  /**
   * Sends a change, and shows a toast if it fails. If the outcome is unknown, the toast refers to the list, which is
   * loaded again after every change.
   */
  async make<T>({ failure, texts, ...order }: BankChange, change$: Observable<T>): Promise<OrderEnd<T>> {
    const name = this.translate.instant(order.name, texts) as string;
    const end = await this.orders.place({ ...order, name }, ({ send }) => send(change$));
    if (end.outcome !== 'done' && !end.wasShownElsewhere)
      this.toasts.displayToast({
        messageType: 'warning',
        translationKey: end.outcome === 'unknown' ? 'external-accounts-overview.change-unknown' : failure,
        translationParameters: texts,
      });
    return end;
  }
}
