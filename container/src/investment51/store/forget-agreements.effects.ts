import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap } from 'rxjs';
import { CustomerProfileActions } from '../../core/contract';
import { OAuthActions } from '../../session/contract';
import { InvestmentService } from './investment.service';

export const logouts = [OAuthActions.logout, OAuthActions.explicitLogout, OAuthActions.timeoutLogout] as const;

/**
 * Deletes the stored agreements from the phone when the customer logs out, or when the phone is registered again,
 * perhaps by another customer.
 */
@Injectable()
export class ForgetAgreementsEffects {
  private readonly service = inject(InvestmentService);

  readonly deleteAgreements$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(...logouts, CustomerProfileActions.clearCachedProfile),
        switchMap(() => this.service.deleteAgreements()),
      ),
    { dispatch: false },
  );
}
