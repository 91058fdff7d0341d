import { fromHex, toHex } from './hex';

/** Encrypts for the owner of a public key (RSAES-PKCS1-v1_5), which the browser's own cryptography no longer does. */
export class RsaEncryption {
  private readonly modulus: bigint;
  private readonly exponent: bigint;
  /** The length of the modulus, in bytes. */
  private readonly length: number;

  /** Both in hexadecimal. */
  constructor(modulus: string, exponent: string) {
    if (!modulus || !exponent) throw new Error('The public key is incomplete');
    this.modulus = BigInt(`0x${modulus}`);
    this.exponent = BigInt(`0x${exponent}`);
    this.length = Math.ceil(this.modulus.toString(2).length / 8);
  }

  /** In hexadecimal, without leading zero bytes. */
  encrypt(message: Uint8Array): string {
    const room = this.length - message.length - 3;
    if (room < 8) throw new Error('The message is too long for the key');
    const padded = toHex([0, 2, ...randomNonZeroBytes(room), 0, ...message]);
    const result = power(BigInt(`0x${padded}`), this.exponent, this.modulus).toString(16);
    return result.length % 2 ? `0${result}` : result;
  }
}

function randomNonZeroBytes(count: number): number[] {
  const bytes: number[] = [];
  while (bytes.length < count) bytes.push(...crypto.getRandomValues(new Uint8Array(count)).filter((byte) => byte));
  return bytes.slice(0, count);
}

function power(base: bigint, exponent: bigint, modulus: bigint): bigint {
  let result = 1n;
  for (const bit of exponent.toString(2)) {
    result = (result * result) % modulus;
    if (bit === '1') result = (result * base) % modulus;
  }
  return result;
}

/** The values of the two whole numbers of a public key in DER: modulus and exponent, in hexadecimal. */
export function readPublicKey(der: string): { modulus: string; exponent: string } {
  const [sequence] = readElements(fromHex(der));
  const [modulus, exponent] = readElements(sequence).map(toHex);
  return { modulus, exponent };
}

function readElements(bytes: Uint8Array): Uint8Array[] {
  const elements: Uint8Array[] = [];
  for (let at = 0; at < bytes.length;) {
    let length = bytes[at + 1];
    let start = at + 2;
    // A long element says first how many bytes its length takes.
    if (length > 127) {
      const lengthBytes = bytes.slice(start, start + length - 128);
      start += lengthBytes.length;
      length = lengthBytes.reduce((sum, byte) => sum * 256 + byte, 0);
    }
    at = start + length;
    if (!(at <= bytes.length)) throw new Error('The public key is cut off');
    elements.push(bytes.slice(start, at));
  }
  return elements;
}
