/*
 * Turns translation keys into texts and shows them in a warning alert. The generic method supplies
 * fixed keys to the keyed one, which waits for the texts and then opens the alert.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { first, type Observable, switchMap } from 'rxjs';

/** Shows an alert after a failed request. The alert opens when the caller subscribes. */
@Injectable({ providedIn: 'root' })
export class LoadingErrorModalService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Emits once, when the alert closes. */
  showGenericLoadingErrorModal(): Observable<boolean> {
    return this.showLoadingErrorModal(
      'housing.loading-error-alerts.generic.title',
      'housing.loading-error-alerts.generic.message',
      'housing.loading-error-alerts.generic.button',
    );
  }

  showLoadingErrorModal(titleKey: string, messageKey: string, buttonKey: string): Observable<boolean> {
    // The texts come back as a record under their own keys. Taking only the first one keeps a
    // later change of language from opening a second alert.
    return this.translate.get([titleKey, messageKey, buttonKey]).pipe(
      first(),
      switchMap((texts: Record<string, string>) =>
        this.showAlertModal(texts[titleKey]!, texts[messageKey]!, texts[buttonKey]!),
      ),
    );
  }

  /**
   * Opens the alert at the call itself, without waiting for a subscriber.
   */
  showAlertModal(title: string, message: string, buttonText: string): Promise<boolean> {
    return this.overlays.showAlert({
      title,
      message,
      icon: { name: 'warning', themeColor: 'warning' },
      okBtn: { text: buttonText, isDestructive: false },
    });
  }
}
