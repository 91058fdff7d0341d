/*
 * Renders the model's text as the label of a button. A click calls `forward()` on the navigation
 * instance, which emits the event; the template does not read `forwardEnabled$`, so the button
 * looks the same whatever the page validity.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitButton } from '@tx-q7700/kit';
import type { NavigationElementInstance } from './navigation-element-instance';
import type { TextModel } from './text-model';

/** A button to the next page. */
@Component({
  selector: 'cvx-forward-button',
  imports: [KitButton],
  template: `<button kitButton (click)="instance().forward()">{{ model().text }}</button>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ForwardButtonComponent {
  readonly model = input.required<TextModel>();
  readonly instance = input.required<NavigationElementInstance>();
}
