import { ApiIdentifier } from './api-identifier';

export interface AuthApi {
  /** Starts a refresh of the customer's token, for a request that must not go out with an old one. */
  refreshTokenBeforeCall(): void;
}

export const AUTH_API = new ApiIdentifier<AuthApi>('auth-api');
