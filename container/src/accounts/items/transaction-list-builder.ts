/*
 * Puts the rows of an account's list in order, while a factory creates the rows themselves.
 * TransactionListBuilder holds back the latest transaction until the next call tells whether its
 * section goes on. ConditionalTransactionListBuilder wraps it and holds back the latest call in
 * the same way, because a condition comes after the call that it governs. Both must be finished
 * with build, which adds what is still held back.
 */
import {
  type Amount,
  type TransactionEntity,
  type TransactionListItem,
  TransactionListItemType,
  type UpcomingTransactionMonth,
} from '../contract';

export interface TransactionListItemFactory {
  createAccountInfo(): TransactionListItem;
  createSearch(): TransactionListItem;
  createUpcomingCollapsed(upcomingMonths: readonly UpcomingTransactionMonth[]): TransactionListItem;
  createUpcomingExpandButton(): TransactionListItem;
  createMonthHeader(date: Date): TransactionListItem;
  createBalanceHeader(
    date: Date,
    balance: Amount | undefined,
    title: string,
    showBalance: boolean,
  ): TransactionListItem;
  createTransaction(
    transaction: TransactionEntity,
    isFirstInSection: boolean,
    isLastInSection: boolean,
    isEditing: boolean,
  ): TransactionListItem;
  createNoTransactions(): TransactionListItem;
  createNoMoreTransaction(): TransactionListItem;
  createSpinner(): TransactionListItem;
}

/**
 * Builds an account's list row by row. Adds a transaction only when the next row shows whether it is the last one of
 * its section.
 */
export class TransactionListBuilder {
  private readonly items: TransactionListItem[] = [];
  private lastMonth?: Date;
  /**
   * The latest transaction, not yet in the items. Each other row has to be added after it, or the
   * order of the list would change.
   */
  private pending?: TransactionEntity;
  /**
   * Set by the first closing row; a later one is left out, so a list ends with a spinner or a
   * message but not both.
   */
  private hasEnd = false;

  constructor(
    private readonly factory: TransactionListItemFactory,
    private readonly isEditing: boolean,
    private readonly hideBalance: boolean,
  ) {}

  addAccountInfo(): this {
    return this.add(this.factory.createAccountInfo());
  }

  addSearchSummary(): this {
    return this.add(this.factory.createSearch());
  }

  addUpcomingTransactionsSummary(months: readonly UpcomingTransactionMonth[]): this {
    // Without months there is no row, but the held transaction still goes in as the last of its
    // section.
    return months.length > 0 ? this.add(this.factory.createUpcomingCollapsed(months)) : this.addPending();
  }

  addUpcomingTransactionsCollapseButton(): this {
    return this.add(this.factory.createUpcomingExpandButton());
  }

  addMonthHeader(date: Date): this {
    const last = this.lastMonth;
    // Compares with the latest header only, which is enough when the months come in order. Before
    // the first header, undefined equals no month number, so the header is added.
    if (last?.getMonth() === date.getMonth() && last.getFullYear() === date.getFullYear()) return this.addPending();
    this.lastMonth = date;
    return this.add(this.factory.createMonthHeader(date));
  }

  addBalanceHeader(date: Date, balance: Amount | undefined, title = '', hideBalance = false): this {
    // Either of the two flags is enough to hide the balance.
    return this.add(this.factory.createBalanceHeader(date, balance, title, !this.hideBalance && !hideBalance));
  }

  addTransactions(transactions: readonly TransactionEntity[]): this {
    // Works on a copy, because pop would otherwise shorten the caller's array. After 1 and 2, row
    // 1 is added and 2 is held; when 3 follows, 2 is added as not the last and 3 is held. An empty
    // array just holds the same transaction again.
    const all = this.pending ? [this.pending, ...transactions] : [...transactions];
    this.pending = all.pop();
    all.forEach((transaction) => this.push(transaction, false));
    return this;
  }

  addNoTransactionsItem(): this {
    return this.end(() => this.factory.createNoTransactions());
  }

  addNoMoreTransactionsItem(): this {
    return this.end(() => this.factory.createNoMoreTransaction());
  }

  addSpinner(): this {
    return this.end(() => this.factory.createSpinner());
  }

  build(): readonly TransactionListItem[] {
    // Returns the builder's own array, so rows that are added later also appear in a list that was
    // returned before.
    return this.addPending().items;
  }

  private add(item: TransactionListItem): this {
    this.addPending().items.push(item);
    return this;
  }

  /**
   * Takes a function, so that the factory isn't called for a closing row that is left out.
   */
  private end(create: () => TransactionListItem): this {
    if (this.hasEnd) return this.addPending();
    this.hasEnd = true;
    return this.add(create());
  }

  private addPending(): this {
    if (this.pending) this.push(this.pending, true);
    this.pending = undefined;
    return this;
  }

  private push(transaction: TransactionEntity, isLast: boolean): void {
    // Must be read before the push: a transaction is the first of its section if the row above it
    // is of another type or there is none.
    const isFirst = this.items.at(-1)?.type !== TransactionListItemType.Transaction;
    this.items.push(this.factory.createTransaction(transaction, isFirst, isLast, this.isEditing));
  }
}

type Step = (builder: TransactionListBuilder) => void;

/** Builds a list with conditions: `.addSpinner().if(isLoading)`. */
export class ConditionalTransactionListBuilder {
  /**
   * The latest call with its arguments, still waiting for a possible condition.
   */
  private step?: Step;
  private condition = true;

  constructor(private readonly builder: TransactionListBuilder) {}

  /**
   * These fields only wrap the methods of the inner builder; nothing is added to the list until
   * the step runs.
   */
  addAccountInfo = this.delayed((builder) => builder.addAccountInfo);
  addSearchSummary = this.delayed((builder) => builder.addSearchSummary);
  addUpcomingTransactionsSummary = this.delayed((builder) => builder.addUpcomingTransactionsSummary);
  addUpcomingTransactionsCollapseButton = this.delayed((builder) => builder.addUpcomingTransactionsCollapseButton);
  addMonthHeader = this.delayed((builder) => builder.addMonthHeader);
  addBalanceHeader = this.delayed((builder) => builder.addBalanceHeader);
  addTransactions = this.delayed((builder) => builder.addTransactions);
  addNoTransactionsItem = this.delayed((builder) => builder.addNoTransactionsItem);
  addNoMoreTransactionsItem = this.delayed((builder) => builder.addNoMoreTransactionsItem);
  addSpinner = this.delayed((builder) => builder.addSpinner);

  /** Adds the rows of the call before it only if `condition` is true. */
  if(condition: boolean): this {
    // Replaces an earlier condition for the same call, so of two in a row the second decides.
    this.condition = condition;
    return this;
  }

  build(): readonly TransactionListItem[] {
    // No other call follows to run the last step, so it must run here.
    this.runStep();
    return this.builder.build();
  }

  private delayed<Arguments extends unknown[]>(
    operation: (builder: TransactionListBuilder) => (...args: Arguments) => unknown,
  ): (...args: Arguments) => this {
    // The method is taken off the builder and would lose its this; apply gives it back. The
    // arguments are worked out by the caller at once, even if the condition then turns out false.
    return (...args) => this.delay((builder) => operation(builder).apply(builder, args));
  }

  private delay(step: Step): this {
    // The next call shows that no condition can follow any more, so the step before it runs now,
    // ahead of the new one.
    this.runStep();
    this.step = step;
    return this;
  }

  private runStep(): void {
    if (this.condition) this.step?.(this.builder);
    this.step = undefined;
    // Back to true, so a false condition drops one call only and a call without a condition is
    // carried out.
    this.condition = true;
  }
}
