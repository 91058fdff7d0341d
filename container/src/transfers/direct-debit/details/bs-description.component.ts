/*
 * Lets a text be read, edited, saved or discarded in place, while the parent owns the stored
 * value. The parent's text comes in through `setDescription` and fills a local draft, which the
 * field edits through two-way binding. Saving emits the draft and leaves storing it to the parent;
 * cancelling copies the parent's text back. The editing flag decides whether the counter and the
 * buttons or the edit icon are shown.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  linkedSignal,
  numberAttribute,
  output,
  signal,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFormField, KitIcon, KitInput } from '@tx-q7700/kit';
import { RegexInputDirective } from '../../../core';

/** The customer's own description of a direct debit agreement, which he can edit in place. */
@Component({
  selector: 'tmq-bs-description',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormsModule, KitButton, KitFormField, KitIcon, KitInput, RegexInputDirective, TranslatePipe],
  template: `
    @if (disabled()) {
      <p class="text">{{ description() || ('recurring-payments.bs-details.no-description' | translate) }}</p>
    } @else {
      <kit-form-field [counter]="isEditing()">
        <input
          kitInput
          id="descriptionInput"
          [attr.aria-label]="'recurring-payments.bs-details.edit-description.label-description' | translate"
          [placeholder]="'recurring-payments.bs-details.edit-description.customer-agreement-name' | translate"
          [tmqRegexInput]="regex()"
          [maxlength]="maxLength()"
          [(ngModel)]="description"
          (focus)="isEditing.set(true)"
          (input)="isEditing.set(true)"
          (keydown.enter)="save()"
        />
        @if (!isEditing()) {
          <kit-icon slot="suffix" id="edit-icon" name="edit" />
        }
      </kit-form-field>
      @if (isEditing()) {
        <div class="buttons">
          <button kitButton type="button" id="save-btn" size="sm" attentionLevel="1" (click)="save()">
            {{ 'recurring-payments.bs-details.edit-description.save-btn' | translate }}
          </button>
          <button
            kitButton
            type="button"
            iconOnly
            id="cancel-btn"
            size="sm"
            attentionLevel="3"
            [attr.aria-label]="'recurring-payments.bs-details.edit-description.cancel-btn' | translate"
            (click)="cancel()"
          >
            <kit-icon name="close" />
          </button>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .text {
      padding-inline-start: var(--kit-space-m);
    }
    .buttons {
      display: flex;
      gap: var(--kit-space-s);
      justify-content: flex-end;
    }
  `,
})
export class BsDescriptionComponent {
  /**
   * A missing description, null or undefined, becomes an empty text here, so the draft and the
   * emitted value are strings.
   */
  readonly setDescription = input('', { transform: (text: string | null | undefined) => text ?? '' });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly regex = input<string | RegExp>('');
  readonly maxLength = input(32, { transform: numberAttribute });
  readonly saveDescription = output<string>();

  /**
   * A writable draft that starts again from `setDescription` when that input changes. If the
   * parent sends an equal text, the draft stays: with "Rent" stored and "Rent flat" typed,
   * receiving "Rent" once more keeps "Rent flat".
   */
  protected readonly description = linkedSignal(() => this.setDescription());
  /**
   * Set on focus and also on input, because saving with Enter leaves the focus in the field.
   * Typing on then brings the buttons back without a new focus event.
   */
  protected readonly isEditing = signal(false);

  protected save(): void {
    this.isEditing.set(false);
    // Emits even if the text is unchanged; the parent has to compare it.
    this.saveDescription.emit(this.description());
  }

  protected cancel(): void {
    this.isEditing.set(false);
    // Needed because the input has not changed, so the linked signal would not reset itself.
    this.description.set(this.setDescription());
  }
}
