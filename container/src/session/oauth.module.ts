import { NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { AUTH_TOKEN_INTERCEPTOR, UNAUTHORIZED_INTERCEPTOR } from '../core/contract';
import { oauthKey, RefreshTokenService } from './contract';
import { TokenInterceptor } from './interceptors/token.interceptor';
import { UnauthorizedInterceptor } from './interceptors/unauthorized.interceptor';
import { oauthReducer } from './oauth.reducer';
import { StoreRefreshTokenService } from './refresh-token.service';
import { SessionEndEffects } from './session-end.effects';
import { LogoutReasonEffects } from './signing/logout-reason.effects';

/** The parts of a session that don't depend on where its token comes from. */
@NgModule({
  providers: [
    provideState(oauthKey, oauthReducer),
    provideEffects(SessionEndEffects, LogoutReasonEffects),
    { provide: RefreshTokenService, useExisting: StoreRefreshTokenService },
    { provide: AUTH_TOKEN_INTERCEPTOR, useExisting: TokenInterceptor },
    { provide: UNAUTHORIZED_INTERCEPTOR, useExisting: UnauthorizedInterceptor },
  ],
})
export class OAuthModule {}
