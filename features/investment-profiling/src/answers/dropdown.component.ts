/*
 * Shows the choices of a question in a popover and emits the selected value with the question's
 * `controlName`. It keeps no selection of its own: the page is expected to pass the answer back in
 * through `value`.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import type { AnswerChange, Question } from '../contract';
import { FormFieldComponent } from './form-field.component';

/** A dropdown, for questions with many choices. */
@Component({
  selector: 'tmq-oip-dropdown',
  imports: [FormFieldComponent, IonSelect, IonSelectOption],
  template: `
    @let question = this.question();
    <tmq-oip-form-field [hasError]="error()" [message]="error() ? question.validation?.required?.errorMessage : ''">
      <ion-select
        interface="popover"
        [attr.aria-label]="question.text"
        [placeholder]="question.singleSelectForm?.placeholder ?? ''"
        [value]="value()"
        (ionChange)="changeEvent.emit({ controlName: question.controlName, value: $event.detail.value })"
      >
        @for (choice of question.singleSelectForm?.choices; track $index) {
          <ion-select-option [value]="choice.value">{{ choice.title }}</ion-select-option>
        }
      </ion-select>
    </tmq-oip-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DropdownComponent {
  /**
   * The choices and the placeholder come from `singleSelectForm`. If that is missing, the dropdown
   * is empty and no error is thrown.
   */
  readonly question = input.required<Question>();
  /** The answer so far. */
  readonly value = input<unknown>();
  /**
   * While this is false, the message of the `required` rule is held back.
   */
  readonly error = input(false, { transform: booleanAttribute });
  readonly changeEvent = output<AnswerChange>();
}
