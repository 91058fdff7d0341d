/// <reference types="vite/client" />
import type { BankConfig } from '../config/src';

const files = import.meta.glob<BankConfig>('../config/src/banks/*.ts', { eager: true, import: 'bank' });

/** All banks, by the name of their file. */
export const banks = Object.fromEntries(
  Object.entries(files).map(([file, bank]) => [file.match(/(\w+)\.ts$/)![1]!, bank]),
);
