/*
 * Shows the choices of a question as radio buttons and reports the selected one. `choices` checks
 * the question, and `selected` combines the page's answer, the question's default and the latest
 * click. A click is shown at once and then emitted, without waiting for the answer to come back
 * through `value`.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { IonRadioGroup } from '@ionic/angular';
import { KitCard, KitFormField, KitOption } from '@tx-q7700/kit';
import type { AnswerChange, Question } from '../contract';
import { wellFormed } from './well-formed';

/** A list of choices. The customer selects one. */
@Component({
  selector: 'tmq-oip-choices',
  imports: [IonRadioGroup, KitCard, KitFormField, KitOption],
  template: `
    @if (choices(); as choices) {
      <kit-form-field [hasError]="error()" [message]="error() ? message() : ''">
        <ion-radio-group
          [attr.aria-label]="question().text"
          [value]="selected()"
          (ionChange)="choose($event.detail.value)"
        >
          <kit-card>
            @for (choice of choices; track $index) {
              <kit-option [value]="choice.value">
                <h3>{{ choice.title }}</h3>
              </kit-option>
            }
          </kit-card>
        </ion-radio-group>
      </kit-form-field>
    }
  `,
  styles: `
    kit-form-field ion-radio-group {
      justify-items: stretch;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicesComponent {
  readonly question = input.required<Question>();
  /** The answer so far. If there is none, the question's default is selected. */
  readonly value = input<unknown>();
  /**
   * The message of the `required` rule is shown only while this is true.
   */
  readonly error = input(false, { transform: booleanAttribute });
  readonly changeEvent = output<AnswerChange>();

  protected readonly choices = wellFormed(() => {
    // Leaves the default value out, so that it doesn't end up in the text of the error below.
    const { defaultValue: _private, ...question } = this.question();
    if (!question.singleSelectForm) throw new Error(`Error in question obj for choices: ${JSON.stringify(question)}`);
    return question.singleSelectForm.choices;
  });
  /**
   * A click overwrites this signal until the answer, the question or the choices change; then it
   * is computed again. A value that matches no choice selects nothing. The comparison is strict,
   * so the text '1' doesn't match the number 1.
   */
  protected readonly selected = linkedSignal(() => {
    const value = this.value() ?? this.question().defaultValue;
    return this.choices()?.find((choice) => choice.value === value)?.value;
  });
  protected readonly message = computed(() => this.question().validation?.required?.errorMessage ?? '');

  protected choose(value: unknown): void {
    // Set before emitting, so that the selection doesn't depend on the page's response.
    this.selected.set(value);
    this.changeEvent.emit({ controlName: this.question().controlName, value });
  }
}
