/*
 * Wraps the projected control in a `kit-form-field` and turns missing texts into empty ones.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitFormField } from '@tx-q7700/kit';

/** A control with a label above it and a message below it. */
@Component({
  selector: 'tmq-oip-form-field',
  imports: [KitFormField],
  template: `
    <kit-form-field [label]="label() ?? ''" [message]="message() ?? ''" [hasError]="hasError()">
      <ng-content />
    </kit-form-field>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormFieldComponent {
  readonly label = input<string | null>();
  readonly message = input<string | null>();
  /**
   * The transform lets a parent write the bare attribute `hasError` to mean true.
   */
  readonly hasError = input(false, { transform: booleanAttribute });
}
