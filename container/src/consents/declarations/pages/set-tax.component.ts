/*
 * Lets the store's list of tax countries grow, shrink and have its taxpayer numbers filled in.
 * Editing, and adding where a number is required, pass through the drawer, whose callback
 * dispatches the result; closing it without an answer changes nothing. Going on uses the same edit
 * path to fill gaps one country at a time, and leaves the page when none remains.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import {
  addTaxCountry,
  type Country,
  removeTaxCountry,
  selectCountries,
  selectTaxCountries,
  setTin,
  type TaxCountry,
} from '../contract';
import { ChoicePageComponent, COUNTRIES_AT_ONCE } from '../elements/choice-page.component';
import { NationalityAndTaxCountryPickerComponent } from '../elements/nationality-and-tax-country-picker.component';
import { NationalityAndTaxNavigationService } from '../nationality-and-tax-navigation.service';
import { TinDrawerService } from '../tin-drawer/tin-drawer.service';

/** Lets the customer choose the countries in which he pays tax, with his taxpayer number in each of them. */
@Component({
  selector: 'tmq-nationality-and-tax-set-tax',
  imports: [ChoicePageComponent, NationalityAndTaxCountryPickerComponent, TranslatePipe],
  template: `
    <tmq-nationality-and-tax-choice-page
      [title]="'enrollment.nationality-and-tax.tax.title' | translate"
      [header]="'enrollment.nationality-and-tax.tax.header' | translate"
      [hasChosen]="taxCountries().length > 0"
      (goNext)="goNext()"
    >
      <tmq-nationality-and-tax-country-picker
        selectionListLabel="enrollment.nationality-and-tax.tax.selection-list-label"
        [countryList]="countries()"
        [selectionList]="taxCountries()"
        [maxNumberOfSelectedItems]="5"
        [numberOfVisibleCountries]="visibleCountries()"
        (selectItem)="add($event)"
        (editItem)="edit($event)"
        (removeItem)="remove($event)"
        (loadMoreItems)="showMore()"
      />
    </tmq-nationality-and-tax-choice-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetTaxComponent {
  private readonly navigation = inject(NationalityAndTaxNavigationService);
  private readonly store = inject(Store);
  private readonly tinDrawer = inject(TinDrawerService);

  protected readonly countries = this.store.selectSignal(selectCountries);
  protected readonly taxCountries = this.store.selectSignal(selectTaxCountries);
  protected readonly visibleCountries = signal(COUNTRIES_AT_ONCE);

  /**
   * If the customer needs a taxpayer number in this country, asks for it first. If the bank doesn't say whether he does, he
   * needs one everywhere except in Denmark.
   */
  protected add(country: Country): void {
    // An explicit false from the bank is kept, since ?? replaces only null and undefined. Without
    // a value, 'DK' is lowercased to 'dk' and gives false, while 'SE' gives true.
    const taxCountry = { ...country, tinRequired: country.tinRequired ?? country.countryCode.toLowerCase() !== 'dk' };
    if (!taxCountry.tinRequired) return this.store.dispatch(addTaxCountry({ taxCountry }));
    this.tinDrawer.showTinDrawerModal({ taxCountry, editMode: false }, (answer) => {
      // The country enters the store only together with its answer, so a closed drawer leaves no
      // half-finished entry. The answer is spread last and wins over fields of the same name.
      if (answer) this.store.dispatch(addTaxCountry({ taxCountry: { ...taxCountry, ...answer } }));
    });
  }

  /**
   * Replaces the answer of a country already chosen, identified by its code. The optional callback
   * runs only after an answer has been dispatched, so a chain of questions stops when the customer
   * closes the drawer.
   */
  protected edit(taxCountry: TaxCountry, afterwards?: () => void): void {
    this.tinDrawer.showTinDrawerModal({ taxCountry, editMode: true }, (answer) => {
      if (!answer) return;
      this.store.dispatch(setTin({ countryCode: taxCountry.countryCode, answer }));
      afterwards?.();
    });
  }

  protected remove({ countryCode }: Country): void {
    this.store.dispatch(removeTaxCountry({ countryCode }));
  }

  protected showMore(): void {
    this.visibleCountries.update((count) => count + COUNTRIES_AT_ONCE);
  }

  /** Taxpayer numbers may be missing in the previous declaration, so they are asked for first. */
  protected goNext(): void {
    const unanswered = this.taxCountries().find(({ tinRequired, tin, noTin }) => tinRequired && !tin && !noTin);
    // Calls itself again after each answer and reads the list anew. With two of three countries
    // unanswered, the drawer opens twice and then the next page follows. This relies on the new
    // answer being in the store by then, or the same country would be asked about again.
    if (unanswered) this.edit(unanswered, () => this.goNext());
    else this.navigation.goToNextPage();
  }
}
