import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import type { ExternalAccountProvider } from './provider.service';

@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** True when the customer wants the bank removed. */
  displayConfirmRemoveProviderAlert({ providerName }: ExternalAccountProvider): Promise<boolean> {
    const text = (name: string) =>
      this.translate.instant(`external-accounts-edit.remove-bank-alert.${name}`, { providerName }) as string;
    return this.overlays.showAlert({
      title: text('title'),
      message: text('message'),
      okBtn: { text: text('confirm'), isDestructive: true },
      cancelBtn: text('cancel'),
    });
  }
}
