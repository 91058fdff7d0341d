/*
 * Turns three actions into requests, and each answer into a success or failure action that carries
 * the data or the error. The three streams work independently, so the countries and the earlier
 * selection can load at the same time.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, of, switchMap } from 'rxjs';
import {
  getAgreementText,
  getAgreementTextFailure,
  getAgreementTextSuccess,
  getCountries,
  getCountriesFailure,
  getCountriesSuccess,
  getNationalityTaxSelection,
  getNationalityTaxSelectionFailure,
  getNationalityTaxSelectionSuccess,
} from './contract';
import { NationalityAndTaxService } from './nationality-and-tax.service';

@Injectable()
export class NationalityAndTaxEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(NationalityAndTaxService);

  /**
   * The error is caught inside `switchMap`, so only the failed request ends. Caught on the outer
   * stream, the first failure would complete it, and a later `getCountries` would load nothing.
   */
  readonly getCountries$ = createEffect(() =>
    this.actions$.pipe(
      ofType(getCountries),
      switchMap(() =>
        this.service.getCountryList().pipe(
          map(({ countries }) => getCountriesSuccess({ countries })),
          catchError((error: unknown) => of(getCountriesFailure({ error }))),
        ),
      ),
    ),
  );

  readonly getNationalityTaxSelection$ = createEffect(() =>
    this.actions$.pipe(
      ofType(getNationalityTaxSelection),
      switchMap(() =>
        this.service.getNationalityAndTaxCountries().pipe(
          map(({ nationalities, taxCountries }) => getNationalityTaxSelectionSuccess({ nationalities, taxCountries })),
          catchError((error: unknown) => of(getNationalityTaxSelectionFailure({ error }))),
        ),
      ),
    ),
  );

  /**
   * If a new declaration arrives while a text is still loading, `switchMap` drops the older
   * request, so its text can't replace the newer one.
   */
  readonly getAgreementText$ = createEffect(() =>
    this.actions$.pipe(
      ofType(getAgreementText),
      switchMap(({ nationalities, taxCountries }) =>
        this.service.createDocument({ nationalities, taxCountries }).pipe(
          map(({ agreementTextHtml }) => getAgreementTextSuccess({ agreementTextHtml })),
          catchError((error: unknown) => of(getAgreementTextFailure({ error }))),
        ),
      ),
    ),
  );
}
