/*
 * Passes a required name on to the custom element `wealth-tmq-portal`. The schema lets Angular
 * accept that unknown tag.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, input } from '@angular/core';

@Component({
  selector: 'wealth-tmq-portal-wrapper',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: '<wealth-tmq-portal [name]="name()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WealthPortalWrapperComponent {
  readonly name = input.required<string>();
}
