import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier } from '../contract';
import { kroner } from './market';

/** Both bounds included. */
export const randomInteger = (min: number, max: number): number => min + Math.floor(Math.random() * (max - min + 1));

export const randomAmount = (): Amount => kroner(randomInteger(10_000, 99_999_999) / 100);

/** In the form of a random UUID; unlike the browser's own, it is there on pages without encryption too. */
export const randomId = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (letter) =>
    (letter === 'x' ? randomInteger(0, 15) : randomInteger(8, 11)).toString(16),
  );

export const createAccountIdentifier = (): AccountIdentifier => ({
  publicId: randomId(),
  regNo: '4217',
  accountNo: String(randomInteger(1_000_000_000, 9_999_999_999)),
});
