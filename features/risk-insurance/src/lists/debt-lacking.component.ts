/*
 * Turns the two flags of a customer's debt into translated names for `kit-lacking`, mortgages
 * before accounts. If only the accounts are unavailable, the list holds one name; if neither flag
 * is set, it is empty.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { KitLacking } from '@tx-q7700/kit';
import type { CustomerDebt } from '../contract';

/** Shown beside a graph of the debt: names the debts that could not be loaded. */
@Component({
  selector: 'debt-lacking',
  imports: [KitLacking],
  template: '<kit-lacking [names]="names()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtLackingComponent {
  private readonly translate = inject(TranslateService);

  readonly debt = input<CustomerDebt>();

  protected readonly names = computed(() => {
    // The empty object allows the destructuring while `debt` is undefined. Both flags are then
    // undefined too and add no key.
    const { mortgagesUnavailable, accountsUnavailable } = this.debt() ?? {};
    const keys = [
      ...(mortgagesUnavailable ? ['debt-accordion-list.mortgages'] : []),
      ...(accountsUnavailable ? ['debt-accordion-list.accounts'] : []),
    ];
    return keys.map((key) => this.translate.instant(key) as string);
  });
}
