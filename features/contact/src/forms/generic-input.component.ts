/*
 * Renders one question of a form by switching on its `controlType`. Each control is bound through
 * `formControlName` to the control named by `key`, so the given `FormGroup` must contain that key;
 * the adapter ensures this by building the group from the same questions. Answers go straight into
 * that group, and the component emits nothing. A dropdown stores the translated text of the
 * option, such as `Housing`, while a radio group translates just the label and stores `value`
 * unchanged, such as `false`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonRadio, IonRadioGroup, IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { ControlType, type FormInput } from './contact-form';
import { TranslateOptionsArrayPipe, TranslateStringArrayPipe } from './translate-options.pipe';

/** Shows a question of a form, with the control for its type. */
@Component({
  selector: 'contact-generic-input',
  imports: [
    IonRadio,
    IonRadioGroup,
    IonSelect,
    IonSelectOption,
    KitFormField,
    KitInput,
    ReactiveFormsModule,
    TranslateOptionsArrayPipe,
    TranslatePipe,
    TranslateStringArrayPipe,
  ],
  template: `
    @if (form(); as form) {
      @let question = input();
      @let placeholder = question.placeholder ? (question.placeholder | translate) : '';
      <kit-form-field [formGroup]="form" [label]="question.labelKey | translate" [counter]="!!question.maxlength">
        @switch (question.controlType) {
          @case (ControlType.DROPDOWN) {
            <ion-select
              interface="popover"
              [id]="question.key"
              [formControlName]="question.key"
              [placeholder]="placeholder"
            >
              @for (text of question.options | translateStringArray; track text) {
                <ion-select-option [value]="text">{{ text }}</ion-select-option>
              }
            </ion-select>
          }
          @case (ControlType.TEXT_AREA) {
            <textarea
              kitInput
              rows="5"
              [id]="question.key"
              [formControlName]="question.key"
              [placeholder]="placeholder"
              [attr.maxlength]="question.maxlength ?? LONGEST"
            ></textarea>
          }
          @case (ControlType.RADIOGROUP) {
            <ion-radio-group [id]="question.key" [formControlName]="question.key">
              @for (option of question.optionsKeyVal | translateOptionsArray; track option.value) {
                <ion-radio labelPlacement="end" justify="start" [value]="option.value">{{ option.label }}</ion-radio>
              }
            </ion-radio-group>
          }
          @case (ControlType.INPUT_FIELD) {
            <input
              kitInput
              [type]="question.type ?? 'text'"
              [id]="question.key"
              [formControlName]="question.key"
              [placeholder]="placeholder"
              [attr.maxlength]="question.maxlength ?? LONGEST"
            />
          }
        }
      </kit-form-field>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericInputComponent {
  /**
   * Inside the class the bare name `input` still means the imported function, so the next field
   * can call it although this one has the same name.
   */
  readonly input = input.required<FormInput>();
  /**
   * Not required: the template renders nothing as long as no form is given.
   */
  readonly form = input<FormGroup>();

  protected readonly ControlType = ControlType;
  /**
   * The limit for text controls of questions without a `maxlength`. A question with 1000 gets 1000
   * and a counter; one without gets 9999 and no counter.
   */
  protected readonly LONGEST = 9999;
}
