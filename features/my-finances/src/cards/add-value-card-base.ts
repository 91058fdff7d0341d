import { computed, Directive, inject } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { NEW_WEALTH_ITEM } from '../contract';
import { ValueDebtUtil } from '../model';
import { ValueDebtCardBase } from './value-debt-card-base';

/** The card for homes or vehicles. It shows a button to add one while there is none. */
@Directive()
export abstract class AddValueCardBase extends ValueDebtCardBase {
  private readonly overlays = inject(Overlays);
  private readonly newItem = inject(NEW_WEALTH_ITEM);

  /** Address of the modal that adds a home or a vehicle. */
  protected abstract readonly addAddress: string;

  protected override readonly showAddButton = computed(() => this.manipulationAllowed() && !this.valueItems().length);
  protected override readonly allValuesExcluded = computed(() =>
    ValueDebtUtil.allItemsExcluded(this.valueItems(), this.messages()),
  );
  protected override readonly allDebtsExcluded = computed(() =>
    ValueDebtUtil.allItemsExcluded(this.debtItems(), this.messages()),
  );

  protected override add(): void {
    this.newItem.reset();
    this.newItem.category = this.category;
    void this.overlays.navigateToModal(this.addAddress);
  }
}
