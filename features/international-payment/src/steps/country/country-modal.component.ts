/*
 * Wraps the country selector in a modal and hands the choice back through a subject that the
 * opener passes in as an input. The country lists and the initial selection also come from the
 * opener, so the modal reads no payment state itself.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, ModalRef } from '@tx-q7700/kit';
import type { Subject } from 'rxjs';
import type { Country } from '../../contract';
import { CountrySelectorComponent } from './country-selector.component';

/** Emits the chosen country to `countrySelected`, and closes. */
@Component({
  selector: 'app-country-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CountrySelectorComponent, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'create-payment.country-list.title' | translate }}</kit-title>
    <app-country-selector
      [countries]="countries()"
      [frequentCountries]="frequentCountries()"
      [selectedCountry]="initiallySelectedCountry()"
      (selectCountry)="selectCountryAndCloseModal($event)"
    />
  `,
})
export class CountryModalComponent {
  private readonly modal = inject(ModalRef);

  readonly initiallySelectedCountry = input<Country | null>(null);
  readonly countries = input.required<readonly Country[]>();
  readonly frequentCountries = input.required<readonly Country[]>();
  /**
   * Good for one choice only, because it is completed after the first value. The opener needs a
   * new subject for each modal.
   */
  readonly countrySelected = input.required<Subject<Country>>();

  protected selectCountryAndCloseModal(country: Country): void {
    // The returned promise is deliberately not awaited: the opener gets the country without
    // waiting for the modal to finish closing.
    void this.modal.close();
    this.countrySelected().next(country);
    this.countrySelected().complete();
  }
}
