/*
 * Shows a text field and a submit button, and reports them through two separate outputs. The text
 * leaves with the field's `change` event, while the button's output carries no value. The parent
 * must therefore keep the last emitted text until the customer submits or closes the modal.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton, KitFormField, KitInput } from '@tx-q7700/kit';
import type { AppRatingProps } from './app-rating-config';

/** Asks for a comment. */
@Component({
  selector: 'tmq-oip-general-feedback',
  imports: [KitButton, KitFormField, KitInput],
  template: `
    @let texts = config().generalFeedbackConfiguration;
    <div class="kit-stack">
      <p id="general-feedback-question" class="kit-center">{{ texts?.description }}</p>
      <kit-form-field counter>
        <textarea
          #field
          kitInput
          id="general-feedback"
          rows="4"
          maxlength="1024"
          aria-labelledby="general-feedback-question"
          (change)="valueChanged.emit(field.value)"
        ></textarea>
      </kit-form-field>
      <button kitButton type="button" id="submit-rating" size="sm" (click)="submitClicked.emit()">
        {{ texts?.submitButtonText }}
      </button>
    </div>
  `,
  styles: `
    p {
      white-space: pre-line;
    }
    button {
      justify-self: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GeneralFeedbackComponent {
  /**
   * The default is an empty object, so the template renders without texts until the parent sets a
   * configuration.
   */
  readonly config = input<AppRatingProps>({});
  /** Emits when the customer leaves the field. */
  readonly valueChanged = output<string>();
  /**
   * Moving from an edited field to the button fires `change` before `click`, so the parent already
   * has the text.
   */
  readonly submitClicked = output();
}
