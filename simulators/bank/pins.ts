import { constants, createCipheriv, generateKeyPairSync, privateDecrypt } from 'node:crypto';

const PIN = '4817';

/** Returns the PIN of a card, encrypted with the transport key that the app sent. The PIN is the same for all cards. */
export class PinVault {
  private readonly keys = generateKeyPairSync('rsa', { modulusLength: 2048 });
  /** `paymentCardsPinPublicKey` in the app's configuration. */
  readonly publicKey = this.keys.publicKey.export({ type: 'pkcs1', format: 'der' }).toString('hex');

  getPin(sealedKey: string): { encryptedPin: string } {
    const sealed = Buffer.from(sealedKey, 'hex');
    const padding = constants.RSA_NO_PADDING;
    const key = privateDecrypt({ key: this.keys.privateKey, padding }, sealed).subarray(-16);
    const threeKeys = Buffer.concat([key, key.subarray(0, 8)]);
    const cipher = createCipheriv('des-ede3-cbc', threeKeys, Buffer.alloc(8)).setAutoPadding(false);
    const block = `2${PIN.length}${PIN}`.padEnd(16, 'f');
    return { encryptedPin: cipher.update(block, 'hex', 'hex') + cipher.final('hex') };
  }
}
