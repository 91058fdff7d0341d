import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';

/** Tells that a change was refused; where its answer got lost, the customer looks whether it was made before he tries again. */
@Injectable({ providedIn: 'root' })
export class ChangeFailureService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  tell(error: unknown, what: 'changed' | 'created' | 'deleted'): void {
    const key = isRefused(error) ? 'micro.budget.error-display.title' : `micro.budget.change-unknown.${what}`;
    this.overlays.showToast({ message: this.translate.instant(key) as string, messageType: 'warning' });
  }
}
