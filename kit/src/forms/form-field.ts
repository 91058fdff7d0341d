import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Label, box and message around one input, dropdown, radio group or calendar. */
@Component({
  selector: 'kit-form-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-field', '[class.is-error]': 'hasError()' },
  template: `
    <!-- The content brings the control. -->
    <!-- eslint-disable-next-line @angular-eslint/template/label-has-associated-control -->
    <label>
      <span class="label">{{ label() }}</span>
      <span class="kit-field-box">
        <ng-content select="[slot=prefix]" />
        <ng-content />
        <ng-content select="[slot=suffix]" />
      </span>
    </label>
    <p class="kit-field-message" aria-live="polite">{{ message() }}</p>
  `,
})
export class KitFormField {
  readonly label = input('');
  readonly message = input('');
  readonly hasError = input(false, { transform: booleanAttribute });
  readonly counter = input(false, { transform: booleanAttribute });
}
