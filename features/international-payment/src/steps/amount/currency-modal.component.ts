/*
 * Puts the currency selector into a modal and hands the choice back through a subject that the
 * opener passes in. Choosing a currency starts the closing, emits the choice and completes the
 * subject.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import type { Subject } from 'rxjs';
import type { Currency } from '../../contract';
import { CurrencySelectorComponent } from './currency-selector.component';

/** Emits the chosen currency to `currencySelected`, and closes. */
@Component({
  selector: 'app-currency-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CurrencySelectorComponent, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'create-payment.views.payment-amount.currency-list.title' | translate }}</kit-title>
    <app-currency-selector
      [currencies]="currencies()"
      [frequentCurrencies]="frequentCurrencies()"
      [selectedCurrency]="initiallySelectedCurrency()"
      (selectCurrency)="selectCurrencyAndCloseModal($event)"
    />
  `,
})
export class CurrencyModalComponent {
  private readonly modal = inject(ModalRef);

  readonly initiallySelectedCurrency = input<Currency | null>(null);
  readonly currencies = input.required<readonly Currency[]>();
  readonly frequentCurrencies = input.required<readonly Currency[]>();
  /**
   * Completed after one choice, so the opener must pass a new subject each time. If the modal is
   * closed in another way, this component neither emits nor completes it.
   */
  readonly currencySelected = input.required<Subject<Currency>>();

  protected selectCurrencyAndCloseModal(currency: Currency): void {
    // The closing is not awaited: the opener gets the choice without waiting for it to finish.
    void this.modal.close();
    this.currencySelected().next(currency);
    this.currencySelected().complete();
  }
}
