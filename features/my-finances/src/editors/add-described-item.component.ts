/*
 * Serves four kinds of items with one form that has a description and a value. The class type is
 * settled first, from the stored item or from the route, and the category, the owner choice and
 * the built item all follow from it. Pensions are the special case: they get their own list of
 * owners and a savings mark. As in the other editors, the form is filled from the stored item and
 * read back both as a list of changes and as an item.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { type PropertyChange, WealthItemCompareUtil } from '../base';
import { ClassTypeEnum, selectWealthState, WealthCategory, type WealthItem } from '../contract';
import { AddWealthItemComponent } from './add-wealth-item.component';
import { customersOf, type OwnershipConfig } from './controls/owners';
import { requiredTextField, valueField } from './form-fields';
import { ValueFieldComponent } from './value-field.component';
import { type EditedItem, WealthItemFormBase } from './wealth-item-form-base';

/** The kinds of items that have only a description and a value, with their usual categories. */
const DESCRIBED_KINDS = {
  [ClassTypeEnum.ACCOUNT_WEALTH_ITEM]: WealthCategory.ACCOUNT,
  [ClassTypeEnum.INVESTMENT_WEALTH_ITEM]: WealthCategory.INVESTMENT,
  [ClassTypeEnum.PENSION_WEALTH_ITEM]: WealthCategory.PENSION,
  [ClassTypeEnum.OTHER_WEALTH_ITEM]: WealthCategory.OTHER,
};

/**
 * The editor for an account in another bank, an investment, a pension or another item. The route decides which kind is
 * added.
 */
@Component({
  selector: 'my-finances-add-described-item',
  imports: [AddWealthItemComponent, KitFormField, KitInput, ReactiveFormsModule, TranslatePipe, ValueFieldComponent],
  template: `
    <my-finances-add-wealth-item
      [headerText]="headerText()"
      [addButtonEnabled]="addButtonEnabled"
      [isIncomplete]="form.invalid"
      [deleteButtonEnabled]="!!wealthItem"
      [ownershipConfig]="ownershipConfig()"
      (addButtonClicked)="onAddButtonClicked()"
      (updateButtonClicked)="updateButtonClicked()"
      (deleteButtonClicked)="onDeleteButtonClicked()"
    >
      <form slot="form" class="fields" [formGroup]="form">
        <kit-form-field [label]="'wealth.my-finances.add-item-modal.description' | translate">
          <input kitInput id="description-input" name="description" maxlength="250" formControlName="description" />
        </kit-form-field>
        <my-finances-value-field [label]="valueLabel()" [control]="form.controls.value" />
      </form>
    </my-finances-add-wealth-item>
  `,
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddDescribedItemComponent extends WealthItemFormBase {
  /**
   * The kind of a stored item wins over the route. Route data is untyped, so the compiler can't
   * check that the value is a key of `DESCRIBED_KINDS`; a new route must supply one of those four.
   * `inject` works here because field initializers run in the injection context.
   */
  private readonly classType: keyof typeof DESCRIBED_KINDS =
    this.wealthItem?.classType ?? inject(ActivatedRoute).snapshot.data['classType'];
  /**
   * Must stay below `classType`, since fields are initialized in order. "PensionWealthItem" gives
   * "PENSION", for example.
   */
  protected readonly usualCategory = DESCRIBED_KINDS[this.classType];
  protected readonly form = new FormGroup({ description: requiredTextField(), value: valueField() });

  /**
   * Read as a signal, so that the owner choices are worked out again when the customers in the
   * state change.
   */
  private readonly state = this.store.selectSignal(selectWealthState);
  /** A pension belongs to one person, so the customer chooses a single owner. */
  protected readonly ownershipConfig = computed((): OwnershipConfig | undefined => {
    // The other three kinds pass no configuration of their own to the surrounding editor.
    if (this.classType !== ClassTypeEnum.PENSION_WEALTH_ITEM) return undefined;
    // Each option gives one customer the whole item. With customers A and B there are two options,
    // A with share 1 and B with share 1, and none that splits the pension.
    const radioItems = customersOf(this.state()).map(({ id, name }) => ({
      id,
      label: name,
      ownership: { shares: [{ customerId: id, share: 1 }] },
    }));
    return { hasOwnRadioItems: true, radioItems };
  });

  /**
   * A stored amount of 0 becomes null, so the field is empty instead of showing a zero.
   */
  protected populateInputFields({ description = '', value }: WealthItem): void {
    this.form.setValue({ description, value: value?.amount || null });
  }

  /**
   * Covers the two form fields. The owner and the savings mark are not compared here.
   */
  protected getChanges(): PropertyChange[] {
    const { description, value } = this.form.getRawValue();
    return [
      WealthItemCompareUtil.getDescriptionCompareObject(description, this.wealthItem),
      WealthItemCompareUtil.getValueCompareObject(value, this.isDebt(), this.wealthItem),
    ];
  }

  /**
   * For kinds other than pensions, the spread of `false` adds nothing, so `calculatedAsSavings` is
   * absent. A stored pension with `false` keeps it, because `??` replaces just null and undefined.
   */
  protected getItem(): EditedItem {
    const { description, value } = this.form.getRawValue();
    return {
      classType: this.classType,
      description,
      value: this.toAmount(value, this.wealthItem?.value?.currencyCode),
      // A new pension counts as savings; otherwise the sums would leave it out.
      ...(this.classType === ClassTypeEnum.PENSION_WEALTH_ITEM && {
        calculatedAsSavings: this.wealthItem?.calculatedAsSavings ?? true,
      }),
    };
  }
}
