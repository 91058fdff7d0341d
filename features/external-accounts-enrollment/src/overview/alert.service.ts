/*
 * Asks the customer to confirm the removal of a bank. The shell waits for the answer and
 * dispatches the removal only if it is true.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import type { ExternalAccountProvider } from './provider.service';

@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Resolves to true if the customer confirms. */
  displayConfirmRemoveProviderAlert({ providerName }: ExternalAccountProvider): Promise<boolean> {
    // Passes the bank's name to every text, so any of the translations can use it. The lookup is
    // synchronous, so the translations must be loaded before the alert opens; otherwise the keys
    // themselves would appear.
    const text = (key: string) => this.translate.instant(key, { providerName }) as string;
    return this.overlays.showAlert({
      title: text('external-accounts-edit.remove-bank-alert.title'),
      message: text('external-accounts-edit.remove-bank-alert.message'),
      okBtn: { text: text('external-accounts-edit.remove-bank-alert.confirm'), isDestructive: true },
      cancelBtn: text('external-accounts-edit.remove-bank-alert.cancel'),
    });
  }
}
