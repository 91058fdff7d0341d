const CHOSEN = '.radio-checked, .checkbox-checked';
const USABLE = 'ion-radio:not(.radio-disabled), ion-checkbox:not(.checkbox-disabled), a, button, input, [tabindex="0"]';

/** Menus and dropdowns hand the focus to what is chosen in them, else to the first thing, so that a key works at once. */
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
