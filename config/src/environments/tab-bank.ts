import type { BankConfig } from '../bank-config';

/** Without a real bank a tab can try what another one has: `sessionStorage['dk.tmq.bank-number'] = 51`. */
export function bankOfTab(bank: BankConfig): BankConfig {
  const bankNumber = findNumber();
  return bankNumber ? { ...bank, bankNumber } : bank;
}

function findNumber(): number {
  try {
    // eslint-disable-next-line no-restricted-globals -- the SDK's storage lies above this package
    return Number(sessionStorage.getItem('dk.tmq.bank-number'));
  } catch {
    return 0; // the browser refuses its storage
  }
}
