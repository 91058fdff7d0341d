/*
 * Supplies the random numbers, amounts and identifiers from which the other mock data is built.
 */
import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier } from '../contract';
import { kroner } from './market';

/** Includes both bounds. */
export const randomInteger = (min: number, max: number): number => min + Math.floor(Math.random() * (max - min + 1));

/**
 * Draws whole hundredths, so amounts run from 100.00 to 999,999.99 and have at most two decimals.
 */
export const randomAmount = (): Amount => kroner(randomInteger(10_000, 99_999_999) / 100);

/** A random UUID. `crypto.randomUUID` is not available on pages without HTTPS. */
export const randomId = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (letter) =>
    (letter === 'x' ? randomInteger(0, 15) : randomInteger(8, 11)).toString(16),
  );

/**
 * The lower bound guarantees ten digits without a leading zero.
 */
export const createAccountIdentifier = (): AccountIdentifier => ({
  publicId: randomId(),
  regNo: '4217',
  accountNo: String(randomInteger(1_000_000_000, 9_999_999_999)),
});
