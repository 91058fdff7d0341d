/*
 * Translates the keys it is given and shows them in an alert. The page supplies the keys and acts
 * on the outcome; the service keeps no state and saves nothing.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';

/** Translation keys, like those in the next type. */
type DeletionTexts = Readonly<Record<'title' | 'message' | 'okButtonText' | 'cancelButtonText', string>>;
type NoChannelTexts = Readonly<Record<'title' | 'text' | 'buttonText', string>>;

/** The alerts that the consent pages share. */
@Injectable({ providedIn: 'root' })
export class ConsentQuestionsService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /**
   * Resolves with the customer's choice, so the caller must await it before it withdraws anything.
   */
  confirmDeletion(texts: DeletionTexts): Promise<boolean> {
    // Reads the translation at once, so the dictionary has to be loaded by now; otherwise the key
    // itself appears.
    const text = (key: string): string => this.translate.instant(key);
    return this.overlays.showAlert({
      title: text(texts.title),
      message: text(texts.message),
      okBtn: { text: text(texts.okButtonText), isDestructive: true },
      cancelBtn: text(texts.cancelButtonText),
      icon: { name: 'trash', themeColor: 'danger' },
    });
  }

  async showNoChannelAlert(texts: NoChannelTexts): Promise<void> {
    await this.overlays.showAlert({
      title: this.translate.instant(texts.title),
      message: this.translate.instant(texts.text),
      okBtn: this.translate.instant(texts.buttonText),
    });
  }
}
