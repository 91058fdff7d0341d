import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class PinBlockTools {
  /**
   * The second digit of a block says how many of the next ones are the PIN. With the wrong key the block is noise, which
   * must never pass for a PIN.
   */
  extractPinFromBlock(block: string): string {
    const count = parseInt(block.charAt(1), 16);
    const pin = block.slice(2, 2 + count);
    if (count < 4 || count > 12 || pin.length !== count || !/^\d+$/.test(pin)) throw new Error('Not a PIN block');
    return pin;
  }

  /** The bank expects as many digits as its key has. */
  padEncryptedArray(encrypted: string, modulus: string): string {
    return encrypted.padStart(modulus.replace(/^(00)+/, '').length, '0');
  }
}
