/*
 * Combines a search field with up to two country lists and emits the country that is clicked in
 * either. The search text lives in a signal, from which `matching` is derived. Any search text
 * hides the frequent countries, so the results then come from `countries` alone. If nothing
 * matches, an empty state replaces the second list. Both lists report through
 * `emitSelectedCountry`, which adds telemetry before passing the country on.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitSectionHeader, KitStatus } from '@tx-q7700/kit';
import type { Country } from '../../contract';
import { matches, SearchComponent } from '../chrome';
import { CountryListComponent } from './country-list.component';

/** A list of all countries with a search field. The most used ones come first. */
@Component({
  selector: 'app-country-selector',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CountryListComponent, KitEmptyState, KitSectionHeader, KitStatus, SearchComponent, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <app-search
      placeholderKey="create-payment.country-list.search-placeholder"
      (valueChange)="searchText.set($event)"
    />
    @if (frequentCountries().length && !searchText()) {
      <section>
        <kit-section-header [title]="'create-payment.country-list.favorite-countries-label' | translate" />
        <app-country-list
          [countries]="frequentCountries()"
          [selectedCountry]="selectedCountry()"
          (selectCountry)="emitSelectedCountry($event, true)"
        />
      </section>
    }
    @if (matching().length) {
      <section>
        <kit-section-header [title]="'create-payment.country-list.all-countries-label' | translate" />
        <app-country-list
          [countries]="matching()"
          [selectedCountry]="selectedCountry()"
          (selectCountry)="emitSelectedCountry($event, false)"
        />
      </section>
    } @else {
      <kit-status>
        <kit-empty-state
          [title]="'create-payment.country-list.search-no-results.title' | translate"
          [subtitle]="
            searchText()
              ? ('create-payment.country-list.search-no-results.subtitle' | translate: { searchText: searchText() })
              : ''
          "
        />
      </kit-status>
    }
  `,
})
export class CountrySelectorComponent {
  private readonly telemetry = inject(TelemetryService);

  readonly countries = input<readonly Country[]>([]);
  /**
   * Only passed down to mark a row in both lists. A click does not change it here, so the parent
   * has to update it if the selector stays open.
   */
  readonly selectedCountry = input<Country | null>(null);
  readonly frequentCountries = input<readonly Country[]>([]);
  readonly selectCountry = output<Country>();

  protected readonly searchText = signal('');
  /**
   * Recomputed when the search text or the `countries` input changes. The filter keeps the order
   * of `countries`, and tests the name and the code together, so either can be searched for.
   */
  protected readonly matching = computed(() =>
    this.countries().filter(({ name, code }) => matches(this.searchText(), name, code)),
  );

  /**
   * `isFrequent` tells which list was clicked, not whether the country is a frequent one. A
   * country that is in both lists is reported as false when it is picked from the lower one.
   */
  protected emitSelectedCountry(country: Country, isFrequent: boolean): void {
    this.telemetry.trackUserAction({ type: 'ipf_address_country_selected_event', isFrequent });
    this.selectCountry.emit(country);
  }
}
