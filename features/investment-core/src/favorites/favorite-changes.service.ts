import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type OrderEnd, Orders } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { ToastHelperService } from '../shell';

/** Saves changes of the favourite lists one after the other. Shows an error if a change may not be saved. */
@Injectable({ providedIn: 'root' })
export class FavoriteChanges {
  private readonly orders = inject(Orders);
  private readonly toasts = inject(ToastHelperService);
  private readonly translate = inject(TranslateService);

  async save<T>(
    request: Observable<T>,
    change: unknown,
    { unknownKey = 'favorites.unknown', mayClose = false } = {},
  ): Promise<OrderEnd<T>> {
    const name = this.translate.instant('favorites.change') as string;
    const end = await this.orders.place({ name, about: 'favorites', change, mayClose }, ({ send }) => send(request));
    if (end.outcome !== 'done' && !end.wasShownElsewhere)
      this.toasts.showToast(end.outcome === 'refused' ? undefined : unknownKey);
    return end;
  }
}
