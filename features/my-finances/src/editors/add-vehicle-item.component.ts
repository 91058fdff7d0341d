/*
 * Lets a customer describe and value a vehicle by hand, or register a loan in one. A new item
 * starts with what an earlier car lookup left in `newItem`, so that the customer needn't type it
 * again. The registration number is the delicate field: it is put in capitals on every input and
 * checked against a pattern, both by a validator that makes the form invalid and by getters that
 * show the error. The value is stored as a manual appraisal, with external appraisals switched
 * off.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { type PropertyChange, WealthItemCompareUtil } from '../base';
import { ClassTypeEnum, type WealthItem } from '../contract';
import { AddWealthItemComponent } from './add-wealth-item.component';
import { requiredTextField, valueField } from './form-fields';
import { ValueFieldComponent } from './value-field.component';
import { type EditedItem, WealthItemFormBase } from './wealth-item-form-base';

/**
 * Accepts letters and digits of any script, spaces and hyphens: "ÆB 12-345" matches, "AB_12"
 * doesn't. An empty text matches too, so an untouched field shows no pattern error. The `u` flag
 * is required for `\p`. Adding a `g` flag would make `test` remember its position between calls
 * and give changing answers.
 */
const REGISTRATION_NUMBER = /^[\p{L}\p{N} -]*$/u;

/** The editor for a vehicle that the customer describes and values himself, or for a loan in a vehicle. */
@Component({
  selector: 'my-finances-add-vehicle-item',
  imports: [AddWealthItemComponent, KitFormField, KitInput, ReactiveFormsModule, TranslatePipe, ValueFieldComponent],
  template: `
    <my-finances-add-wealth-item
      [headerText]="headerText()"
      [addButtonEnabled]="addButtonEnabled"
      [isIncomplete]="form.invalid"
      [deleteButtonEnabled]="!!wealthItem"
      [backButtonHref]="isDebt() ? undefined : '../add-remote-vehicle-intro'"
      (addButtonClicked)="onAddButtonClicked()"
      (updateButtonClicked)="updateButtonClicked()"
      (deleteButtonClicked)="onDeleteButtonClicked()"
    >
      <form slot="form" class="fields" [formGroup]="form">
        <kit-form-field [label]="'wealth.my-finances.add-item-modal.description' | translate">
          <input kitInput id="description-input" name="description" maxlength="250" formControlName="description" />
        </kit-form-field>
        <kit-form-field
          [label]="'wealth.my-finances.add-vehicle-modal.registration-number' | translate"
          [hasError]="registrationNumberHasError"
          [message]="registrationNumberMessage | translate"
        >
          <input
            kitInput
            id="registration-number-input"
            name="registrationNumber"
            maxlength="20"
            autocapitalize="characters"
            formControlName="registrationNumber"
            (input)="capitalise($event)"
          />
        </kit-form-field>
        <my-finances-value-field [label]="valueLabel()" [control]="form.controls.value" />
      </form>
    </my-finances-add-wealth-item>
  `,
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddVehicleItemComponent extends WealthItemFormBase {
  protected readonly usualCategory = 'VEHICLE';
  /**
   * The 20 equals the `maxlength` of the input in the template; change them together.
   */
  protected readonly form = new FormGroup({
    description: requiredTextField(),
    registrationNumber: requiredTextField(20),
    value: valueField(),
  });

  /** The stored item, with only the part of its appraisals that can be changed here. */
  private readonly storedItem = this.wealthItem && {
    ...this.wealthItem,
    appraisals: this.wealthItem.appraisals
      ?.slice(0, 1)
      .map(({ value, appraisalType = 'MANUAL' }) => ({ value, appraisalType })),
  };

  /**
   * `addValidators` doesn't check the current value again. The pattern takes effect when a value
   * is next set, so it is added before the lookup data is filled in.
   */
  constructor() {
    super();
    this.form.controls.registrationNumber.addValidators(Validators.pattern(REGISTRATION_NUMBER));
    // `carInfo` is missing if no car was looked up, and the empty object keeps the destructuring
    // from throwing.
    const { description, licensePlateNumber } = this.newItem.carInfo ?? {};
    // Stored items are skipped, so lookup data can't replace their values. `capitalise` reacts to
    // typing alone, hence the capitals here.
    if (!this.wealthItem) this.form.patchValue({ description, registrationNumber: licensePlateNumber?.toUpperCase() });
  }

  /**
   * Tests the pattern directly instead of reading the control's errors, so an empty required field
   * isn't reported as a badly formed number.
   */
  protected get registrationNumberHasError(): boolean {
    return !REGISTRATION_NUMBER.test(this.form.controls.registrationNumber.value);
  }

  protected get registrationNumberMessage(): string {
    return this.registrationNumberHasError ? 'wealth.my-finances.add-vehicle-modal.registration-number-error' : '';
  }

  /**
   * Writing the value back moves the cursor to the end of the input, so its position is read
   * before and restored after. Typing "a" after the first letter of "AB12" gives "AaB12" with the
   * cursor at 2; the text becomes "AAB12" and the cursor stays at 2.
   */
  protected capitalise({ target }: Event): void {
    const field = target as HTMLInputElement;
    const cursor = field.selectionStart;
    this.form.controls.registrationNumber.setValue(field.value.toUpperCase());
    field.setSelectionRange(cursor, cursor);
  }

  /**
   * The first appraisal supplies the value. No appraisal, or an amount of 0, gives an empty field.
   */
  protected populateInputFields({ description = '', registrationNumber = '', appraisals }: WealthItem): void {
    this.form.setValue({ description, registrationNumber, value: appraisals?.[0]?.value.amount || null });
  }

  /**
   * The registration number's entry is built by hand and is listed even if both values are equal.
   * The appraisals are compared with `storedItem`, where an appraisal without a type counts as
   * "MANUAL".
   */
  protected getChanges(): PropertyChange[] {
    const { description, registrationNumber, value } = this.form.getRawValue();
    return [
      WealthItemCompareUtil.getDescriptionCompareObject(description, this.wealthItem),
      {
        propertyName: 'registrationNumber',
        newValue: registrationNumber,
        oldValue: this.wealthItem?.registrationNumber,
      },
      WealthItemCompareUtil.getVehicleAppraisalsCompareObject(value, this.isDebt(), this.storedItem),
    ];
  }

  /**
   * A loan in a vehicle gets the vehicle class type as well. "MANUAL" stands before the spread, so
   * a type already set by `toAppraisals` would take precedence.
   */
  protected getItem(): EditedItem {
    const { description, registrationNumber, value } = this.form.getRawValue();
    return {
      classType: ClassTypeEnum.VEHICLE_WEALTH_ITEM,
      description,
      registrationNumber,
      includeExternalAppraisals: false,
      appraisals: this.toAppraisals(value).map((appraisal) => ({ appraisalType: 'MANUAL', ...appraisal })),
    };
  }
}
