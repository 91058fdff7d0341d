import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PortalComponent, PortalAvailableDirective } from '../core';

/** Shows a portal of the container inside a feature application. */
@Component({
  selector: 'tmq-portal-content',
  imports: [PortalComponent, PortalAvailableDirective],
  // An application that binds the name sets it only once the element stands on its page.
  template: `
    @if (name()) {
      <tmq-portal *tmqIfPortalAvailable="name()" [name]="name()" [data]="data()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PortalWrapperComponent {
  readonly name = input('');
  readonly data = input<unknown>();
}
