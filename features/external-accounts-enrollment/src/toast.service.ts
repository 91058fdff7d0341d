import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';

interface TranslatedToast {
  readonly messageType: 'success' | 'warning';
  readonly translationKey: string;
  readonly translationParameters?: Readonly<Record<string, string | number>>;
}

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Of a change that failed, or whose answer got lost: then the list, which is read again, tells. */
  displayFailure(error: unknown, toast: Omit<TranslatedToast, 'messageType'>): void {
    const { translationKey } = isRefused(error)
      ? toast
      : { translationKey: 'external-accounts-overview.change-unknown' };
    this.displayToast({ ...toast, messageType: 'warning', translationKey });
  }

  displayToast({ messageType, translationKey, translationParameters }: TranslatedToast): void {
    const message = this.translate.instant(translationKey, translationParameters) as string;
    this.overlays.showToast({ messageType, message });
  }
}
