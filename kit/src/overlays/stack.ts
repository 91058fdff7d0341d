/**
 * An overlay, such as a modal or an alert. There is no list of them: each overlay is an element in `ion-app` with its
 * `Layer` as a property, and the last element is on top. So each application can close the overlays of another one.
 */
export interface Layer {
  readonly kind: 'modal' | 'alert' | 'action-sheet' | 'loading';
  /** While it is open, nothing below it can be used. */
  readonly isBlocking: boolean;
  isClosing: boolean;
  /** The customer has closed it without an answer. */
  isLeft?: boolean;
  /** The number of current locks. If there are any, the customer can't close the overlay or go back in it. */
  holds?: number;
  /** "Back" in the browser closes it by changing the address. */
  readonly closesByAddress?: boolean;
  /**
   * Goes back one step within the content when the customer presses the back key. Returns false if there is no earlier
   * step.
   */
  stepBack?(): boolean;
  /** Called when the customer tries to close it by Escape or the back key. The overlay may refuse. */
  dismiss(): void;
  close(result?: unknown): Promise<void>;
}

interface LayerElement extends HTMLElement {
  kitLayer: Layer;
  /** The element that had the focus when the overlay opened. */
  kitReturnFocus?: HTMLElement;
}

const isLayer = (element: Element): element is LayerElement => 'kitLayer' in element;

function home(document: Document): Element {
  return document.querySelector('ion-app') ?? document.body;
}

/** Also finds layers that were opened before `ion-app` existed: they were appended to the body. */
function layerElements(document: Document): LayerElement[] {
  return [...document.querySelectorAll('ion-app > *, body > *')].filter(isLayer);
}

/** All overlays from the lowest to the topmost, including those that are closing. */
export function layers(document: Document): Layer[] {
  return layerElements(document).map((element) => element.kitLayer);
}

/**
 * Locks the overlays that are open when it is created: between `hold` and `release` the customer can't close them or go
 * back in them. Overlays that open later are not locked.
 */
export class OverlayHold {
  private readonly lockedLayers: Layer[];
  private readonly page?: Element;
  private isHolding = false;

  constructor(document: Document) {
    this.lockedLayers = layers(document).filter(({ isClosing }) => !isClosing);
    const pages = [...document.querySelectorAll('ion-router-outlet > .ion-page')];
    this.page = pages.findLast((page) => !page.closest('.ion-page-hidden'));
  }

  /**
   * Whether the customer has closed one of these overlays since, or has gone back from the page. Even if he returns by
   * "forward", the page is a new one.
   */
  get isLeft(): boolean {
    return this.page?.isConnected === false || this.lockedLayers.some(({ isLeft }) => isLeft);
  }

  hold(): void {
    if (!this.isHolding) this.lockedLayers.forEach((layer) => (layer.holds = (layer.holds ?? 0) + 1));
    this.isHolding = true;
  }

  release(): void {
    if (this.isHolding) this.lockedLayers.forEach((layer) => layer.holds!--);
    this.isHolding = false;
  }
}

/** Menus and dropdowns are Ionic popovers in the same parent element. */
function popovers(document: Document): HTMLIonPopoverElement[] {
  return [...home(document).querySelectorAll<HTMLIonPopoverElement>(':scope > ion-popover:not(.overlay-hidden)')];
}

export async function closePopovers(document: Document): Promise<void> {
  await Promise.all(
    popovers(document).map(async (popover) => {
      // Otherwise the popover would take the focus back until it is removed.
      popover.classList.add('ion-disable-focus-trap');
      await popover.dismiss();
      popover.classList.remove('ion-disable-focus-trap');
    }),
  );
}

/**
 * Tries to close the topmost overlay, or with `back` to go one step back in it. Returns false if no overlay is open.
 */
export function dismissTop(document: Document, { back = false } = {}): boolean {
  const popover = popovers(document).at(-1);
  const top = layerElements(document).findLast((element) => !element.kitLayer.isClosing);
  if (popover && !(top && popover.compareDocumentPosition(top) & Node.DOCUMENT_POSITION_FOLLOWING)) {
    void popover.dismiss(undefined, 'backdrop');
    return true;
  }
  if (!top) return false;
  if (top.kitLayer.holds) return true;
  if (!back || !(pressBack(top, '.kit-back:enabled') || top.kitLayer.stepBack?.())) top.kitLayer.dismiss();
  return true;
}

/** Presses the last visible back button, because the back button of a flow comes after the one of its page. */
export function pressBack(part: ParentNode, selector = '.kit-back'): boolean {
  const buttons = [...part.querySelectorAll<HTMLElement>(selector)];
  const button = buttons.findLast((back) => back.checkVisibility?.({ visibilityProperty: true }) ?? true);
  button?.click();
  return button !== undefined;
}

/**
 * Whether "back" in the browser, which was just pressed, has to be handled by the topmost overlay instead of the
 * router.
 */
export function isBackForTop(document: Document): boolean {
  const top = layerElements(document).findLast((element) => !element.kitLayer.isClosing);
  return (
    popovers(document).length > 0 || (top !== undefined && (!!top.kitLayer.holds || !top.kitLayer.closesByAddress))
  );
}

export function addLayer(element: HTMLElement, layer: Layer): void {
  const { ownerDocument } = element;
  const menu = ownerDocument.activeElement?.closest('ion-popover');
  const kitReturnFocus = menu ? (menu.event?.target as HTMLElement | undefined) : focusedElement(ownerDocument);
  // Closes menus and dropdowns, for example the menu whose item opens this dialog.
  void closePopovers(ownerDocument);
  home(ownerDocument).append(Object.assign(element, { kitLayer: layer, kitReturnFocus }));
  shieldPage(ownerDocument);
}

/** Moves the focus into the overlay, unless its content has it already. Call it after rendering. */
export function focusLayer(element: HTMLElement): void {
  const panel = element.querySelector<HTMLElement>('[role][tabindex="-1"]') ?? element;
  if (!element.contains(element.ownerDocument.activeElement)) panel.focus({ preventScroll: true });
}

/** Makes the page usable at once, then fades the overlay out and removes its element. */
export async function removeLayer(element: HTMLElement): Promise<void> {
  const { ownerDocument } = element;
  const { kitLayer, kitReturnFocus } = element as LayerElement;
  kitLayer.isClosing = true;
  // Overlays above this one may return the focus to an element in it. They get this overlay's own target instead.
  for (const other of layerElements(ownerDocument))
    if (element.contains(other.kitReturnFocus ?? null)) other.kitReturnFocus = kitReturnFocus;
  shieldPage(ownerDocument);
  const focused = ownerDocument.activeElement;
  if (!focused || focused === ownerDocument.body || element.contains(focused))
    returnFocus(ownerDocument, kitReturnFocus);
  element.classList.add('is-closing');
  element.ariaHidden = 'true';
  await motionEnd(element);
  element.remove();
}

/** Makes everything below the topmost blocking overlay inert. Ionic handles toasts and popovers itself. */
function shieldPage(document: Document): void {
  const top = layerElements(document).findLast(({ kitLayer }) => kitLayer.isBlocking && !kitLayer.isClosing);
  let below = top !== undefined;
  for (const element of home(document).children) {
    if (element === top) below = false;
    if (element.matches('ion-toast, ion-popover') || (isLayer(element) && element.kitLayer.isClosing)) continue;
    element.toggleAttribute('inert', below);
  }
}

function returnFocus(document: Document, wanted?: HTMLElement): void {
  const top = layerElements(document).findLast(({ kitLayer }) => !kitLayer.isClosing);
  const places = [
    wanted,
    // The wanted element may have been removed with its page: focus the top overlay or the visible page instead.
    top?.querySelector<HTMLElement>('[role][tabindex="-1"]') ?? visiblePage(document),
  ];
  for (const place of places) {
    place?.focus({ preventScroll: true });
    if (place && focusedElement(document) === place) return;
  }
}

export function focusedElement(document: Document): HTMLElement | undefined {
  let focused = document.activeElement;
  while (focused?.shadowRoot?.activeElement) focused = focused.shadowRoot.activeElement;
  return focused && focused !== document.body ? (focused as HTMLElement) : undefined;
}

function visiblePage(document: Document): HTMLElement | undefined {
  const page = [...document.querySelectorAll<HTMLElement>('.ion-page')].findLast((element) =>
    element.checkVisibility?.(),
  );
  if (page && !page.hasAttribute('tabindex')) page.tabIndex = -1;
  return page;
}

/**
 * Waits for the animations of the overlay and its panel, at most 600 ms, because in a hidden tab animations don't run
 * but timers do. Ignores animations of the content and endless ones, such as a spinner.
 */
async function motionEnd(element: HTMLElement): Promise<void> {
  const motions = [element, ...element.children]
    .flatMap((part) => part.getAnimations?.() ?? [])
    .filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity);
  if (motions.length === 0) return;
  const patience = new Promise((resolve) => setTimeout(resolve, 600));
  await Promise.race([Promise.allSettled(motions.map((motion) => motion.finished)), patience]);
}
