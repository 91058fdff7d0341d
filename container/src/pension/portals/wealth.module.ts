/*
 * Defines the custom element `wealth-tmq-portal`, which renders the portal given by `name` and
 * stays empty without one.
 */
import { ChangeDetectionStrategy, Component, inject, Injector, input, NgModule } from '@angular/core';
import { createCustomElement } from '@angular/elements';
import { PortalComponent } from '../../core';

/** Shows the portal of the container that a feature application asks for by name. */
@Component({
  selector: 'tmq-wealth-portal',
  imports: [PortalComponent],
  template: `
    @if (name(); as name) {
      <tmq-portal [name]="name" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class WealthPortalComponent {
  readonly name = input<string>();
}

@NgModule()
export class WealthModule {
  constructor() {
    // The browser allows one definition per element name, and a second `define` would throw. That
    // makes creating the module again harmless.
    if (customElements.get('wealth-tmq-portal')) return;
    customElements.define(
      'wealth-tmq-portal',
      createCustomElement(WealthPortalComponent, { injector: inject(Injector) }),
    );
  }
}
