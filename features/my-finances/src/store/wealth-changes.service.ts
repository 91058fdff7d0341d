import { inject, Injectable } from '@angular/core';
import type { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type Order, Orders } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { WealthActions, WealthStateActions } from '../contract';

interface Change<T> {
  readonly change: unknown;
  readonly refusedKey: string;
  /** Gives what follows once the change is made. With `wasShownElsewhere` the customer had left the page, and has been told already. */
  readonly done: (answer: T, wasShownElsewhere: boolean) => readonly Action[];
  readonly failed?: readonly Action[];
  /** In place of `failed` where the change may be made all the same. */
  readonly unknown?: readonly Action[];
}

/** Has the gateway make the customer's changes, one after the other. */
@Injectable({ providedIn: 'root' })
export class WealthChanges {
  private readonly orders = inject(Orders);
  private readonly translate = inject(TranslateService);

  /**
   * Without a good answer the change may be made all the same, and what the gateway refuses to change may be gone: so the
   * overview shows what holds then, and nobody is led to make a change twice.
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
    const told = wasShownElsewhere ? [] : [WealthStateActions.genericFailedWithToast({ messageKey })];
    return [...(outcome === 'refused' ? failed : unknown), ...told, WealthActions.readAgain()];
  }
}
