import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, of, switchMap } from 'rxjs';
import {
  GetTaxConsentChallengeFailed,
  GetTaxConsentChallengeRequest,
  GetTaxConsentChallengeResponse,
  GetTaxConsentStatusFailed,
  GetTaxConsentStatusRequest,
  GetTaxConsentStatusResponse,
} from './tax-consent.store';
import { TaxService } from './tax.service';

@Injectable()
export class TaxConsentEffects {
  private readonly actions$ = inject(Actions);
  private readonly tax = inject(TaxService);

  readonly getTaxConsentChallengeEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetTaxConsentChallengeRequest),
      switchMap(() =>
        this.tax.getChallenge().pipe(
          map(({ value }) => GetTaxConsentChallengeResponse({ taxChallenge: value })),
          catchError((error: unknown) => of(GetTaxConsentChallengeFailed({ error }))),
        ),
      ),
    ),
  );

  readonly getTaxConsentStatusEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetTaxConsentStatusRequest),
      switchMap(() =>
        this.tax.getStatus().pipe(
          map((status) => GetTaxConsentStatusResponse({ status })),
          catchError((error: unknown) => of(GetTaxConsentStatusFailed({ error }))),
        ),
      ),
    ),
  );
}
