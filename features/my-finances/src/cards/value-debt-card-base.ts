import { computed, Directive, type Signal } from '@angular/core';
import { ValueDebtUtil } from '../model';
import { CategoryCardBase } from './category-card-base';

/** Translation keys. */
export interface CardTexts {
  title: string;
  empty: string;
  failed?: string;
  add?: string;
}

/** A card that shows values first, and debts below. All such cards share one template. */
@Directive()
export abstract class ValueDebtCardBase extends CategoryCardBase {
  protected readonly valueItems = computed(() => ValueDebtUtil.valueItems(this.items(), this.category));
  protected readonly debtItems = computed(() => ValueDebtUtil.debtItems(this.items(), this.category));
  protected readonly valueSum = computed(() => ValueDebtUtil.sumValue(this.items(), this.messages()));
  protected readonly debtSum = computed(() => ValueDebtUtil.sumDebt(this.items(), this.messages()));
  protected readonly summedValueConfig = computed(() => this.summarize(this.valueItems()));
  protected readonly summedDebtConfig = computed(() => this.summarize(this.debtItems(), true));

  protected abstract readonly texts: CardTexts;

  /** Whether to show a button that adds an item. */
  protected readonly showAddButton: Signal<boolean> = computed(() => false);
  /** Translation key of the warning that some debts are missing. */
  protected readonly debtWarning: Signal<string | undefined> = computed(() => undefined);
  protected readonly allValuesExcluded: Signal<boolean> = computed(() => false);
  protected readonly allDebtsExcluded: Signal<boolean> = computed(() => false);

  protected add(): void {
    // Overridden by the cards that have a button to add an item.
  }
}
