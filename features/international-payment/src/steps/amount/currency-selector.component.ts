/*
 * Lets the customer search the currencies and choose one. The search text drives both sections: it
 * filters the full list and hides the frequent currencies while it isn't empty. A choice from
 * either section takes the same path: it is tracked first and then emitted to the parent, which
 * owns the selection.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitSectionHeader, KitStatus } from '@tx-q7700/kit';
import type { Currency } from '../../contract';
import { matches, SearchComponent } from '../chrome';
import { CurrencyListComponent } from './currency-list.component';

/** A list of all currencies with a search field. The most used ones come first. */
@Component({
  selector: 'app-currency-selector',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CurrencyListComponent, KitEmptyState, KitSectionHeader, KitStatus, SearchComponent, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <app-search
      placeholderKey="create-payment.views.payment-amount.currency-list.search-placeholder"
      (valueChange)="searchText.set($event)"
    />
    @if (frequentCurrencies().length && !searchText()) {
      <section>
        <kit-section-header
          [title]="'create-payment.views.payment-amount.currency-list.favorite-currencies-label' | translate"
        />
        <app-currency-list
          [currencies]="frequentCurrencies()"
          [selectedCurrency]="selectedCurrency()"
          (selectCurrency)="emitSelectedCurrency($event, true)"
        />
      </section>
    }
    @if (matching().length) {
      <section>
        <kit-section-header
          [title]="'create-payment.views.payment-amount.currency-list.all-currencies-label' | translate"
        />
        <app-currency-list
          [currencies]="matching()"
          [selectedCurrency]="selectedCurrency()"
          (selectCurrency)="emitSelectedCurrency($event, false)"
        />
      </section>
    } @else {
      <kit-status>
        <kit-empty-state
          [title]="'create-payment.views.payment-amount.currency-list.search-no-results.title' | translate"
          [subtitle]="
            searchText()
              ? ('create-payment.views.payment-amount.currency-list.search-no-results.subtitle'
                | translate: { searchText: searchText() })
              : ''
          "
        />
      </kit-status>
    }
  `,
})
export class CurrencySelectorComponent {
  private readonly telemetry = inject(TelemetryService);

  readonly currencies = input<readonly Currency[]>([]);
  readonly selectedCurrency = input<Currency | null>(null);
  readonly frequentCurrencies = input<readonly Currency[]>([]);
  readonly selectCurrency = output<Currency>();

  /**
   * Set from the search field, which emits lower case. The empty state repeats this text, so it
   * shows "xyz" even if the customer typed "XYZ".
   */
  protected readonly searchText = signal('');
  /**
   * An empty text is contained in each name, so without a search the full list is shown, frequent
   * currencies included. Name and code are tested separately: "eur" can match the code, but a text
   * that spans both finds nothing.
   */
  protected readonly matching = computed(() =>
    this.currencies().filter(({ name, code }) => matches(this.searchText(), name, code)),
  );

  /**
   * `isFrequent` tells which section was used, not whether the currency is a frequent one: the
   * same currency picked from the full list is tracked with false.
   */
  protected emitSelectedCurrency(currency: Currency, isFrequent: boolean): void {
    this.telemetry.trackUserAction({ type: 'ipf_currency_selected_event', isFrequent });
    this.selectCurrency.emit(currency);
  }
}
