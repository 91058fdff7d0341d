import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import type { ChoiceModel } from './choice';
import type { InputElementInstance } from './input-element-instance';

/** One choice of a few that all show. */
@Component({
  selector: 'cvx-radio-group',
  imports: [IonRadio, IonRadioGroup, ReactiveFormsModule],
  host: { class: 'kit-field' },
  template: `
    @if (model().label; as label) {
      <span class="label">{{ label }}</span>
    }
    <ion-radio-group class="choices" [attr.aria-label]="model().label" [formControl]="instance().formControl">
      @for (option of model().options; track option.value) {
        <ion-radio labelPlacement="end" justify="start" [value]="option.value">{{ option.label }}</ion-radio>
      }
    </ion-radio-group>
  `,
  styleUrl: './choices.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RadioGroupComponent {
  readonly model = input.required<ChoiceModel>();
  readonly instance = input.required<InputElementInstance>();
}
