/*
 * Asks the customer something in an overlay and turns the reaction into a promise. Both exported
 * functions go through `ask`, which shows the component as a layer and settles on whatever comes
 * first: an answer, a permitted dismissal, `closeOn` or a `close` call from the stack.
 */
import type { OutputRef, Type } from '@angular/core';
import { take } from 'rxjs';
import { ActionSheet } from './action-sheet';
import { Alert } from './alert';
import type { OverlayApplication } from './application';
import type { ActionSheetConfig, ActionSheetItem, AlertConfig } from './configs';
import { focusLayer, type Layer } from './stack';

/** Shows an alert. Only its buttons close it, not Escape, the backdrop or the back key. */
export async function showAlert(application: OverlayApplication, config: AlertConfig): Promise<boolean> {
  // Closing without an answer, for example by `closeOn` or `closeAll`, gives undefined and so
  // counts as false.
  return (await ask(application, Alert, config, { kind: 'alert', mayLeave: false })) ?? false;
}

export async function showActionSheet<T extends ActionSheetItem>(
  application: OverlayApplication,
  config: ActionSheetConfig<T>,
): Promise<T | undefined> {
  return (await ask(application, ActionSheet, config, { kind: 'action-sheet', mayLeave: true })) as T | undefined;
}

/** Shows a question and resolves to the answer; undefined if it was closed without one. */
function ask<T>(
  application: OverlayApplication,
  component: Type<{ answer: OutputRef<T> }>,
  config: object & Pick<AlertConfig, 'closeOn'>,
  { kind, mayLeave }: { kind: Layer['kind']; mayLeave: boolean },
): Promise<T | undefined> {
  return application.run(
    () =>
      new Promise((resolve) => {
        // Shared by all ways to close, so the overlay is hidden only once and later calls get the
        // same promise. The first answer wins too: if `closeOn` emits after OK, the result stays
        // true.
        let closing: Promise<void> | undefined;
        const close = (answer?: T) => {
          resolve(answer);
          return (closing ??= application.run(() => application.hide(shown)));
        };
        const layer: Layer = {
          kind,
          isBlocking: true,
          isClosing: false,
          // For an alert this does nothing, but `dismissTop` still returns true, so the key press
          // counts as handled.
          dismiss: () => void (mayLeave && close()),
          close: () => close(),
        };
        const shown = application.show(component, { config }, layer);
        focusLayer(shown.location.nativeElement);
        shown.instance.answer.subscribe((answer) => void close(answer));
        // Subscribed last, because `closeOn` may emit at once and `close` needs `shown`.
        config.closeOn?.pipe(take(1)).subscribe(() => void close());
      }),
  );
}
