/*
 * Draws one checkbox per option and passes each change on to the instance, which holds the ticks.
 * The component keeps no copy: the template and the invalid class read the instance again when a
 * change event has marked the view for checking.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitOption } from '@tx-q7700/kit';
import type { CheckboxGroupInstance, CheckboxGroupModel } from './checkbox-group-instance';
import { groupName } from './group-name';

/** Checkboxes: the customer can choose several options. */
@Component({
  selector: 'cvx-checkbox-group',
  imports: [KitOption],
  host: {
    class: 'kit-field',
    role: 'group',
    '[attr.aria-label]': 'name()',
    '[class.ng-invalid]': '!instance().isValid()',
  },
  template: `
    @if (model().label; as label) {
      <span class="label">{{ label }}</span>
    }
    <div class="kit-options">
      @for (option of model().options; track option.value) {
        <kit-option
          [checked]="instance().selected.get(option.value)"
          (checkedChange)="instance().onOptionValueChange(option.value, $event)"
        >
          <h3>{{ option.label }}</h3>
        </kit-option>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxGroupComponent {
  readonly model = input.required<CheckboxGroupModel>();
  readonly instance = input.required<CheckboxGroupInstance>();
  /**
   * Passes a function, because a required input can't be read yet while the fields are
   * initialized.
   */
  protected readonly name = groupName(() => this.model().label);
}
