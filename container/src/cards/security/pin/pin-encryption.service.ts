import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../../../core/contract';
import type { TransportKeys } from '../contract';
import { fromHex, toHex } from './hex';
import { PinBlockTools } from './pin-block-tools';
import { RsaEncryption } from './rsa';
import { TransportKeyService } from './transport-key.service';
import { decryptTripleDes } from './triple-des';

/** A PIN comes encrypted with a key that the app has made for this one time, and sealed for the bank. */
@Injectable({ providedIn: 'root' })
export class PinEncryptionService {
  private readonly blocks = inject(PinBlockTools);
  private readonly keys = inject(TransportKeyService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly publicKey = this.environment.paymentCardsPinPublicKey;

  createTransportKeys(): TransportKeys {
    const transportKey = this.keys.generateTransportKey();
    const { modulus, exponent } = this.keys.unpackKey(this.publicKey);
    const sealed = new RsaEncryption(modulus, exponent).encrypt(fromHex(transportKey.slice(0, 32)));
    return { transportKey, encryptedTransportKey: this.blocks.padEncryptedArray(sealed, modulus) };
  }

  /** Keys for mock mode, where no bank could open a sealed PIN. */
  getStubbedTransportKeys(): TransportKeys {
    const { stubbedTransportKey = '', stubbedEncryptedTransportKey = '' } = this.environment.resources.paymentCards;
    return { transportKey: stubbedTransportKey, encryptedTransportKey: stubbedEncryptedTransportKey };
  }

  /** Fails where the result is no PIN. */
  decryptPin(encryptedPin: string, transportKey: string): string {
    return this.blocks.extractPinFromBlock(toHex(decryptTripleDes(fromHex(encryptedPin), fromHex(transportKey))));
  }
}
