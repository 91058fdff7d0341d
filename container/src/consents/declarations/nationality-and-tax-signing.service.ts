import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { isSignOutcomeUnknown } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { SigningService } from '../../session/contract';
import {
  type Declaration,
  type Nationality,
  selectNationalities,
  selectTaxCountries,
  signingFailed,
  type TaxCountry,
} from './contract';
import { NationalityAndTaxService } from './nationality-and-tax.service';

/** Hands the declaration in and has the customer sign it. */
@Injectable({ providedIn: 'root' })
export class NationalityAndTaxSigningService {
  private readonly service = inject(NationalityAndTaxService);
  private readonly signing = inject(SigningService);
  private readonly store = inject(Store);

  prepareSignRequest({ nationalities, taxCountries }: Declaration): Promise<{ signId: string; signRequired: boolean }> {
    return firstValueFrom(this.service.initiateSignFlow({ nationalities, taxCountries }));
  }

  async isSelectionValid(): Promise<boolean> {
    const [nationalities, taxCountries] = await Promise.all([this.getNationalities(), this.getTaxCountries()]);
    return nationalities.length > 0 && taxCountries.length > 0;
  }

  getNationalities(): Promise<readonly Nationality[]> {
    return firstValueFrom(this.store.select(selectNationalities));
  }

  getTaxCountries(): Promise<readonly TaxCountry[]> {
    return firstValueFrom(this.store.select(selectTaxCountries));
  }

  /** After "error" the slice tells whether the signature may count all the same. */
  async userSigning(title: string, signId: string): Promise<'completed' | 'canceled' | 'error'> {
    const result = await firstValueFrom(this.signing.sign({ title, signId }));
    if (result.type === 'error')
      this.store.dispatch(signingFailed({ signingError: isSignOutcomeUnknown(result) ? 'outcome-unknown' : 'failed' }));
    return result.type;
  }
}
