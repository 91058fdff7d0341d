import type { KeyValueListItem } from '../../core/contract';

/** What was paid: all about it, and in one sentence. */
export interface Receipt {
  readonly items: readonly KeyValueListItem[];
  readonly happened: string;
}

/** One of the ways in which the customer pays. */
export interface Payment {
  /** The key of the order's name, such as "Overførsel". */
  readonly nameKey: string;
  /** Nothing until it is known what is paid. */
  receipt(): Receipt | undefined;
}
