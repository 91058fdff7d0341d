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
  /** Alias of the key that signs. */
  readonly privateKey: string;
}

/** Packages that only this phone can write and only the issuer can read: a signed token within an encrypted one. */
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
    // The library signs with keys that it holds; this one stays in the phone's key store.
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
