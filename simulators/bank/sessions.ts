import { randomUUID } from 'node:crypto';

/** A phone that is registered with the issuer. */
export interface Device {
  clientId: string;
  clientSecret: string;
  keyId: string;
  publicKey: CryptoKey;
  pinCode: string;
  lastCounter: number;
  wrongPins: number;
  customer: string;
}

/** A customer's session. Mock answers store their changes by this object. */
export interface Session {
  customer: string;
  device?: Device;
}

/** Finds the customer who belongs to a token. */
export class Sessions {
  /** In seconds, for new tokens. */
  tokenLifetime = 600;
  private readonly tokens = new Map<string, { session: Session; expiresAt: number }>();
  private readonly refreshTokens = new Map<string, Session>();

  giveTokens(session: Session) {
    const [accessToken, refreshToken] = [randomUUID(), randomUUID()];
    this.tokens.set(accessToken, { session, expiresAt: Date.now() + 1000 * this.tokenLifetime });
    this.refreshTokens.set(refreshToken, session);
    return {
      access_token: accessToken,
      refresh_token: refreshToken,
      token_type: 'Bearer',
      expires_in: this.tokenLifetime,
    };
  }

  findByToken(request: Request): Session | undefined {
    const token = request.headers.get('authorization')?.replace(/^Bearer /, '') ?? '';
    const known = this.tokens.get(token);
    return known && known.expiresAt > Date.now() ? known.session : undefined;
  }

  /** Each refresh token works only once. */
  redeemRefreshToken(token: string): Session | undefined {
    const session = this.refreshTokens.get(token);
    this.refreshTokens.delete(token);
    return session;
  }

  revoke(token: string): void {
    this.tokens.delete(token);
    this.refreshTokens.delete(token);
  }

  expireTokens(): void {
    this.tokens.clear();
  }
}
