import type { BankConfig } from '../bank-config';

/** Without a real bank a tab can try what another one has: `sessionStorage['dk.tmq.bank-number'] = 51`. */
export function bankOfTab(bank: BankConfig): BankConfig {
  return { ...bank, bankNumber: Number(sessionStorage.getItem('dk.tmq.bank-number')) || bank.bankNumber };
}
