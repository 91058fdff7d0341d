import type { Injector, Type } from '@angular/core';
import { createCustomElement, type NgElement } from '@angular/elements';

/** Defines the elements of a feature application, by name; call it in `ngDoBootstrap`. */
export function defineElements(injector: Injector, elements: Readonly<Record<string, Type<unknown>>>): void {
  for (const [name, component] of Object.entries(elements)) {
    const element = createCustomElement(component, { injector });
    if (element.observedAttributes.includes('title')) leaveNoTooltip(element.prototype);
    customElements.define(name, element);
  }
}

/**
 * An input "title" is no tooltip. Set as an attribute, or on the element before the application has loaded, it would stay
 * one.
 */
function leaveNoTooltip(element: NgElement): void {
  const change = element.attributeChangedCallback;
  element.attributeChangedCallback = function (this: NgElement, name, before, value, namespace) {
    if (name === 'title' && value === null) return; // taken away by the last line
    change.call(this, name, before, value, namespace);
    if (name === 'title') this.removeAttribute('title');
  };
}
