import { computed, Directive, input, linkedSignal, type Signal } from '@angular/core';
import type { WealthCategory, WealthItem, WealthMessage } from '../contract';
import { isDataMissing, ValueDebtUtil } from '../model';
import { SummedCardConfig } from './summed-card-config';

type Items = readonly WealthItem[];

/** Inputs and calculations that the cards of all categories share. */
@Directive()
export abstract class CategoryCardBase {
  readonly messages = input<readonly WealthMessage[]>([]);
  readonly isLoading = input(false);
  /** Whether the customer may change the items. */
  readonly manipulationAllowed = input(true);

  protected abstract readonly category: WealthCategory;
  protected abstract readonly givenItems: Signal<Items | undefined>;

  /** Keeps the last items while the input is undefined. */
  protected readonly items = linkedSignal<Items | undefined, Items>({
    source: () => this.givenItems(),
    computation: (items, before) => items ?? before?.value ?? [],
  });
  /**
   * Also true if there are no items and the bank could not read them: an empty card would say that the customer has
   * none.
   */
  protected readonly hasError = computed(
    () => ValueDebtUtil.hasError(this.messages()) || (!this.items().length && this.messages().some(isDataMissing)),
  );

  protected summarize(items: Items, isDebtLine = false): SummedCardConfig {
    const config = new SummedCardConfig(this.category, isDebtLine);
    config.setValuesFromWealthItems(items);
    return config;
  }
}
