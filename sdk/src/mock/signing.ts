import { sharedState } from './visit';

const texts = sharedState('texts to sign', () => new Map<string, readonly string[]>());
const signed = sharedState('signatures', () => new Set<string>());

/** Stores the text that the customer will sign: a title, and a line for each fact. Returns `signId`. */
export function toSign(asked: object | undefined, signId: string, title: string, ...lines: string[]): string {
  texts(asked).set(signId, [title, ...lines]);
  return signId;
}
export const textToSign = (asked: object | undefined, signId: string): readonly string[] | undefined =>
  texts(asked).get(signId);

export const sign = (asked: object | undefined, signId: string): void => void signed(asked).add(signId);
export const isSigned = (asked: object | undefined, signId: string): boolean => signed(asked).has(signId);

/** "1.250,00 kr." */
export const inKroner = (amount: number): string =>
  `${amount.toLocaleString('da-DK', { minimumFractionDigits: 2, maximumFractionDigits: 2 })} kr.`;
