import { amount, list, maybe, number, type Read, record, text } from '@tx-q7700/corvelle-sdk';
import type {
  Account,
  Category,
  PostingDate,
  ReservedTransactionSummary,
  TransactionCategory,
  TransactionEntity,
  TransactionsSummary,
  UpcomingTransactionMonth,
} from './contract';
import type { TransactionDetails } from './transaction-details.service';

// What the app relies on in the bank's answers about accounts.

const accountNumber = record<{ publicId: string }>({ publicId: text });

const part = record<Account>({ publicId: text, name: text, balance: amount });
export const account = record<Account>({
  name: text,
  balance: amount,
  disposalAmount: maybe(amount),
  shadowAccounts: list(part),
});

const date = record<PostingDate>({ epoch: number });
export const transaction = record<TransactionEntity>({
  id: text,
  date,
  amount,
  balance: maybe(amount),
  convertedAmount: maybe(amount),
  category: maybe(record<TransactionCategory>({ id: text })),
});

export const reservedTransactions: Read<ReservedTransactionSummary | undefined> = maybe(
  record<ReservedTransactionSummary>({ reservedTransactions: list(transaction) }),
);

export interface UpcomingTransactions {
  awaitingTransactionsSummary?: { awaitingTransactions: readonly TransactionEntity[] };
  upcomingMonths: readonly UpcomingTransactionMonth[];
}
export const upcomingTransactions = maybe(
  record<UpcomingTransactions>({
    awaitingTransactionsSummary: maybe(record({ awaitingTransactions: list(transaction) })),
    upcomingMonths: list(record<UpcomingTransactionMonth>({ upcomingTransactions: list(transaction) })),
  }),
);

export const transactionDetails = record<TransactionDetails>({
  date,
  amount,
  detailLines: list(record<TransactionDetails['detailLines'][number]>({ key: text, values: list(text) })),
});

/** All accounts, each with its parts. */
export const accountList = list(
  record<{ accountNumber: { publicId: string }; shadowAccounts: { accountNumber: { publicId: string } }[] }>({
    accountNumber,
    shadowAccounts: list(record<{ accountNumber: { publicId: string } }>({ accountNumber })),
  }),
);

export const transactionsSummary = record<TransactionsSummary>({
  numberOfTransactions: number,
  income: amount,
  expenses: amount,
  total: amount,
});

const category = record<Category>({ id: text, name: text });
export const categories = record<{ mainCategories: readonly Category[] }>({
  mainCategories: list(record<Category>({ id: text, name: text, subCategories: list(category) })),
});
