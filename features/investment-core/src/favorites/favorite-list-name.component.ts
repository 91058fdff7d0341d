/*
 * Provides the form control for a list's name together with the field that edits it. A parent
 * creates the control with `favoriteListName`, keeps it in its own form or class and passes it in,
 * so that both see the same value and validity.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';

/**
 * A name with 25 characters is valid, one with 26 is not.
 */
const maxLength = 25;

/**
 * `nonNullable` keeps the value a string: a reset goes back to `name` instead of null.
 */
export const favoriteListName = (name = ''): FormControl<string> =>
  new FormControl(name, { nonNullable: true, validators: [Validators.required, Validators.maxLength(maxLength)] });

@Component({
  selector: 'cx3-favorite-list-name',
  imports: [KitFormField, KitInput, ReactiveFormsModule, TranslatePipe],
  template: `
    <kit-form-field
      [label]="'favorites.create-list.name' | translate"
      [hasError]="control().dirty && control().invalid"
      [message]="message() | translate: { default: maxLength, max: control().errors?.['maxlength'] }"
    >
      <input kitInput type="text" data-testid="list-name" [formControl]="control()" />
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteListNameComponent {
  readonly control = input.required<FormControl<string>>();

  protected readonly maxLength = maxLength;

  /**
   * A method and not a computed signal, because the state of a form control isn't a signal and a
   * computed value would not follow it.
   */
  protected message(): string {
    const control = this.control();
    // An untouched empty field shows the default text, not an error.
    if (control.dirty && control.hasError('required')) return 'favorites.create-list.message.required';
    return control.hasError('maxlength')
      ? 'favorites.create-list.message.maxlength'
      : 'favorites.create-list.message.default';
  }
}
