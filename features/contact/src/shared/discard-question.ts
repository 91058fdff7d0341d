import type { TranslateService } from '@ngx-translate/core';
import type { DismissAnswer } from '@tx-q7700/kit';

/** The question that is asked before a modal with unsent text is closed. */
export function discardQuestion(translate: TranslateService): DismissAnswer {
  const text = (key: string) => translate.instant(key) as string;
  return {
    title: text('inbox.shared.write-new.discard-title'),
    message: text('inbox.shared.write-new.discard-message'),
    okBtn: { text: text('inbox.shared.write-new.discard'), isDestructive: true },
    cancelBtn: text('inbox.shared.write-new.keep'),
  };
}
