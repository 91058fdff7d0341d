import type { KeyValueListItem } from '../../../core/contract';

/** What was paid: the details in rows, and a summary in one sentence. */
export interface Receipt {
  readonly items: readonly KeyValueListItem[];
  readonly happened: string;
}

/** A type of payment: single transfer, recurring transfer or bill. */
export interface Payment {
  /** The text key of the order's name, such as "Overførsel". */
  readonly nameKey: string;
  /** Undefined until the details of the payment are known. */
  receipt(): Receipt | undefined;
}
