import type { BankConfig } from '../bank-config';
import { bank as mirenta } from './mirenta';

/** A second id of the bank in mirenta.ts. */
export const bank: BankConfig = { ...mirenta, bankId: 'mirentade' };
