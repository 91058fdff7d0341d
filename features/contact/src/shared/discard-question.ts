import type { TranslateService } from '@ngx-translate/core';
import type { DismissAnswer } from '@tx-q7700/kit';

/** Asked before a modal closes over what the customer has written. */
export function discardQuestion(translate: TranslateService): DismissAnswer {
  const text = (key: string) => translate.instant(key) as string;
  return {
    title: text('inbox.shared.write-new.discard-title'),
    message: text('inbox.shared.write-new.discard-message'),
    okBtn: { text: text('inbox.shared.write-new.discard'), isDestructive: true },
    cancelBtn: text('inbox.shared.write-new.keep'),
  };
}
