import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { type ActionSheetItem, Overlays } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../../core/contract';

/** What a customer who cannot log in may do; he can always write to the bank. */
@Injectable({ providedIn: 'root' })
export class HelpSheetService {
  private readonly hotlineEmail = inject(ENVIRONMENT).bank.hotlineEmail;
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Its texts stand below `key`; gives the id of the item that the customer chose. */
  async show(key: string, items: readonly ActionSheetItem[] = []): Promise<string | undefined> {
    const text = (name: string): string => this.translate.instant(`${key}.${name}`);
    const chosen = await this.overlays.showActionSheet({
      header: text('header'),
      subheader: text('subheader'),
      items: [...items, { id: 'contact-support', text: text('contactSupportBtnText') }],
      cancelBtn: text('cancel'),
    });
    if (chosen?.id === 'contact-support') this.window.location.assign(`mailto:${this.hotlineEmail}`);
    return chosen?.id;
  }
}
