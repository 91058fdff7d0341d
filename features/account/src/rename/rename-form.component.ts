/*
 * Lets the customer edit a name and hands the result to the parent. The parent supplies the rules,
 * which ngOnInit binds to the control, and error() turns the control's first validation error into
 * a text key for the field. Enter in the field clicks the save button, so both ways of saving take
 * the same path through kitNext, whose next event emits the current value.
 */
import { ChangeDetectionStrategy, Component, input, type OnInit, output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitFormField, KitInput, KitNext } from '@tx-q7700/kit';
import { type FormConfiguration, validateName } from './form-configuration';

const ERRORS: Readonly<Partial<Record<string, string>>> = {
  required: 'rename-form.errors.required',
  'whitespace-only': 'rename-form.errors.whitespace-only',
  maxlength: 'rename-form.errors.maxlength',
  pattern: 'rename-form.errors.pattern',
  'reserved-name': 'rename-form.errors.reserved-name',
  'name-already-used': 'rename-form.errors.name-already-used',
};

/** Asks for a name, and emits it when it follows the rules. */
@Component({
  selector: 'app-rename-form',
  imports: [KitButton, KitFooter, KitFormField, KitInput, KitNext, ReactiveFormsModule, TranslatePipe],
  template: `
    <kit-form-field [label]="label()" [hasError]="!!error()" [message]="error() ?? '' | translate">
      <input kitInput data-testid="name" enterkeyhint="done" [formControl]="name" (keydown.enter)="save.click()" />
    </kit-form-field>
    <kit-footer>
      <button #save kitButton size="lg" data-testid="save" [kitNext]="name" (next)="submitName.emit(name.value)">
        {{ 'account-details.edit-accountname.save-btn' | translate }}
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RenameFormComponent implements OnInit {
  readonly label = input.required<string>();
  readonly formConfiguration = input.required<FormConfiguration>();
  readonly prefilledName = input<string>();
  readonly submitName = output<string>();

  protected readonly name = new FormControl('', { nonNullable: true });

  /**
   * Required inputs have no value yet in the constructor, so the validator is attached here. It
   * must come before setValue: setValidators alone doesn't validate, whereas setValue does, and so
   * the prefilled name is checked too. setValue leaves the control pristine, so no error appears
   * before the customer acts.
   */
  ngOnInit(): void {
    this.name.setValidators(({ value }) => validateName(value as string, this.formConfiguration()));
    this.name.setValue(this.prefilledName() ?? '');
  }

  protected error(): string | undefined {
    const { dirty, touched, errors } = this.name;
    // Shows one error at a time, the first key that validateName returned. A key that is missing
    // in ERRORS gives undefined, and the field then looks valid.
    return (dirty || touched) && errors ? ERRORS[Object.keys(errors)[0]] : undefined;
  }
}
