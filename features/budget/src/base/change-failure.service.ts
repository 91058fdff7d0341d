import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';

const UNKNOWN = {
  changed: 'micro.budget.change-unknown.changed',
  created: 'micro.budget.change-unknown.created',
  deleted: 'micro.budget.change-unknown.deleted',
};

/** Tells that a change was refused; where its answer got lost, the customer looks whether it was made before he tries again. */
@Injectable({ providedIn: 'root' })
export class ChangeFailureService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  tell(error: unknown, what: keyof typeof UNKNOWN): void {
    const key = isRefused(error) ? 'micro.budget.error-display.title' : UNKNOWN[what];
    this.overlays.showToast({ message: this.translate.instant(key) as string, messageType: 'warning' });
  }
}
