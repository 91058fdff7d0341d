import { Injectable } from '@angular/core';
import { readPublicKey } from './cryptography';

/** Makes the keys with which the bank encrypts PINs: triple DES with two keys, the first of which is repeated. */
@Injectable({ providedIn: 'root' })
export class TransportKeyService {
  /** 24 bytes in hexadecimal. */
  generateTransportKey(): string {
    const [first, second] = [this.generateKey(), this.generateKey()];
    return first + second + first;
  }

  /** Sets the last bit of each byte so that the number of ones is odd, as DES requires. */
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
    return words.map((word) => word.toString(16).padStart(8, '0')).join('');
  }
}
