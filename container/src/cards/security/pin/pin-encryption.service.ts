import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../../../core/contract';
import type { TransportKeys } from '../contract';
import { decryptTripleDes, encryptRsa } from './cryptography';
import { PinBlockTools } from './pin-block-tools';
import { TransportKeyService } from './transport-key.service';

/** Makes a new transport key for each PIN, which only the bank can read, and decrypts the PIN that the bank returns. */
@Injectable({ providedIn: 'root' })
export class PinEncryptionService {
  private readonly blocks = inject(PinBlockTools);
  private readonly keys = inject(TransportKeyService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly publicKey = this.environment.paymentCardsPinPublicKey;

  createTransportKeys(): TransportKeys {
    const transportKey = this.keys.generateTransportKey();
    const publicKey = this.keys.unpackKey(this.publicKey);
    const encrypted = encryptRsa(transportKey.slice(0, 32), publicKey);
    return { transportKey, encryptedTransportKey: this.blocks.padEncryptedArray(encrypted, publicKey.modulus) };
  }

  /** Returns the fixed keys of mock mode. */
  getStubbedTransportKeys(): TransportKeys {
    const { stubbedTransportKey = '', stubbedEncryptedTransportKey = '' } = this.environment.resources.paymentCards;
    return { transportKey: stubbedTransportKey, encryptedTransportKey: stubbedEncryptedTransportKey };
  }

  /** Throws if the result is no PIN. */
  decryptPin(encryptedPin: string, transportKey: string): string {
    return this.blocks.extractPinFromBlock(decryptTripleDes(encryptedPin, transportKey));
  }
}
