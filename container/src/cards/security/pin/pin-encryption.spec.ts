/// <reference types="node" />
import { constants, createCipheriv, generateKeyPairSync, privateDecrypt } from 'node:crypto';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { ENVIRONMENT } from '../../../core/contract';
import { PinBlockTools } from './pin-block-tools';
import { PinEncryptionService } from './pin-encryption.service';
import { TransportKeyService } from './transport-key.service';

/** Plays the bank: only the bank can decrypt the transport key, and it encrypts a PIN block with that key. */
function startBank() {
  // A PKCS#1 public key in DER is a sequence of just the modulus and the exponent, the two numbers
  // that readPublicKey takes from it.
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  return {
    publicKey: publicKey.export({ type: 'pkcs1', format: 'der' }).toString('hex'),
    open(sealed: string): string {
      // Without padding the decryption returns the whole block, so the next step can check its
      // form as well as read the key.
      const padding = constants.RSA_NO_PADDING;
      const message = privateDecrypt({ key: privateKey, padding }, Buffer.from(sealed, 'hex')).toString('hex');
      // The block is 00 02, at least eight bytes that are not zero, a 00 and then the message. If
      // it has another form, the key is undefined.
      const [, key] = /^0002(?:(?!00)..){8,}?00(.*)$/.exec(message) ?? [];
      return key;
    },
    encrypt(block: string, key: string): string {
      // Node needs all 24 bytes of the key, so the first eight of the 16 are repeated at the end.
      const threeKeys = Buffer.from(key + key.slice(0, 16), 'hex');
      // The blocks are already whole. Automatic padding would add another one.
      const cipher = createCipheriv('des-ede3-cbc', threeKeys, Buffer.alloc(8)).setAutoPadding(false);
      return cipher.update(block, 'hex', 'hex') + cipher.final('hex');
    },
  };
}

function start(paymentCardsPinPublicKey = '') {
  const paymentCards = { stubbedTransportKey: '3897e05d1092a4a1e5b3911c8957e997', stubbedEncryptedTransportKey: 'ab' };
  TestBed.configureTestingModule({
    providers: [{ provide: ENVIRONMENT, useValue: { paymentCardsPinPublicKey, resources: { paymentCards } } }],
  });
  return TestBed.inject(PinEncryptionService);
}

it('reads the PIN that the bank has encrypted with the transport key', () => {
  const bank = startBank();
  const pins = start(bank.publicKey);
  const { transportKey, encryptedTransportKey } = pins.createTransportKeys();
  // A modulus of 2048 bits is 256 bytes, or 512 hexadecimal digits.
  expect(encryptedTransportKey).toMatch(/^[\da-f]{512}$/);
  const key = bank.open(encryptedTransportKey);
  // Only the first 32 digits are sent. The other 16 repeat the start, so both sides have the same
  // three-part key.
  expect(transportKey).toBe(key + key.slice(0, 16));
  // The second digit, 4, is the length, so the PIN is 4817. In the next case the length is 6, and
  // the second block is ignored.
  expect(pins.decryptPin(bank.encrypt('244817ffffffffff', key), transportKey)).toBe('4817');
  expect(pins.decryptPin(bank.encrypt('26481705ffffffff0123456789abcdef', key), transportKey)).toBe('481705');
  expect(pins.createTransportKeys().transportKey).not.toBe(transportKey);
});

it('reads the PIN with the two keys of mock mode', () => {
  const pins = start();
  const { transportKey } = pins.getStubbedTransportKeys();
  // This key has 16 bytes, so both sides have to extend it themselves.
  expect(pins.decryptPin(startBank().encrypt('244817ffffffffff', transportKey), transportKey)).toBe('4817');
});

it('never shows random digits as a PIN', () => {
  const pins = start();
  // In turn: length 15 is too long, 3 is too short, a letter is among the digits, 12 digits are
  // announced but seven follow, and there is no length at all.
  for (const block of ['2fffffffffffffff', '23481fffffffffff', '24a817ffffffffff', '2c1234567', ''])
    expect(() => TestBed.inject(PinBlockTools).extractPinFromBlock(block), block).toThrow();
  const { transportKey } = pins.getStubbedTransportKeys();
  const sealed = startBank().encrypt('244817ffffffffff', transportKey);
  // These are rejected before decryption: each is empty, is not made of whole blocks of 16 digits
  // or has a character that is not hexadecimal.
  for (const damaged of ['abc', '', `${sealed}ab`, `${sealed.slice(0, -1)}x`, `${sealed} `])
    expect(() => pins.decryptPin(damaged, transportKey), damaged).toThrow();
});

it('gives each byte of a key an odd number of ones, and pads the result to the length of the bank’s key', () => {
  const keys = new TransportKeyService();
  // In the last word 12, 56 and 78 have an even number of ones and become 13, 57 and 79, while 34
  // has three and stays. The word before it is negative, and must come back unsigned to give these
  // digits.
  expect(keys.setParity([0, 1, -1, -(2 ** 31), 0x12345678]).map((word) => word.toString(16).padStart(8, '0'))).toEqual([
    '01010101',
    '01010101',
    '01010101',
    '80010101',
    '13345779',
  ]);
  for (const byte of keys.generateTransportKey().match(/../g)!)
    expect(parseInt(byte, 16).toString(2).replaceAll('0', '').length % 2).toBe(1);
  const tools = new PinBlockTools();
  // The leading zero bytes of the modulus do not count: eight digits remain, so four zeros are
  // added. In the next case only four remain, and the longer value is left as it is.
  expect(tools.padEncryptedArray('abcd', '0000ffffffff')).toBe('0000abcd');
  expect(tools.padEncryptedArray('abcdef', '00ffff')).toBe('abcdef');
});
