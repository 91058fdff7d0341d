/*
 * Edits two kinds of items through one form with an address and a value. A home keeps these as
 * `address` and `appraisals`, whereas a loan keeps them as `name` and `value`.
 * `populateInputFields` folds both layouts into the same two controls, and `isMortgage` decides
 * which layout `getChanges` and `getItem` use on the way out. The inputs sit in a spinner wrapper
 * until the customer's data has arrived or loading has failed.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput, KitLoading } from '@tx-q7700/kit';
import { type PropertyChange, WealthItemCompareUtil } from '../base';
import { ClassTypeEnum, selectWealthState, type WealthItem } from '../contract';
import { AddWealthItemComponent } from './add-wealth-item.component';
import { requiredTextField, valueField } from './form-fields';
import { ValueFieldComponent } from './value-field.component';
import { type EditedItem, WealthItemFormBase } from './wealth-item-form-base';

/** The editor for a home, or for a loan in a home. */
@Component({
  selector: 'my-finances-add-real-estate-item',
  imports: [
    AddWealthItemComponent,
    KitFormField,
    KitInput,
    KitLoading,
    ReactiveFormsModule,
    TranslatePipe,
    ValueFieldComponent,
  ],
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
      <form slot="form" [formGroup]="form">
        <my-finances-spinner-wrapper [loading]="isLoading()">
          <div class="fields">
            <kit-form-field [label]="'wealth.my-finances.add-real-estate-modal.address' | translate">
              <input kitInput id="address-input" name="address" maxlength="250" formControlName="address" />
            </kit-form-field>
            <my-finances-value-field [label]="valueLabel()" [control]="form.controls.value" />
          </div>
        </my-finances-spinner-wrapper>
      </form>
    </my-finances-add-wealth-item>
  `,
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddRealEstateItemComponent extends WealthItemFormBase {
  protected readonly usualCategory = 'REAL_ESTATE';
  protected readonly form = new FormGroup({ address: requiredTextField(), value: valueField() });

  /** The stored item, with only the part of its appraisals that can be changed here. */
  private readonly storedItem = this.wealthItem && {
    ...this.wealthItem,
    appraisals: this.wealthItem.appraisals?.slice(0, 1).map(({ value }) => ({ value })),
  };

  /** A stored item keeps its kind, even if its value changes from positive to negative. */
  private readonly isMortgage = computed(() =>
    this.wealthItem ? this.wealthItem.classType === ClassTypeEnum.MORTGAGE_WEALTH_ITEM : this.isDebt(),
  );

  /**
   * `isLoading` depends on this signal, so the spinner goes away by itself once the state has a
   * customer id or an error.
   */
  private readonly state = this.store.selectSignal(selectWealthState);
  /** If the editor is opened by its address, the customer's data may not be loaded yet. */
  protected readonly isLoading = computed(() => !this.state().customerId && !this.state().status.error);

  /**
   * The default for `value` reads `appraisals`, which must therefore come before it in the
   * pattern. A home without `value` but with a first appraisal of 3000000 shows 3000000; a loan
   * named "Elm Road 1" with a value of -900000 shows that name and -900000.
   */
  protected populateInputFields({ address, name = '', appraisals, value = appraisals?.[0]?.value }: WealthItem): void {
    this.form.setValue({ address: address || name, value: value?.amount || null });
  }

  /**
   * A loan is compared by its single value, a home by its appraisals. The home comparison gets
   * `storedItem`, whose list is cut to the value of the first appraisal, because the form has no
   * input for appraisal dates or older entries.
   */
  protected getChanges(): PropertyChange[] {
    const { address, value } = this.form.getRawValue();
    return [
      WealthItemCompareUtil.getAddressCompareObject(address, this.wealthItem),
      this.isMortgage()
        ? WealthItemCompareUtil.getValueCompareObject(value, this.isDebt(), this.wealthItem)
        : WealthItemCompareUtil.getAppraisalsCompareObject(value, this.isDebt(), this.storedItem),
    ];
  }

  /**
   * The kind comes from `isMortgage`, not from the sign of the entered value, so the layout
   * matches the one that `getChanges` compared.
   */
  protected getItem(): EditedItem {
    const { address, value } = this.form.getRawValue();
    if (!this.isMortgage())
      return {
        classType: ClassTypeEnum.REAL_ESTATE_WEALTH_ITEM,
        address,
        appraisals: this.toAppraisals(value),
      };
    // The form has no inputs for these three, so a stored loan's own values are carried over. The
    // fallback to an empty object is needed for a new loan, because destructuring undefined would
    // throw; it then gets "UNKNOWN" and no creditor.
    const { creditor = '', mortgageType = 'UNKNOWN', nonShareableMortgage = false } = this.wealthItem ?? {};
    // The address text is saved as the loan's `name`, which is where `populateInputFields` finds
    // it again.
    return {
      classType: ClassTypeEnum.MORTGAGE_WEALTH_ITEM,
      name: address,
      value: this.toAmount(value, this.wealthItem?.value?.currencyCode),
      creditor,
      mortgageType,
      nonShareableMortgage,
    };
  }
}
