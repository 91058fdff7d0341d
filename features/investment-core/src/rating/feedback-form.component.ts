/*
 * Shows a form with one text area and emits its text on submit. There is no validation, so an
 * empty text is emitted as well and the parent decides what it means.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFormField, KitInput } from '@tx-q7700/kit';

/** A comment that the customer can add to his rating. */
@Component({
  selector: 'cx3-feedback-form',
  imports: [KitButton, KitFormField, KitInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <form class="kit-stack" [formGroup]="form" (ngSubmit)="comment.emit(form.value.comment ?? '')">
      <p id="cx3-feedback-title" class="kit-center">{{ 'rating-in-app.feedback-form-title' | translate }}</p>
      <kit-form-field>
        <textarea kitInput rows="4" aria-labelledby="cx3-feedback-title" formControlName="comment"></textarea>
      </kit-form-field>
      <button kitButton type="submit" size="sm">{{ 'rating-in-app.feedback-form-send-button' | translate }}</button>
    </form>
  `,
  styles: `
    button {
      justify-self: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackFormComponent {
  readonly comment = output<string>();
  /**
   * The control's name must match `formControlName` in the template. Its value can be null by
   * type, for example after a reset, so the template falls back to an empty string.
   */
  protected readonly form = new FormGroup({ comment: new FormControl('') });
}
