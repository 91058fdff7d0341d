import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { isSignOutcomeUnknown } from '@tx-q7700/corvelle-sdk/host-apis';
import { filter, firstValueFrom } from 'rxjs';
import { SignActions } from '../../session/contract';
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
  private readonly actions$ = inject(Actions);
  private readonly service = inject(NationalityAndTaxService);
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
    const answer = firstValueFrom(
      this.actions$.pipe(
        ofType(SignActions.completed, SignActions.canceled, SignActions.error),
        filter(({ payload }) => payload.signId === signId),
      ),
    );
    this.store.dispatch(SignActions.create({ payload: { title, signId } }));

    const { type, payload } = await answer;
    if (type === SignActions.completed.type) return 'completed';
    if (type === SignActions.canceled.type) return 'canceled';
    this.store.dispatch(signingFailed({ signingError: isSignOutcomeUnknown(payload) ? 'outcome-unknown' : 'failed' }));
    return 'error';
  }
}
