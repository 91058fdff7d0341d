import { sharedState } from './visit';

const texts = sharedState('signatures', () => new Map<string, readonly string[]>());

/** Gives the id back, by which the customer will ask for what he is about to sign: a title, and a line for each fact. */
export function toSign(asked: object | undefined, signId: string, title: string, ...lines: string[]): string {
  texts(asked).set(signId, [title, ...lines]);
  return signId;
}
export const textToSign = (asked: object | undefined, signId: string): readonly string[] =>
  texts(asked).get(signId) ?? ['Aftale med banken'];

/** "1.250,00 kr." */
export const inKroner = (amount: number): string =>
  `${amount.toLocaleString('da-DK', { minimumFractionDigits: 2, maximumFractionDigits: 2 })} kr.`;
