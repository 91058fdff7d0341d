import { DateOnlyPipe, flagOf } from '@tx-q7700/corvelle-sdk';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitButton, KitCard, KitFormField, KitIcon, KitInput, KitItem, Overlays } from '@tx-q7700/kit';
import { CurrencyFormatDirective } from './currency-format.directive';
import { CurrencyListComponent } from './currency-list.component';
import {
  baseAmountChanged,
  counterAmountChanged,
  type Currency,
  getBase,
  getCounter,
  getCurrencies,
  newBaseCurrencySelected,
  newCounterCurrencySelected,
  swapBaseAndCounter,
} from './currency.store';

/** Converts an amount between two currencies. The customer can change both amounts and both currencies. */
@Component({
  selector: 'tmq-currency-calculator',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CurrencyFormatDirective,
    DateOnlyPipe,
    FormsModule,
    KitAvatar,
    KitButton,
    KitCard,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './currency-calculator.component.html',
  styles: `
    .sides {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-items: center;
      justify-items: center;
      gap: var(--kit-space-s);
    }
    kit-card {
      width: 100%;
    }
    kit-form-field {
      padding-inline: var(--kit-inset);
    }
    @media (min-width: 768px) {
      .sides {
        grid-template-columns: minmax(0, 1fr) auto minmax(0, 1fr);
      }
    }
  `,
})
export class CurrencyCalculatorComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly updated = input<number>();
  readonly disclaimer = input<string>();

  private readonly currencies = this.store.selectSignal(getCurrencies);
  protected readonly base = this.store.selectSignal(getBase);
  protected readonly counter = this.store.selectSignal(getCounter);
  protected readonly flagOf = flagOf;

  protected changeBaseAmount(payload: number | null): void {
    this.store.dispatch(baseAmountChanged({ payload }));
  }

  protected changeCounterAmount(payload: number | null): void {
    this.store.dispatch(counterAmountChanged({ payload }));
  }

  protected async onBaseClicked(currency: Currency): Promise<void> {
    const payload = await this.chooseCurrency(currency);
    if (payload) this.store.dispatch(newBaseCurrencySelected({ payload }));
  }

  protected async onCounterClicked(currency: Currency): Promise<void> {
    const payload = await this.chooseCurrency(currency);
    if (payload) this.store.dispatch(newCounterCurrencySelected({ payload }));
  }

  protected swap(): void {
    this.store.dispatch(swapBaseAndCounter());
  }

  private chooseCurrency(selectedCurrency: Currency): Promise<Currency | undefined> {
    return this.overlays.showModal<Currency>({
      component: CurrencyListComponent,
      componentProps: { currencies: this.currencies().filter(({ meanRate }) => meanRate), selectedCurrency },
    }).closed;
  }
}
