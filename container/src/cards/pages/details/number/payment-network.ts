export type PaymentNetworkSegment = 'primary' | 'secondary';

/** The names of the networks by `cardTypeCode`, the code of a card's second network. */
const NETWORKS: Readonly<Record<number, string | undefined>> = {
  1: 'visa',
  2: 'dankort',
  3: 'visa',
  5: 'mastercard',
  8: 'mastercard',
  10: 'visa',
  11: 'mastercard',
  12: 'dankort',
};

export const mapToPaymentNetwork = (code: number | undefined): string => NETWORKS[code ?? 0] ?? 'unknown';
