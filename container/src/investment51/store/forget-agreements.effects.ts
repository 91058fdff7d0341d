import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap } from 'rxjs';
import { OAuthActions } from '../../session/contract';
import { InvestmentService } from './investment.service';

/** Whoever logs out leaves nothing of his agreements on the phone. */
@Injectable()
export class ForgetAgreementsEffects {
  private readonly service = inject(InvestmentService);

  readonly forgetAgreements$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(OAuthActions.logout, OAuthActions.explicitLogout, OAuthActions.timeoutLogout),
        switchMap(() => this.service.forgetAgreements()),
      ),
    { dispatch: false },
  );
}
