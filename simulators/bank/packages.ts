import {
  compactDecrypt,
  compactVerify,
  type CryptoKey,
  decodeJwt,
  exportSPKI,
  generateKeyPair,
  importSPKI,
} from 'jose';

type Claims = Record<string, string | undefined>;

/** Decrypts packages that a phone has signed with its own key and encrypted for the issuer. */
export class PackageReader {
  private constructor(
    /** `txPublicKey` in the app's configuration. */
    readonly publicKey: string,
    private readonly privateKey: CryptoKey,
  ) {}

  static async create(): Promise<PackageReader> {
    const { publicKey, privateKey } = await generateKeyPair('RSA-OAEP-256', { extractable: true });
    return new PackageReader(await exportSPKI(publicKey), privateKey);
  }

  /** Returns the claims if they are signed with `phoneKey`. When a phone registers, its key is in the claims. */
  async open(sealed: string, phoneKey?: CryptoKey): Promise<Claims> {
    const { plaintext } = await compactDecrypt(sealed, this.privateKey);
    const signed = new TextDecoder().decode(plaintext);
    const claims = decodeJwt(signed) as Claims;
    await compactVerify(signed, phoneKey ?? (await importPhoneKey(claims['publicKey'])));
    return claims;
  }
}

export const importPhoneKey = (spki = '') =>
  importSPKI(`-----BEGIN PUBLIC KEY-----\n${spki}\n-----END PUBLIC KEY-----`, 'RS256');
