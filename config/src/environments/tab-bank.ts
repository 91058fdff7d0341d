import type { BankConfig } from '../bank-config';

/**
 * With mock data or a simulated bank, a browser tab can show the features of another bank:
 * `sessionStorage['dk.tmq.bank-number'] = 51`, then reload.
 */
export function bankOfTab(bank: BankConfig): BankConfig {
  const bankNumber = findNumber();
  return bankNumber ? { ...bank, bankNumber } : bank;
}

function findNumber(): number {
  try {
    // eslint-disable-next-line no-restricted-globals -- this package can't import the SDK
    return Number(sessionStorage.getItem('dk.tmq.bank-number'));
  } catch {
    return 0; // the browser blocks storage
  }
}
