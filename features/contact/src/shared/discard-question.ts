import type { TranslateService } from '@ngx-translate/core';
import type { DismissAnswer } from '@tx-q7700/kit';

/** Asked before a modal closes over what the customer has written. */
export function discardQuestion(translate: TranslateService): DismissAnswer {
  const text = (key: string) => translate.instant(`inbox.shared.write-new.${key}`) as string;
  return {
    title: text('discard-title'),
    message: text('discard-message'),
    okBtn: { text: text('discard'), isDestructive: true },
    cancelBtn: text('keep'),
  };
}
