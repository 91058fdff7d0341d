/*
 * Runs the step in which the creditor's country is chosen, with a search field above the frequent
 * and the full list. Typed text flows through `searchText$` into a signal, and `matching` filters
 * the full list by it. A click in either list ends the step at once: there is no footer and no
 * selected row, only arrows that point onward. The chosen country is stored as `CREDITOR_COUNTRY`,
 * which the account and fallback steps read when they are created.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitSectionHeader, KitStatus } from '@tx-q7700/kit';
import { BehaviorSubject } from 'rxjs';
import { COUNTRIES, type Country, CREDITOR_COUNTRY, FREQUENT_COUNTRIES, STEP_CONTROLLER } from '../../contract';
import { HeaderComponent, matches, SearchComponent } from '../chrome';
import { CountryListComponent } from './country-list.component';

/** Asks for the country that the money is sent to. */
@Component({
  selector: 'app-creditor-country',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CountryListComponent,
    HeaderComponent,
    KitEmptyState,
    KitSectionHeader,
    KitStatus,
    SearchComponent,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.creditor-country.header" />
    <app-search
      placeholderKey="create-payment.views.creditor-country.search-placeholder"
      (valueChange)="searchText$.next($event)"
    />
    @if (frequentCountries.length && !searchText()) {
      <section>
        <kit-section-header [title]="'create-payment.views.creditor-country.favorite-countries-label' | translate" />
        <app-country-list
          showDisclosureArrow
          [countries]="frequentCountries"
          (selectCountry)="selectCountry($event, true)"
        />
      </section>
    }
    @if (matching().length) {
      <section>
        <kit-section-header [title]="'create-payment.views.creditor-country.all-countries-label' | translate" />
        <app-country-list showDisclosureArrow [countries]="matching()" (selectCountry)="selectCountry($event, false)" />
      </section>
    } @else {
      <kit-status>
        <kit-empty-state
          [title]="'create-payment.views.creditor-country.no-search-result.title' | translate"
          [subtitle]="
            'create-payment.views.creditor-country.no-search-result.subtitle' | translate: { searchText: searchText() }
          "
        />
      </kit-status>
    }
  `,
})
export class CreditorCountryComponent {
  private readonly controller = inject(STEP_CONTROLLER);
  private readonly telemetry = inject(TelemetryService);

  /**
   * Read once, when the step is created. Both lists are plain arrays and not signals, so a later
   * change of the state would not reach the template.
   */
  private readonly countries = this.controller.getState(COUNTRIES);
  protected readonly frequentCountries = this.controller.getState(FREQUENT_COUNTRIES);
  protected readonly searchText$ = new BehaviorSubject('');
  /**
   * `requireSync` holds because a `BehaviorSubject` emits its current value on subscription. With
   * a plain `Subject`, `toSignal` would throw here. In return the signal is a string from the
   * start, and never undefined.
   */
  protected readonly searchText = toSignal(this.searchText$, { requireSync: true });
  /**
   * Depends on the search text alone, since `countries` is a fixed array.
   */
  protected readonly matching = computed(() =>
    this.countries.filter(({ name, code }) => matches(this.searchText(), name, code)),
  );

  /**
   * The country is stored before the exit, so that a step created by the exit already finds it.
   * `isFrequent` tells from which of the two lists the country was picked.
   */
  selectCountry(country: Country, isFrequent: boolean): void {
    this.telemetry.trackUserAction({ type: 'ipf_creditor_country_selected_event', isFrequent });
    this.controller.produceState(CREDITOR_COUNTRY, country);
    this.controller.exit('FORWARD');
  }
}
