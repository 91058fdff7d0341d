import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PortalComponent, PortalAvailableDirective } from '../core';

/** Shows a portal of the container inside a feature application. */
@Component({
  selector: 'tmq-portal-content',
  imports: [PortalComponent, PortalAvailableDirective],
  // An application may set the name after the element was added to its page.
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
