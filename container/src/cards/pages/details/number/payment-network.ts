export type PaymentNetworkSegment = 'primary' | 'secondary';

/** Names of networks by the code that a card has for its second one. */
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
