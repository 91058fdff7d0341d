/*
 * Lets a customer add or edit a company, or a debt in the same category, through three inputs:
 * name, description and value. A stored item enters the form group through `populateInputFields`.
 * From there the same raw values go out in two shapes: `getChanges` pairs them with the stored
 * item, and `getItem` builds the fields of the item itself. The add, update and delete buttons
 * call handlers inherited from the base class.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { type PropertyChange, WealthItemCompareUtil } from '../base';
import { ClassTypeEnum, type WealthItem } from '../contract';
import { AddWealthItemComponent } from './add-wealth-item.component';
import { requiredTextField, textField, valueField } from './form-fields';
import { ValueFieldComponent } from './value-field.component';
import { type EditedItem, WealthItemFormBase } from './wealth-item-form-base';

/** The editor for a company, or for a debt of this category. */
@Component({
  selector: 'my-finances-add-business-item',
  imports: [AddWealthItemComponent, KitFormField, KitInput, ReactiveFormsModule, TranslatePipe, ValueFieldComponent],
  template: `
    <my-finances-add-wealth-item
      [headerText]="headerText()"
      [addButtonEnabled]="addButtonEnabled"
      [isIncomplete]="form.invalid"
      [deleteButtonEnabled]="!!wealthItem"
      (addButtonClicked)="onAddButtonClicked()"
      (updateButtonClicked)="updateButtonClicked()"
      (deleteButtonClicked)="onDeleteButtonClicked()"
    >
      <form slot="form" class="fields" [formGroup]="form">
        <kit-form-field [label]="'wealth.my-finances.add-business-modal.name-of-business' | translate">
          <input kitInput id="name-of-business-input" name="nameOfBusiness" maxlength="250" formControlName="name" />
        </kit-form-field>
        <kit-form-field [label]="'wealth.my-finances.add-business-modal.description' | translate">
          <input kitInput id="description-input" name="description" maxlength="250" formControlName="description" />
        </kit-form-field>
        <my-finances-value-field [label]="valueLabel()" [control]="form.controls.value" />
      </form>
    </my-finances-add-wealth-item>
  `,
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddBusinessItemComponent extends WealthItemFormBase {
  protected readonly usualCategory = 'BUSINESS';
  /**
   * The name is a required field and the description is not. While the group is invalid, the
   * template passes `isIncomplete` to the surrounding editor.
   */
  protected readonly form = new FormGroup({ name: requiredTextField(), description: textField(), value: valueField() });

  /**
   * An asset has the same label whether it is added or edited. A debt has one label for adding and
   * another for updating, chosen by whether a stored item exists.
   */
  protected override readonly valueLabel = computed(() => {
    if (!this.isDebt()) return 'wealth.my-finances.add-business-modal.value';
    return this.wealthItem
      ? 'wealth.my-finances.update-business-modal.debt'
      : 'wealth.my-finances.add-business-modal.debt';
  });

  /**
   * `setValue` throws if a control gets no entry, so missing texts become empty strings. An amount
   * of 0 becomes null and leaves the field empty, while -5000 is passed on with its sign.
   */
  protected populateInputFields({ name = '', description = '', value }: WealthItem): void {
    this.form.setValue({ name, description, value: value?.amount || null });
  }

  /**
   * The list has three entries even if nothing was edited. When an item is being added, the stored
   * item handed to the comparisons is undefined.
   */
  protected getChanges(): PropertyChange[] {
    const { name, description, value } = this.form.getRawValue();
    return [
      WealthItemCompareUtil.getNameCompareObject(name, this.wealthItem),
      WealthItemCompareUtil.getDescriptionCompareObject(description, this.wealthItem),
      WealthItemCompareUtil.getValueCompareObject(value, this.isDebt(), this.wealthItem),
    ];
  }

  /**
   * A debt gets the same class type as a company. The stored currency code is passed along with
   * the new number; for a new item it is undefined.
   */
  protected getItem(): EditedItem {
    const { name, description, value } = this.form.getRawValue();
    return {
      classType: ClassTypeEnum.BUSINESS_WEALTH_ITEM,
      name,
      description,
      value: this.toAmount(value, this.wealthItem?.value?.currencyCode),
    };
  }
}
