import { DateOnlyPipe, flagOf } from '@tx-q7700/corvelle-sdk';
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitItem } from '@tx-q7700/kit';
import { getCurrencies } from './currency.store';

/** The list of exchange rates. */
@Component({
  selector: 'tmq-currency-exchange-rates-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DateOnlyPipe, DecimalPipe, KitAvatar, KitCard, KitItem, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @if (updated()) {
      <p class="kit-muted">{{ 'currency.calculator.updated' | translate: { updated: updated() | dateOnly } }}</p>
    }
    <kit-card>
      @for (currency of currencies(); track currency.countryCode) {
        <kit-item>
          <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(currency.countryCode)" />
          <h2>{{ currency.countryName }}</h2>
          <p>{{ currency.code }} - {{ currency.name }}</p>
          <span slot="end" class="kit-amount">{{ (currency.meanRate | number: '1.2-2') ?? '–' }}</span>
        </kit-item>
      }
    </kit-card>
    <p class="kit-center kit-muted kit-text-sml">{{ disclaimer() }}</p>
  `,
})
export class CurrencyExchangeRatesListComponent {
  readonly updated = input<number>();
  readonly disclaimer = input<string>();

  protected readonly currencies = inject(Store).selectSignal(getCurrencies);
  protected readonly flagOf = flagOf;
}
