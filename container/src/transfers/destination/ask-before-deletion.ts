import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';

const key = 'transfer-and-pay-bill.saved-recipients.delete';

/** The question before a saved recipient is deleted, of a transfer or a bill; true when he is to go. */
export function injectDeletionQuestion(): (recipient: { readonly name: string }) => Promise<boolean> {
  const overlays = inject(Overlays);
  const translate = inject(TranslateService);
  return ({ name }) => {
    const text = (part: string) => translate.instant(`${key}.${part}`, { name }) as string;
    return overlays.showAlert({
      title: text('confirmation.title'),
      message: text('confirmation.message'),
      cancelBtn: text('confirmation.cancel'),
      okBtn: { text: text('button-text'), isDestructive: true },
      icon: { name: 'close', themeColor: 'danger' },
    });
  };
}
