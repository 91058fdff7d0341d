import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import type { SignApi, SignRequest, SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, type Observable, of, switchMap, take } from 'rxjs';
import { AuthSelectors, isValidToken, RefreshTokenService } from '../contract';
import { SigningService } from './signing.service';

/** A token younger than this isn't refreshed before a signature: most orders refresh it when they begin. */
const FRESH_MS = 30_000;

/** Signing for feature applications, which can't use the container's store. */
@Injectable({ providedIn: 'root' })
export class SignApiService implements SignApi {
  private readonly refreshToken = inject(RefreshTokenService);
  private readonly signing = inject(SigningService);
  private readonly token = inject(Store).selectSignal(AuthSelectors.getToken);

  startSign(request: SignRequest): Observable<SignResult> {
    const token = this.token();
    const isFresh = isValidToken(token) && Date.now() - token.timestamp < FRESH_MS;
    return (isFresh ? of('OK') : this.refreshToken.refreshTokenBeforeCall()).pipe(
      take(1),
      switchMap(() => this.signing.sign(request)),
      // The token could not be refreshed, so nothing was signed.
      catchError((error: unknown) =>
        of({ type: 'error' as const, signId: request.signId, errorMessage: String(error), errorCode: 0 }),
      ),
    );
  }
}
