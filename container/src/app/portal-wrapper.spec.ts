import { Component, inject, Injector, NgModule } from '@angular/core';
import { createCustomElement } from '@angular/elements';
import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { PortalRegistrationBase } from '../core';
import { PORTAL_ROOT_COMPONENT, PORTALS } from '../core/contract';
import { PortalWrapperComponent } from './portal-wrapper.component';

@Component({ template: 'a link' })
class LinkComponent {}

@NgModule({ providers: [{ provide: PORTAL_ROOT_COMPONENT, useValue: LinkComponent }] })
class LinkModule extends PortalRegistrationBase {
  constructor() {
    super(inject(Injector), 'link');
  }
}

test('a portal appears in an application that names it only once the element stands on its page', async () => {
  const portals = { link: { portalRootModule: async () => LinkModule } };
  TestBed.configureTestingModule({ providers: [{ provide: PORTALS, useValue: portals }] });
  const injector = TestBed.inject(Injector);
  customElements.define('test-portal-wrapper', createCustomElement(PortalWrapperComponent, { injector }));
  const element = document.createElement('test-portal-wrapper');
  document.body.append(element);
  Object.assign(element, { name: 'link' });
  await vi.waitFor(() => expect(element.textContent).toBe('a link'));
  element.remove();
});
