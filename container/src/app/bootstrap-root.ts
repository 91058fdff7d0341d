import type { ApplicationRef } from '@angular/core';
import { createCustomElement } from '@angular/elements';
import { PortalWrapperComponent } from './portal-wrapper.component';
import { RootComponent } from './root.component';

/** Shows the app, and defines the element with which feature applications embed the container's portals. */
export function bootstrapRoot(app: ApplicationRef): void {
  app.bootstrap(RootComponent, 'tmq-root');
  customElements.define('tmq-portal-wrapper', createCustomElement(PortalWrapperComponent, { injector: app.injector }));
}
