/*
 * Puts the name of one recipient into the texts of a warning and shows them as an alert, whose
 * answer is the result.
 */
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';

/** Asks before a saved recipient of transfers or bills is deleted. Resolves to true if the customer confirms. */
export function injectDeletionQuestion(): (recipient: { readonly name: string }) => Promise<boolean> {
  // Both services are fetched here because `inject` needs an injection context, such as a field
  // initializer. The returned function can run later, for instance in a click handler.
  const overlays = inject(Overlays);
  const translate = inject(TranslateService);
  return ({ name }) => {
    const text = (part: string) => translate.instant(part, { name }) as string;
    return overlays.showAlert({
      title: text('transfer-and-pay-bill.saved-recipients.delete.confirmation.title'),
      message: text('transfer-and-pay-bill.saved-recipients.delete.confirmation.message'),
      cancelBtn: text('transfer-and-pay-bill.saved-recipients.delete.confirmation.cancel'),
      okBtn: { text: text('transfer-and-pay-bill.saved-recipients.delete.button-text'), isDestructive: true },
      icon: { name: 'close', themeColor: 'danger' },
    });
  };
}
