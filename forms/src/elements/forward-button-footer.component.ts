/*
 * Shows the model's text as plain text on a large button inside a kit footer. A click calls
 * `forward()` on the navigation instance, which emits a navigation event; the component keeps no
 * state and does not change the page itself.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitButton, KitFooter } from '@tx-q7700/kit';
import type { NavigationElementInstance } from './navigation-element-instance';
import type { TextModel } from './text-model';

/** A footer with one large button to the next page. */
@Component({
  selector: 'cvx-forward-button-footer',
  imports: [KitButton, KitFooter],
  template: `
    <kit-footer>
      <button kitButton size="lg" (click)="instance().forward()">{{ model().text }}</button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ForwardButtonFooterComponent {
  readonly model = input.required<TextModel>();
  readonly instance = input.required<NavigationElementInstance>();
}
