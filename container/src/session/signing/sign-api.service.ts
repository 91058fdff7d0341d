import { inject, Injectable } from '@angular/core';
import type { SignApi, SignRequest, SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, type Observable, of, switchMap, take } from 'rxjs';
import { RefreshTokenService } from '../contract';
import { SigningService } from './signing.service';

/** Signing for feature applications, which can't use the container's store. */
@Injectable({ providedIn: 'root' })
export class SignApiService implements SignApi {
  private readonly refreshToken = inject(RefreshTokenService);
  private readonly signing = inject(SigningService);

  startSign(request: SignRequest): Observable<SignResult> {
    return this.refreshToken.refreshTokenBeforeCall().pipe(
      take(1),
      switchMap(() => this.signing.sign(request)),
      // The token could not be refreshed, so nothing was signed.
      catchError((error: unknown) =>
        of({ type: 'error' as const, signId: request.signId, errorMessage: String(error), errorCode: 0 }),
      ),
    );
  }
}
