import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type ActionSheetItem, Overlays } from '@tx-q7700/kit';
import { ContactService } from '../../../core';

/** What a customer who cannot log in may do; he can always write to the bank. */
@Injectable({ providedIn: 'root' })
export class HelpSheetService {
  private readonly contact = inject(ContactService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Its texts stand below `key`; gives the id of the item that the customer chose. */
  async show(key: string, items: readonly ActionSheetItem[] = []): Promise<string | undefined> {
    const text = (name: string): string => this.translate.instant(`${key}.${name}`);
    const chosen = await this.overlays.showActionSheet({
      header: text('header'),
      subheader: text('subheader'),
      items: [...items, { id: 'contact-support', text: text('contactSupportBtnText') }],
      cancelBtn: text('cancel'),
    });
    if (chosen?.id === 'contact-support') await this.contact.openHotlineEmail();
    return chosen?.id;
  }
}
