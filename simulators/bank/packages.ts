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

/** Opens what only a phone can write and only the issuer can read. */
export class PackageReader {
  private constructor(
    /** The configuration of the app has it. */
    readonly publicKey: string,
    private readonly privateKey: CryptoKey,
  ) {}

  static async create(): Promise<PackageReader> {
    const { publicKey, privateKey } = await generateKeyPair('RSA-OAEP-256', { extractable: true });
    return new PackageReader(await exportSPKI(publicKey), privateKey);
  }

  /** The claims, if the phone with that key has signed them; a phone that registers brings its key along. */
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
