/*
 * Renders a form with one number field and a submit button. Typing writes through `ngModel` into
 * the `monthlyIncome` model, so a parent with a two-way binding already has the number when the
 * form is submitted. Submitting emits `confirmed` without a value, and the parent takes the number
 * from its own bound signal.
 */
import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFormField, KitInput, KitNumber } from '@tx-q7700/kit';

/** Asks for the monthly income if a graph needs it. */
@Component({
  selector: 'income-field',
  imports: [FormsModule, KitButton, KitFormField, KitInput, KitNumber, TranslatePipe],
  styles: `
    form {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xs);
      align-items: end;
    }

    kit-form-field {
      flex: 1 1 12rem;
      max-width: 20rem;
    }

    /* Aligns the button with the input. The field reserves this space for an error message. */
    button {
      margin-bottom: 1.625rem;
    }
  `,
  template: `
    <form (ngSubmit)="confirmed.emit()">
      <kit-form-field [label]="'risk-insurance.income-field.label' | translate">
        <input
          kitInput
          kitNumber
          name="monthlyIncome"
          data-testid="monthly-income"
          [decimals]="0"
          [placeholder]="placeholder()"
          [(ngModel)]="monthlyIncome"
        />
      </kit-form-field>
      <button kitButton type="submit" attentionLevel="2" data-testid="confirm-income">{{ buttonText() }}</button>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncomeFieldComponent {
  /**
   * Null until a number is entered. Submitting doesn't check it, so a handler of `confirmed` must
   * cope with null and 0.
   */
  readonly monthlyIncome = model<number | null>(null);
  readonly placeholder = input.required<string>();
  readonly buttonText = input.required<string>();
  readonly confirmed = output();
}
