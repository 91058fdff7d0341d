/*
 * Shows a short translated message after an account action, as a success or a warning.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays, type ToastConfig } from '@tx-q7700/kit';

/**
 * In milliseconds.
 */
const DURATION = 2000;

@Injectable({ providedIn: 'root' })
export class AccountToastService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  displaySuccessToast(key: string): void {
    this.display(key, 'success');
  }

  displayErrorToast(key: string): void {
    this.display(key, 'warning');
  }

  private display(key: string, messageType: ToastConfig['messageType']): void {
    // instant reads translations that are already loaded; before that, the customer would see the
    // key itself.
    this.overlays.showToast({ message: this.translate.instant(key), messageType, durationInMs: DURATION });
  }
}
