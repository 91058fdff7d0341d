import forge from 'node-forge/lib/forge';
// Browsers no longer offer triple DES and this form of RSA, but the bank's PIN system needs them.
import 'node-forge/lib/des';
import 'node-forge/lib/rsa';

const { asn1, cipher, jsbn, pki, util } = forge;

/** Reads the modulus and the exponent of a public key in DER. All are hexadecimal. */
export function readPublicKey(der: string): { modulus: string; exponent: string } {
  const numbers = asn1.fromDer(util.hexToBytes(der)).value as forge.asn1.Asn1[];
  const [modulus, exponent] = numbers.map(({ value }) => util.bytesToHex(value as string));
  return { modulus, exponent };
}

/** Encrypts with RSAES-PKCS1-v1_5. Message, key and result are hexadecimal. */
export function encryptRsa(message: string, { modulus, exponent }: { modulus: string; exponent: string }): string {
  if (!modulus || !exponent) throw new Error('The public key is incomplete');
  const key = pki.setRsaPublicKey(new jsbn.BigInteger(modulus, 16), new jsbn.BigInteger(exponent, 16));
  return util.bytesToHex(key.encrypt(util.hexToBytes(message), 'RSAES-PKCS1-V1_5'));
}

/**
 * Decrypts with triple DES in CBC mode, with an initialisation vector of zeros and without padding. Data, key and result are
 * hexadecimal. If the key has only 16 bytes, its first eight also serve as the last eight.
 */
export function decryptTripleDes(data: string, key: string): string {
  if (!/^([\da-f]{16})+$/i.test(data)) throw new Error('The data does not consist of whole blocks');
  const decipher = cipher.createDecipher('3DES-CBC', util.hexToBytes(key.padEnd(48, key)));
  decipher.start({ iv: '\0'.repeat(8) });
  decipher.update(util.createBuffer(util.hexToBytes(data)));
  // @ts-expect-error The library's types lack this argument, which keeps it from removing a padding.
  decipher.finish(() => true);
  return decipher.output.toHex();
}
