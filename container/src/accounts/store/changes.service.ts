import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Order, type OrderEnd, Orders } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';

interface Change extends Partial<Order> {
  readonly about: string;
  readonly wish: unknown;
  /** What the customer reads when nobody knows whether it holds. */
  readonly unknownKey?: string;
}

/** Has the bank keep what the customer changes about his money, and tells him where it isn't sure to be kept. */
@Injectable({ providedIn: 'root' })
export class ChangesService {
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly orders = inject(Orders);
  private readonly translate = inject(TranslateService);

  async save<T>(change$: Observable<T>, { unknownKey, ...order }: Change): Promise<OrderEnd<T>> {
    const name = this.translate.instant('micro.transactions.change') as string;
    const end = await this.orders.place({ name, tellsItself: true, ...order }, ({ send }) => send(change$));
    if (end.outcome !== 'done' && !end.isTold)
      this.errors.showFailedChange(end.error, unknownKey ?? 'micro.transactions.change-unknown.changed');
    return end;
  }
}
