import { inject, Injectable } from '@angular/core';
import { toBase64Url } from '../../../core';
import { OAUTH_CONFIG } from '../../oauth-config';
import { CryptoService, DEVICE_KEY_ALIAS } from './crypto.service';

interface LoginRequest {
  /** The PIN. */
  readonly password: string;
  readonly counter: string;
  readonly clientId: string;
  readonly challenge: string;
  readonly keyid: string;
  /** Alias of the key for the signature. */
  readonly privateKey: string;
}

/**
 * Creates packages for the issuer: a token that is signed with this phone's key, and encrypted so that only the issuer
 * can read it.
 */
@Injectable({ providedIn: 'root' })
export class JwtService {
  private readonly config = inject(OAUTH_CONFIG);
  private readonly crypto = inject(CryptoService);

  createLogin({ privateKey, ...claims }: LoginRequest): Promise<string> {
    return this.signAndEncrypt(claims, privateKey);
  }

  async signAndEncrypt(claims: object, privateKey = DEVICE_KEY_ALIAS): Promise<string> {
    const { base64url, CompactEncrypt, importSPKI } = await import('jose');
    const encode = (part: object) => base64url.encode(JSON.stringify(part));
    // The library can only sign with a key that it can read. This key stays in the phone's key store, so the token is
    // signed here.
    const content = `${encode({ alg: 'RS256', typ: 'JWT' })}.${encode(claims)}`;
    const signature = await this.crypto.sign(
      { name: 'RSASSA-PKCS1-v1_5' },
      privateKey,
      new TextEncoder().encode(content),
    );
    const signed = `${content}.${toBase64Url(signature as string)}`;
    return new CompactEncrypt(new TextEncoder().encode(signed))
      .setProtectedHeader({ alg: 'RSA-OAEP-256', enc: 'A256GCM', cty: 'JWT', kid: this.config.jweKid })
      .encrypt(await importSPKI(this.config.txPublicKey, 'RSA-OAEP-256'));
  }
}
