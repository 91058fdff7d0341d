import { inject, Injectable } from '@angular/core';
import type { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Order, Orders } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { WealthActions, WealthStateActions } from '../contract';

interface Change<T> {
  readonly change: unknown;
  readonly refusedKey: string;
  /**
   * Returns the actions to dispatch after the change. With `wasShownElsewhere` the customer had left the page, and has
   * already seen the outcome.
   */
  readonly done: (answer: T, wasShownElsewhere: boolean) => readonly Action[];
  readonly failed?: readonly Action[];
  /** Dispatched in place of `failed` if it is unknown whether the change was made. */
  readonly unknown?: readonly Action[];
}

/** Sends the customer's changes to the gateway, one after the other. */
@Injectable({ providedIn: 'root' })
export class WealthChanges {
  private readonly orders = inject(Orders);
  private readonly translate = inject(TranslateService);

  /**
   * If the change was refused or its outcome is unknown, the overview is reloaded. It then shows what is really saved,
   * so that the customer doesn't make a change twice.
   */
  async make<T>(
    change$: Observable<T>,
    { change, refusedKey, done, failed = [], unknown = failed }: Change<T>,
  ): Promise<readonly Action[]> {
    const name = this.translate.instant('wealth.my-finances.change') as string;
    const order: Order = { name, about: 'my finances', change };
    const { outcome, answer, wasShownElsewhere } = await this.orders.place(order, ({ send }) => send(change$));
    if (outcome === 'done') return done(answer as T, wasShownElsewhere);
    const messageKey = outcome === 'refused' ? refusedKey : 'wealth.my-finances.change-unknown';
    const toasts = wasShownElsewhere ? [] : [WealthStateActions.genericFailedWithToast({ messageKey })];
    return [...(outcome === 'refused' ? failed : unknown), ...toasts, WealthActions.readAgain()];
  }
}
