import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';

/** What the consent pages ask before something is lost. */
@Injectable({ providedIn: 'root' })
export class ConsentQuestionsService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** `texts` is where title, message and the texts of both buttons stand in the dictionary. */
  confirmDeletion(texts: string): Promise<boolean> {
    const text = (name: string): string => this.translate.instant(`${texts}.${name}`);
    return this.overlays.showAlert({
      title: text('title'),
      message: text('message'),
      okBtn: { text: text('okButtonText'), isDestructive: true },
      cancelBtn: text('cancelButtonText'),
      icon: { name: 'trash', themeColor: 'danger' },
    });
  }

  async tellNoChannel(texts: string): Promise<void> {
    await this.overlays.showAlert({
      title: this.translate.instant(`${texts}.title`),
      message: this.translate.instant(`${texts}.text`),
      okBtn: this.translate.instant(`${texts}.buttonText`),
    });
  }
}
