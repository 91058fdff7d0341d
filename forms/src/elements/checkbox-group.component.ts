import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import type { CheckboxGroupInstance, CheckboxGroupModel } from './checkbox-group-instance';

/** Any choice of a few that all show. */
@Component({
  selector: 'cvx-checkbox-group',
  imports: [IonCheckbox],
  host: { class: 'kit-field', role: 'group', '[attr.aria-label]': 'model().label' },
  template: `
    @if (model().label; as label) {
      <span class="label">{{ label }}</span>
    }
    <div class="choices">
      @for (option of model().options; track option.value) {
        <ion-checkbox
          labelPlacement="end"
          justify="start"
          [checked]="instance().selected.get(option.value)"
          (ionChange)="instance().onOptionValueChange(option.value, $event.detail.checked)"
        >
          {{ option.label }}
        </ion-checkbox>
      }
    </div>
  `,
  styleUrl: './choices.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxGroupComponent {
  readonly model = input.required<CheckboxGroupModel>();
  readonly instance = input.required<CheckboxGroupInstance>();
}
