/**
 * The stack is the document: whatever lies above the page is an element in `ion-app` that carries its handle, the last
 * one on top. No application keeps a list, so each can close what another one opened.
 */
export interface Layer {
  readonly kind: 'modal' | 'alert' | 'action-sheet' | 'loading';
  /** Nothing below it can be used. */
  readonly isBlocking: boolean;
  isClosing: boolean;
  /** The customer has closed it himself, other than by its answer. */
  isLeft?: boolean;
  /** How many things hold it: while there are any, the customer can't close it or go back in it. */
  holds?: number;
  /** "Back" in the browser takes it along with its address. */
  readonly goesWithAddress?: boolean;
  /** Goes back within the content, before the back key closes the layer; false when there is no step to go back. */
  stepBack?(): boolean;
  /** The customer's own attempt, by Escape or the back key; the layer may refuse. */
  dismiss(): void;
  close(result?: unknown): Promise<void>;
}

interface LayerElement extends HTMLElement {
  kitLayer: Layer;
  /** The element that had the focus when the layer opened. */
  kitReturnFocus?: HTMLElement;
}

const isLayer = (element: Element): element is LayerElement => 'kitLayer' in element;

function home(document: Document): Element {
  return document.querySelector('ion-app') ?? document.body;
}

/** What has opened before there was an `ion-app` lies beside it. */
function layerElements(document: Document): LayerElement[] {
  return [...document.querySelectorAll('ion-app > *, body > *')].filter(isLayer);
}

/** All layers from the lowest to the topmost, with those that are just closing. */
export function layers(document: Document): Layer[] {
  return layerElements(document).map((element) => element.kitLayer);
}

/**
 * What lies above the page when it is made. While it holds, the customer can close none of that, and goes back nowhere;
 * what opens later is free.
 */
export class OverlayHold {
  private readonly held: Layer[];
  private readonly page?: Element;
  private isHolding = false;

  constructor(document: Document) {
    this.held = layers(document).filter(({ isClosing }) => !isClosing);
    const pages = [...document.querySelectorAll('ion-router-outlet > .ion-page')];
    this.page = pages.findLast((page) => !page.closest('.ion-page-hidden'));
  }

  /** Whether the customer has closed some of it since, or gone back from the page: "forward" makes a new one. */
  get isLeft(): boolean {
    return this.page?.isConnected === false || this.held.some(({ isLeft }) => isLeft);
  }

  hold(): void {
    if (!this.isHolding) this.held.forEach((layer) => (layer.holds = (layer.holds ?? 0) + 1));
    this.isHolding = true;
  }

  release(): void {
    if (this.isHolding) this.held.forEach((layer) => layer.holds!--);
    this.isHolding = false;
  }
}

/** Menus and dropdowns, which Ionic shows, lie in the same place. */
function popovers(document: Document): HTMLIonPopoverElement[] {
  return [...home(document).querySelectorAll<HTMLIonPopoverElement>(':scope > ion-popover:not(.overlay-hidden)')];
}

export async function closePopovers(document: Document): Promise<void> {
  await Promise.all(
    popovers(document).map(async (popover) => {
      // The popover would draw the focus back to itself until it is gone.
      popover.classList.add('ion-disable-focus-trap');
      await popover.dismiss();
      popover.classList.remove('ion-disable-focus-trap');
    }),
  );
}

/** Lets the topmost layer hear that the customer wants to leave it, or go `back` in it. False when only the page is there. */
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

/** Presses the last way back in sight: a flow's own one stands below that of its page. */
export function pressBack(part: ParentNode, selector = '.kit-back'): boolean {
  const buttons = [...part.querySelectorAll<HTMLElement>(selector)];
  const button = buttons.findLast((back) => back.checkVisibility?.({ visibilityProperty: true }) ?? true);
  button?.click();
  return button !== undefined;
}

/** Whether the browser's "back", which has just been pressed, is for what lies above the page. */
export function isBackForTop(document: Document): boolean {
  const top = layerElements(document).findLast((element) => !element.kitLayer.isClosing);
  return (
    popovers(document).length > 0 || (top !== undefined && (!!top.kitLayer.holds || !top.kitLayer.goesWithAddress))
  );
}

export function addLayer(element: HTMLElement, layer: Layer): void {
  const { ownerDocument } = element;
  const menu = ownerDocument.activeElement?.closest('ion-popover');
  const kitReturnFocus = menu ? (menu.event?.target as HTMLElement | undefined) : focusedElement(ownerDocument);
  // What is transient goes: a menu whose item opens a dialog.
  void closePopovers(ownerDocument);
  home(ownerDocument).append(Object.assign(element, { kitLayer: layer, kitReturnFocus }));
  shieldPage(ownerDocument);
}

/** Once its content stands, the top layer takes the focus, unless the content has it already. */
export function focusLayer(element: HTMLElement): void {
  const panel = element.querySelector<HTMLElement>('[role][tabindex="-1"]') ?? element;
  if (!element.contains(element.ownerDocument.activeElement)) panel.focus({ preventScroll: true });
}

/** Gives the page back at once, fades the layer out and takes it from the document. */
export async function removeLayer(element: HTMLElement): Promise<void> {
  const { ownerDocument } = element;
  const { kitLayer, kitReturnFocus } = element as LayerElement;
  kitLayer.isClosing = true;
  // Whatever opened above it would later give the focus back to a place that is gone.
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

/** Everything below the topmost blocking layer is out of reach; toasts and menus are Ionic's own matter. */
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
    // The place may be gone with its page: then the customer goes on with what is on screen.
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
 * Settles once layer and panel stand still; what moves in the content may go on, and a spinner turns for ever. Timers run in
 * a hidden tab too, animations don't.
 */
async function motionEnd(element: HTMLElement): Promise<void> {
  const motions = [element, ...element.children]
    .flatMap((part) => part.getAnimations?.() ?? [])
    .filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity);
  if (motions.length === 0) return;
  const patience = new Promise((resolve) => setTimeout(resolve, 600));
  await Promise.race([Promise.allSettled(motions.map((motion) => motion.finished)), patience]);
}
