import { DOCUMENT, inject } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';

const OVERLAY_DELAY_MS = 300;

/** Shows a loading overlay if a press takes longer than `OVERLAY_DELAY_MS` to open something. */
export function injectBusyPress(): <T>(opening: Promise<T>) => Promise<T> {
  const document = inject(DOCUMENT);
  const overlays = inject(Overlays);
  return async (opening) => {
    let isShown = false;
    const timer = setTimeout(() => {
      // If a request has already failed, an alert offers a retry. The overlay would block its buttons.
      if (document.querySelector('[role=alertdialog]')) return;
      isShown = true;
      void overlays.showLoadingOverlay();
    }, OVERLAY_DELAY_MS);
    try {
      return await opening;
    } finally {
      clearTimeout(timer);
      if (isShown) void overlays.hideLoadingOverlay();
    }
  };
}
