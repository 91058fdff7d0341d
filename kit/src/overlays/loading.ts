/*
 * Keeps a single spinner layer in the page's shared overlay stack. No variable holds it: showing
 * finds the element again by its classes, and hiding finds it by its kind in the stack, so
 * separately built callers work on the same overlay.
 */
import { addLayer, focusLayer, type Layer, layers, removeLayer } from './stack';

/**
 * Shows the loading overlay. There is one for the whole page, without Angular, so that one application can hide what
 * another has shown.
 */
export function showLoading(document: Document, text: string, showBackdrop: boolean): void {
  // An overlay that is already closing doesn't count, so a new one is created then. A reused
  // element keeps the label it was created with.
  const shown = document.querySelector<HTMLElement>('.kit-overlay.kit-loading:not(.is-closing)');
  const element = shown ?? create(document, text);
  element.classList.toggle('is-clear', !showBackdrop);
  // With loading already on top, only the backdrop changes. Under another overlay, it goes through
  // `addLayer` again.
  if (layers(document).at(-1)?.kind === 'loading') return;
  const layer: Layer = {
    kind: 'loading',
    isBlocking: true,
    isClosing: false,
    dismiss: () => undefined,
    close: () => removeLayer(element),
  };
  addLayer(element, layer);
  focusLayer(element);
}

export async function hideLoading(document: Document): Promise<void> {
  // With no loading layer open the list is empty, and this resolves at once.
  await Promise.all(
    layers(document)
      .filter(({ kind, isClosing }) => kind === 'loading' && !isClosing)
      .map((layer) => layer.close()),
  );
}

function create(document: Document, text: string): HTMLElement {
  const part = (className: string) => Object.assign(document.createElement('div'), { className });
  const element = part('kit-overlay kit-loading');
  const status = part('kit-spinner lg');
  status.tabIndex = -1;
  status.role = 'status';
  status.ariaLabel = text;
  element.append(part('kit-backdrop'), status);
  return element;
}
