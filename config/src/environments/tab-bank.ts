import type { BankConfig } from '../bank-config';

/** Without a real bank a tab can try what another one has: `sessionStorage['dk.tmq.bank-number'] = 51`. */
export function bankOfTab(bank: BankConfig): BankConfig {
  // eslint-disable-next-line no-restricted-globals -- the SDK's storage lies above this package
  const bankNumber = Number(sessionStorage.getItem('dk.tmq.bank-number'));
  return bankNumber ? { ...bank, bankNumber } : bank;
}
