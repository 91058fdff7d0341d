const CHOSEN = '.radio-checked, .checkbox-checked';
const USABLE = 'ion-radio:not(.radio-disabled), ion-checkbox:not(.checkbox-disabled), a, button, input, [tabindex="0"]';

/**
 * When a menu or dropdown opens, focuses its selected option, or its first one, so that the arrow keys work at once.
 */
export function focusPopovers(document: Document): void {
  document.addEventListener('ionPopoverDidPresent', focusContent);
}

function focusContent({ target }: Event): void {
  const popover = target as HTMLElement;
  const { activeElement } = popover.ownerDocument;
  if (activeElement !== popover && popover.contains(activeElement)) return;
  const place = popover.querySelector<HTMLElement>(CHOSEN) ?? popover.querySelector<HTMLElement>(USABLE);
  place?.focus({ preventScroll: true });
}
