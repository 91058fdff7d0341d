import { computed, Directive, inject, type OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';
import { Store } from '@ngrx/store';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { filter, first, map, Subscription } from 'rxjs';
import { AmountSignUtil, type PropertyChange, SubscriptionBaseComponent, WealthItemCompareUtil } from '../base';
import {
  type Appraisal,
  NEW_WEALTH_ITEM,
  selectWealthState,
  type UnsavedWealthItem,
  WealthActions,
  type WealthCategory,
  type WealthItem,
} from '../contract';
import { injectEditorInput, injectIsDebt } from './editor-input';
import { HEADERS } from './headers';
import { injectItemChange } from './item-change';
import { WealthItemManipulationService } from './wealth-item-manipulation.service';

/** The fields that the editor of this kind of item sets. Owners, category and exclusions are set by common controls. */
export type EditedItem = Pick<UnsavedWealthItem, 'classType'> & Partial<UnsavedWealthItem>;

/** The base of all editors: adds, changes and deletes an item. Each editor defines its own fields. */
@Directive()
export abstract class WealthItemFormBase extends SubscriptionBaseComponent implements OnInit {
  private readonly manipulation = inject(WealthItemManipulationService);
  protected readonly store = inject(Store);
  protected readonly newItem = inject(NEW_WEALTH_ITEM);

  /** Undefined while an item is added. */
  protected readonly wealthItem = injectEditorInput()?.wealthItem;
  protected readonly isDebt = injectIsDebt();

  protected readonly ownership = toSignal(this.manipulation.getOwnershipObservable(), { requireSync: true });
  private readonly category = toSignal(this.manipulation.getCategoryObservable());
  private readonly excludeValueFromTotal = toSignal(this.manipulation.getExcludeItemValueObservable());
  private readonly excludeFromSharedView = toSignal(this.manipulation.getExcludeFromSharedViewObservable());
  private readonly commonChanges = toSignal(this.manipulation.getChangesObservable(), { requireSync: true });
  private readonly change = injectItemChange();

  /** The category of a new item, unless the customer has chosen another one. */
  protected abstract readonly usualCategory: WealthCategory;
  protected abstract readonly form: FormGroup;
  protected abstract populateInputFields(item: WealthItem): void;
  /** Returns one entry for each field of the form. */
  protected abstract getChanges(): PropertyChange[];
  protected abstract getItem(): EditedItem;

  protected readonly headerText = computed(() => {
    const header = HEADERS[this.wealthItem ? 'update' : 'add'][this.usualCategory];
    return this.isDebt() ? header.debt : header.value;
  });
  protected readonly valueLabel = computed((): string =>
    this.isDebt() ? 'wealth.my-finances.add-item-modal.debt' : 'wealth.my-finances.add-item-modal.value',
  );

  ngOnInit(): void {
    this.subscriptions.push(new Subscription(this.manipulation.setWealthItemUnderManipulation(this.wealthItem)));
    if (this.wealthItem) {
      this.populateInputFields(this.wealthItem);
      return;
    }
    this.manipulation.categoryChanged(this.newItem.category ?? this.usualCategory);
    const customerId = this.store.select(selectWealthState).pipe(
      map((state) => state.customerId),
      filter((id) => !!id),
      first(),
    );
    this.subscriptions.push(
      customerId.subscribe((id) => this.manipulation.ownershipChanged({ shares: [{ customerId: id, share: 1 }] })),
    );
  }

  /** The names of the properties that differ from the stored item. */
  protected get changedProperties(): string[] {
    return WealthItemCompareUtil.compareProperties([...this.getChanges(), ...this.commonChanges()]);
  }

  protected get hasAnyValueChanged(): boolean {
    return this.changedProperties.length > 0;
  }

  protected get addButtonEnabled(): boolean {
    return this.form.valid && this.ownership().shares.length > 0 && this.hasAnyValueChanged;
  }

  /** Makes the amount negative for a debt and positive for a value, whatever was typed. */
  protected toAmount(value: number | null, currencyCode = 'DKK'): Amount {
    const amount = value ?? 0;
    return {
      amount: this.isDebt() ? AmountSignUtil.toNegative(amount) : AmountSignUtil.toPositive(amount),
      currencyCode,
    };
  }

  /** Returns the current appraisal with the new value. Its source stays the same. */
  protected toAppraisals(value: number | null): Appraisal[] {
    const before = this.wealthItem?.appraisals?.[0];
    return [{ ...before, value: this.toAmount(value, before?.value.currencyCode) }];
  }

  protected async onAddButtonClicked(): Promise<void> {
    const item = { externalSource: false, ...this.getItem(), ...this.getCommonFields() };
    if (await this.change(WealthActions.postWealthItem({ item, isDebt: this.isDebt() }))) this.newItem.reset();
  }

  protected updateButtonClicked(): void {
    const item = { ...this.wealthItem!, ...this.getItem(), ...this.getCommonFields() };
    void this.change(WealthActions.updateWealthItem({ item, isDebt: this.isDebt(), delta: this.changedProperties }));
  }

  protected onDeleteButtonClicked(): void {
    void this.change(WealthActions.deleteWealthItem({ item: this.wealthItem!, isDebt: this.isDebt() }));
  }

  private getCommonFields() {
    return {
      category: this.category() ?? this.usualCategory,
      ownership: this.ownership(),
      excludeValueFromTotal: this.excludeValueFromTotal(),
      excludeFromSharedView: this.excludeFromSharedView(),
    };
  }
}
