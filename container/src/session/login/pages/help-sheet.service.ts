import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type ActionSheetItem, Overlays } from '@tx-q7700/kit';
import { ContactService } from '../../../core';

/** Translation keys. */
type HelpTexts = Readonly<Record<'header' | 'subheader' | 'contactSupportBtnText' | 'cancel', string>>;

/** Shows what a customer can do if he can't log in. He can always write to the bank. */
@Injectable({ providedIn: 'root' })
export class HelpSheetService {
  private readonly contact = inject(ContactService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Returns the id of the item that the customer has chosen. */
  async show(texts: HelpTexts, items: readonly ActionSheetItem[] = []): Promise<string | undefined> {
    const text = (key: string): string => this.translate.instant(key);
    const chosen = await this.overlays.showActionSheet({
      header: text(texts.header),
      subheader: text(texts.subheader),
      items: [...items, { id: 'contact-support', text: text(texts.contactSupportBtnText) }],
      cancelBtn: text(texts.cancel),
    });
    if (chosen?.id === 'contact-support') await this.contact.openHotlineEmail();
    return chosen?.id;
  }
}
