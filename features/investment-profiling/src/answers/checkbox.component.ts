import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KitCard, KitFormField, KitOption } from '@tx-q7700/kit';
import type { AnswerChange, Question } from '../contract';

/** A list of choices. The customer can select several. */
@Component({
  selector: 'tmq-oip-checkbox',
  imports: [KitCard, KitFormField, KitOption],
  template: `
    <kit-form-field [hasError]="hasError()" [message]="errorMessage() ?? ''">
      <div role="group" [attr.aria-label]="question().text">
        <kit-card>
          @for (choice of question().multipleSelectForm?.choices; track $index) {
            <kit-option [checked]="value().includes(choice.value)" (checkedChange)="toggle(choice.value)">
              <h3>{{ choice.title }}</h3>
            </kit-option>
          }
        </kit-card>
      </div>
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxComponent {
  readonly question = input.required<Question>();
  /** The answers so far. */
  readonly value = input<readonly unknown[]>([]);
  /** Any string, even an empty one, marks the field as wrong. */
  readonly errorMessage = input<string | null>();
  /** Emits the choice that was clicked. The page adds it to the answers or removes it. */
  readonly changeEvent = output<AnswerChange>();

  protected readonly hasError = computed(() => typeof this.errorMessage() === 'string');

  protected toggle(value: unknown): void {
    this.changeEvent.emit({ controlName: this.question().controlName, value, questionType: 'MULTIPLE_SELECT' });
  }
}
