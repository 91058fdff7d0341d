/*
 * Connects a country picker to the nationalities in the store. Choices travel in a circle: the
 * picker emits a country, this component dispatches an action, and the changed selection returns
 * through a signal to both the picker and the surrounding page, which learns from it whether
 * anything is chosen. Only the number of visible countries is kept here, so it starts again with a
 * new instance.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addNationality, type Country, removeNationality, selectCountries, selectNationalities } from '../contract';
import { ChoicePageComponent, COUNTRIES_AT_ONCE } from '../elements/choice-page.component';
import { NationalityAndTaxCountryPickerComponent } from '../elements/nationality-and-tax-country-picker.component';
import { NationalityAndTaxNavigationService } from '../nationality-and-tax-navigation.service';

/** Lets the customer choose his nationalities. */
@Component({
  selector: 'tmq-nationality-and-tax-set-nationality',
  imports: [ChoicePageComponent, NationalityAndTaxCountryPickerComponent, TranslatePipe],
  template: `
    <tmq-nationality-and-tax-choice-page
      [title]="'enrollment.nationality-and-tax.nationality.title' | translate"
      [header]="'enrollment.nationality-and-tax.nationality.header' | translate"
      [hasChosen]="nationalities().length > 0"
      (goNext)="navigation.goToNextPage()"
    >
      <tmq-nationality-and-tax-country-picker
        selectionListLabel="enrollment.nationality-and-tax.nationality.selection-list-label"
        [countryList]="countries()"
        [selectionList]="nationalities()"
        [maxNumberOfSelectedItems]="2"
        [numberOfVisibleCountries]="visibleCountries()"
        (selectItem)="add($event)"
        (removeItem)="remove($event)"
        (loadMoreItems)="showMore()"
      />
    </tmq-nationality-and-tax-choice-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetNationalityComponent {
  private readonly store = inject(Store);
  protected readonly navigation = inject(NationalityAndTaxNavigationService);

  protected readonly countries = this.store.selectSignal(selectCountries);
  protected readonly nationalities = this.store.selectSignal(selectNationalities);
  protected readonly visibleCountries = signal(COUNTRIES_AT_ONCE);

  protected add(country: Country): void {
    this.store.dispatch(addNationality({ country }));
  }

  /**
   * The country code alone identifies the entry to remove; the rest of the emitted country is
   * ignored.
   */
  protected remove({ countryCode }: Country): void {
    this.store.dispatch(removeNationality({ countryCode }));
  }

  protected showMore(): void {
    // Grows by a full step without looking at the length of the list, so two calls give three
    // times COUNTRIES_AT_ONCE.
    this.visibleCountries.update((count) => count + COUNTRIES_AT_ONCE);
  }
}
