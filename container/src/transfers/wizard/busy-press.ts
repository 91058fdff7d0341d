import { inject } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';

const PATIENCE_MS = 300;

/** While a press waits for what it opens, the customer sees that it was heard: on a fast line there is nothing to see. */
export function injectBusyPress(): <T>(opening: Promise<T>) => Promise<T> {
  const overlays = inject(Overlays);
  return async (opening) => {
    let isShown = false;
    const timer = setTimeout(() => {
      isShown = true;
      void overlays.showLoadingOverlay();
    }, PATIENCE_MS);
    try {
      return await opening;
    } finally {
      clearTimeout(timer);
      if (isShown) void overlays.hideLoadingOverlay();
    }
  };
}
