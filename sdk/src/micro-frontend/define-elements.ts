import type { Injector, Type } from '@angular/core';
import { createCustomElement, type NgElement } from '@angular/elements';

/** Defines the elements of a feature application. Call it in `ngDoBootstrap`. */
export function defineElements(injector: Injector, elements: Readonly<Record<string, Type<unknown>>>): void {
  for (const [name, component] of Object.entries(elements)) {
    const element = createCustomElement(component, { injector });
    if (element.observedAttributes.includes('title')) leaveNoTooltip(element.prototype);
    customElements.define(name, element);
  }
}

/**
 * Removes the attribute "title" when the input "title" is set. Otherwise the browser would also show it as a tooltip.
 */
function leaveNoTooltip(element: NgElement): void {
  const change = element.attributeChangedCallback;
  element.attributeChangedCallback = function (this: NgElement, name, before, value, namespace) {
    if (name === 'title' && value === null) return; // the last line below removes it
    change.call(this, name, before, value, namespace);
    if (name === 'title') this.removeAttribute('title');
  };
}
