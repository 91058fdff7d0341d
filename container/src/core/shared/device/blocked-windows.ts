import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { WINDOW_BLOCKED, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';

/** Shows a button for each window that the browser has blocked: it opens windows only right after a click. */
export function askForBlockedWindows(): void {
  const overlays = inject(Overlays);
  const translate = inject(TranslateService);
  const text = (key: string) => translate.instant(key) as string;

  inject(WINDOW_TOKEN).addEventListener(WINDOW_BLOCKED, (event) => {
    event.preventDefault();
    const answer = overlays.showAlert({
      title: text('blocked-window.title'),
      message: text('blocked-window.message'),
      okBtn: text('blocked-window.show'),
      cancelBtn: text('blocked-window.close'),
    });
    void answer.then((event as CustomEvent<(isWanted: boolean) => void>).detail);
  });
}
