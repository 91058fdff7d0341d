import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class PinBlockTools {
  /**
   * The second digit of a block is the length of the PIN, which follows. With a wrong key the block is random, and must
   * never be shown as a PIN.
   */
  extractPinFromBlock(block: string): string {
    const count = parseInt(block.charAt(1), 16);
    const pin = block.slice(2, 2 + count);
    if (count < 4 || count > 12 || pin.length !== count || !/^\d+$/.test(pin)) throw new Error('Not a PIN block');
    return pin;
  }

  /** The bank expects as many digits as its own key has. */
  padEncryptedArray(encrypted: string, modulus: string): string {
    return encrypted.padStart(modulus.replace(/^(00)+/, '').length, '0');
  }
}
