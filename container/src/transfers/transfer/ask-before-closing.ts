import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ModalRef } from '@tx-q7700/kit';

/** If the customer has entered something, asks him before the modal closes. */
export function askBeforeClosing(hasEntered: () => boolean, titleKey: string, okKey: string): void {
  const translate = inject(TranslateService);
  const text = (key: string) => translate.instant(key) as string;
  inject(ModalRef).canDismiss = () =>
    !hasEntered() || {
      title: text(titleKey),
      message: text('transfer.leave.message'),
      okBtn: text(okKey),
      cancelBtn: text('transfer.leave.cancel'),
    };
}
