/*
 * Turns a translation key into a toast.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays, type ToastConfig } from '@tx-q7700/kit';
import { take } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class ToastHelperService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Without arguments, shows a general error message. */
  showToast(key = 'investment.default-error-message', type: ToastConfig['messageType'] = 'warning'): void {
    // The text can arrive later if translations are still loading. After the first one the
    // subscription ends, so a call shows at most one toast.
    this.translate
      .get(key)
      .pipe(take(1))
      .subscribe((message: string) => this.overlays.showToast({ message, messageType: type }));
  }
}
