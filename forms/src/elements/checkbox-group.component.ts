import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { CheckboxGroupInstance, CheckboxGroupModel } from './checkbox-group-instance';

/** Any choice of a few that all show. */
@Component({
  selector: 'cvx-checkbox-group',
  imports: [IonCheckbox, KitCard, KitItem],
  host: { class: 'kit-field', role: 'group', '[attr.aria-label]': 'model().label' },
  template: `
    @if (model().label; as label) {
      <p class="label">{{ label }}</p>
    }
    <kit-card>
      @for (option of model().options; track option.value) {
        <kit-item>
          <ion-checkbox
            labelPlacement="end"
            justify="start"
            [checked]="instance().selected.get(option.value)"
            (ionChange)="instance().onOptionValueChange(option.value, $event.detail.checked)"
          >
            {{ option.label }}
          </ion-checkbox>
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxGroupComponent {
  readonly model = input.required<CheckboxGroupModel>();
  readonly instance = input.required<CheckboxGroupInstance>();
}
