import { ApiIdentifier } from './api-identifier';

export interface AuthApi {
  /** Renews the customer's token, before a request that needs a fresh one. */
  refreshTokenBeforeCall(): void;
}

export const AUTH_API = new ApiIdentifier<AuthApi>('auth-api');
