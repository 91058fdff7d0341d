/*
 * Checks the order of rows, the marks for the first and last of a section, and the conditions of
 * the list builders. A fake factory turns each row into a short name, so a whole list can be
 * compared with an array of texts.
 */
import { expect, it } from 'vitest';
import type { TransactionEntity } from '../contract';
import {
  ConditionalTransactionListBuilder,
  TransactionListBuilder,
  type TransactionListItemFactory,
} from './transaction-list-builder';

/** Names each row, and says whether a transaction is the first or last of its section. */
const factory = new Proxy({} as TransactionListItemFactory, {
  // Answers to whatever method name the builder calls. Only a transaction gets type 1, the value
  // by which the builder recognises that a section has already begun.
  get: (_, name: string) => (transaction?: TransactionEntity, isFirst?: boolean, isLast?: boolean) =>
    name === 'createTransaction'
      ? { type: 1, name: `${transaction?.id}${isFirst ? ' first' : ''}${isLast ? ' last' : ''}` }
      : { name: name.replace('create', '') },
});
const entries = (...ids: string[]) => ids.map((id) => ({ id }) as TransactionEntity);
const may = new Date(2026, 4, 20);

// Conditions follow the call that they belong to, so the last case ends with one that only build
// can apply.
it.each<[string, (builder: ConditionalTransactionListBuilder) => unknown, string[]]>([
  [
    'a section that comes in two parts',
    (builder) => builder.addTransactions(entries('1', '2')).addTransactions(entries('3')).addMonthHeader(may),
    ['1 first', '2', '3 last', 'MonthHeader'],
  ],
  [
    'one header for each month',
    (builder) => builder.addMonthHeader(may).addTransactions(entries('1')).addMonthHeader(may).addSpinner(),
    ['MonthHeader', '1 first last', 'Spinner'],
  ],
  ['one end', (builder) => builder.addNoMoreTransactionsItem().addSpinner(), ['NoMoreTransaction']],
  [
    'only what its condition lets in',
    (builder) => builder.addSearchSummary().if(true).addSpinner().if(false).addTransactions(entries('1')).if(false),
    ['Search'],
  ],
])('builds a list with %s', (_, add, expected) => {
  const builder = new ConditionalTransactionListBuilder(new TransactionListBuilder(factory, false, false));
  add(builder);
  expect(builder.build().map((item) => (item as unknown as { name: string }).name)).toEqual(expected);
});
