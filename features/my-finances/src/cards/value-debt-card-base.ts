import { computed, Directive, type Signal } from '@angular/core';
import { ValueDebtUtil } from '../model';
import { CategoryCardBase } from './category-card-base';

/** Keys of the texts. */
export interface CardTexts {
  title: string;
  empty: string;
  failed?: string;
  add?: string;
}

/** A card with what the customer owns above what he owes. All such cards share one template. */
@Directive()
export abstract class ValueDebtCardBase extends CategoryCardBase {
  protected readonly valueItems = computed(() => ValueDebtUtil.valueItems(this.items(), this.category));
  protected readonly debtItems = computed(() => ValueDebtUtil.debtItems(this.items(), this.category));
  protected readonly valueSum = computed(() => ValueDebtUtil.sumValue(this.items(), this.messages()));
  protected readonly debtSum = computed(() => ValueDebtUtil.sumDebt(this.items(), this.messages()));
  protected readonly summedValueConfig = computed(() => this.summarize(this.valueItems()));
  protected readonly summedDebtConfig = computed(() => this.summarize(this.debtItems(), true));

  protected abstract readonly texts: CardTexts;

  /** The customer is asked to add what he owns. */
  protected readonly showAddButton: Signal<boolean> = computed(() => false);
  /** Key of the text that says that some debts are missing. */
  protected readonly debtWarning: Signal<string | undefined> = computed(() => undefined);
  protected readonly allValuesExcluded: Signal<boolean> = computed(() => false);
  protected readonly allDebtsExcluded: Signal<boolean> = computed(() => false);

  protected add(): void {
    // Only cards with a button for it add something.
  }
}
