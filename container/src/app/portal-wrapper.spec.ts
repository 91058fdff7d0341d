/*
 * Registers the wrapper as a custom element and checks that the portal's text appears when the
 * name arrives late.
 */
import { Component, inject, Injector, NgModule } from '@angular/core';
import { createCustomElement } from '@angular/elements';
import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { PortalRegistrationBase } from '../core';
import { PORTAL_ROOT_COMPONENT, PORTALS } from '../core/contract';
import { PortalWrapperComponent } from './portal-wrapper.component';

@Component({ template: 'a link' })
class LinkComponent {}

/**
 * The wrapper finds this module under the key `link` in `PORTALS`, and the module names the
 * component to show.
 */
@NgModule({ providers: [{ provide: PORTAL_ROOT_COMPONENT, useValue: LinkComponent }] })
class LinkModule extends PortalRegistrationBase {
  constructor() {
    super(inject(Injector), 'link');
  }
}

test('shows the portal even if its name is set after the element was added to the page', async () => {
  const portals = { link: { portalRootModule: async () => LinkModule } };
  TestBed.configureTestingModule({ providers: [{ provide: PORTALS, useValue: portals }] });
  const injector = TestBed.inject(Injector);
  // A page can define an element name only once, so another test needs a different name.
  customElements.define('test-portal-wrapper', createCustomElement(PortalWrapperComponent, { injector }));
  const element = document.createElement('test-portal-wrapper');
  document.body.append(element);
  // Until now the name is empty, so the template shows nothing.
  Object.assign(element, { name: 'link' });
  await vi.waitFor(() => expect(element.textContent).toBe('a link'));
  element.remove();
});
