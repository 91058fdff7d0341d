import { randomUUID } from 'node:crypto';

/** A phone that the issuer knows. */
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

/** A customer's visit; what mock answers remember hangs on this object. */
export interface Session {
  customer: string;
  device?: Device;
}

/** Who is logged in with which token. */
export class Sessions {
  /** In seconds; tokens given from now on last so long. */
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

  /** A refresh token is good once. */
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
