/*
 * Connects one form control to the form's answers. The constructor turns the model's validators
 * into control rules, fills the control with the stored answer through a converter, and reports
 * later changes as `data` and `validity` events. The template binds `formControl` and reads
 * `maxLength` and `showCounter$`.
 */
import { FormControl } from '@angular/forms';
import { defer, map, merge, type Observable, startWith } from 'rxjs';
import type { DynamicFormRegistryService } from '../dynamic-form-registry.service';
import type { DynamicFormData, FormValue, PageElementEvent, PageElementInstance, PageElementModel } from '../models';

/** Converts between the stored answer and the value of the input control. */
export interface ValueConverter<T> {
  /**
   * Receives `undefined` if there is no answer yet, so it has to supply an empty value of its own.
   */
  importValue(value: FormValue | undefined): T;
  exportValue(value: T): FormValue;
}

const asTyped: ValueConverter<string> = {
  // A stored list, a date or a missing answer becomes an empty text, so the control never starts
  // with a value that is not a string.
  importValue: (value) => (typeof value === 'string' ? value : ''),
  exportValue: (text) => text,
};

/** The state of an element with one input control. */
export class InputElementInstance<T = string> implements PageElementInstance {
  readonly formControl: FormControl<T>;
  /** The maximum number of characters, if there is one. */
  readonly maxLength?: number;
  readonly showCounter$: Observable<boolean>;
  readonly events$: Observable<PageElementEvent>;

  constructor(
    readonly model: PageElementModel,
    data: DynamicFormData,
    registry: DynamicFormRegistryService,
    converter = asTyped as unknown as ValueConverter<T>,
  ) {
    const { key = '', validators = [] } = model;
    const rules = validators.map((entry) => {
      const validator = registry.genericValidators.get(entry.type);
      // An unknown type stops the construction, so a rule in the model cannot be dropped
      // unnoticed.
      if (!validator) throw new Error(`No validator of type ${entry.type}`);
      return validator.factory(entry);
    });
    const maxLength = validators.find(({ type }) => type === 'maxLength')?.['maxLength'];
    if (maxLength !== undefined) this.maxLength = Number(maxLength);

    const control = new FormControl(converter.importValue(data[key]), { validators: rules, nonNullable: true });
    this.formControl = control;
    // `defer` reads the value at each subscription, so a field that is shown again starts with its
    // current text. With a maximum of 100, the counter appears from 90 characters; without a
    // maximum, it stays hidden.
    this.showCounter$ = defer(() => control.valueChanges.pipe(startWith(control.value))).pipe(
      map((value) => this.maxLength !== undefined && String(value ?? '').length >= 0.9 * this.maxLength),
    );
    // Only changes are reported, not the imported value. For each change, Angular emits the value
    // before the status, so `data` comes before `validity`.
    this.events$ = merge(
      control.valueChanges.pipe(
        map((value) => ({ type: 'data' as const, data: { [key]: converter.exportValue(value) } })),
      ),
      control.statusChanges.pipe(map((status) => ({ type: 'validity' as const, valid: status === 'VALID' }))),
    );
  }

  isValid(): boolean {
    return this.formControl.valid;
  }
}
