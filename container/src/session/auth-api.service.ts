/*
 * Passes an application's request for a fresh token on to the refresh service, and returns nothing
 * to wait for.
 */
import { inject, Injectable } from '@angular/core';
import type { AuthApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { RefreshTokenService } from './contract';

@Injectable({ providedIn: 'root' })
export class AuthApiService implements AuthApi {
  private readonly refreshTokenService = inject(RefreshTokenService);

  refreshTokenBeforeCall(): void {
    this.refreshTokenService.refreshTokenBeforeCall();
  }
}
