import { Injectable } from '@angular/core';
import { toHex } from './hex';
import { readPublicKey } from './rsa';

/** Makes the keys under which PINs travel: triple DES with two keys, the first of which comes twice. */
@Injectable({ providedIn: 'root' })
export class TransportKeyService {
  /** 24 bytes in hexadecimal. */
  generateTransportKey(): string {
    const [first, second] = [this.generateKey(), this.generateKey()];
    return first + second + first;
  }

  /** The last bit of each byte makes the number of its ones odd, as DES wants it. */
  setParity(words: readonly number[]): number[] {
    return words.map((word) => {
      const bits = Math.abs(word).toString(2).padStart(32, '0');
      const bytes = bits.match(/.{8}/g)!.map((byte) => {
        const kept = byte.slice(0, 7);
        return kept + (kept.replaceAll('0', '').length % 2 ? '0' : '1');
      });
      return parseInt(bytes.join(''), 2);
    });
  }

  unpackKey(publicKey: string): { modulus: string; exponent: string } {
    return readPublicKey(publicKey);
  }

  private generateKey(): string {
    const words = this.setParity([...crypto.getRandomValues(new Int32Array(2))]);
    return toHex(words.flatMap((word) => [24, 16, 8, 0].map((shift) => (word >>> shift) & 255)));
  }
}
