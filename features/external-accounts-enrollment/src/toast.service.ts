/*
 * Translates a key and shows the text as a toast. `instant` looks the key up at the moment of the
 * call, so the translations must be loaded by then; otherwise the customer sees the key itself.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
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

  displayToast({ messageType, translationKey, translationParameters }: TranslatedToast): void {
    const message = this.translate.instant(translationKey, translationParameters) as string;
    this.overlays.showToast({ messageType, message });
  }
}
