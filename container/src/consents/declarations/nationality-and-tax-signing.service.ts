/*
 * Takes snapshots of the two country lists from the store, and passes a given declaration on to
 * the request service. The declaration to sign comes from the caller, so later changes in the
 * store don't alter it.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import {
  type Declaration,
  type Nationality,
  selectNationalities,
  selectTaxCountries,
  type TaxCountry,
} from './contract';
import { NationalityAndTaxService } from './nationality-and-tax.service';

/** Reads the customer's declaration from the store, and sends it to the bank to be signed. */
@Injectable({ providedIn: 'root' })
export class NationalityAndTaxSigningService {
  private readonly service = inject(NationalityAndTaxService);
  private readonly store = inject(Store);

  prepareSignRequest({
    nationalities,
    taxCountries,
  }: Declaration): ReturnType<NationalityAndTaxService['initiateSignFlow']> {
    return this.service.initiateSignFlow({ nationalities, taxCountries });
  }

  async isSelectionValid(): Promise<boolean> {
    const [nationalities, taxCountries] = await Promise.all([this.getNationalities(), this.getTaxCountries()]);
    // One empty list is enough to make the selection invalid. Missing taxpayer numbers play no
    // part here.
    return nationalities.length > 0 && taxCountries.length > 0;
  }

  getNationalities(): Promise<readonly Nationality[]> {
    // The store emits its current value on subscription, so this resolves without waiting for a
    // change.
    return firstValueFrom(this.store.select(selectNationalities));
  }

  getTaxCountries(): Promise<readonly TaxCountry[]> {
    return firstValueFrom(this.store.select(selectTaxCountries));
  }
}
