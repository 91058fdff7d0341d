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
  private held?: TransactionEntity;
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
    return months.length > 0 ? this.add(this.factory.createUpcomingCollapsed(months)) : this.release();
  }

  addUpcomingTransactionsCollapseButton(): this {
    return this.add(this.factory.createUpcomingExpandButton());
  }

  addMonthHeader(date: Date): this {
    const last = this.lastMonth;
    if (last?.getMonth() === date.getMonth() && last.getFullYear() === date.getFullYear()) return this.release();
    this.lastMonth = date;
    return this.add(this.factory.createMonthHeader(date));
  }

  addBalanceHeader(date: Date, balance: Amount | undefined, title = '', hideBalance = false): this {
    return this.add(this.factory.createBalanceHeader(date, balance, title, !this.hideBalance && !hideBalance));
  }

  addTransactions(transactions: readonly TransactionEntity[]): this {
    const all = this.held ? [this.held, ...transactions] : [...transactions];
    this.held = all.pop();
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
    return this.release().items;
  }

  private add(item: TransactionListItem): this {
    this.release().items.push(item);
    return this;
  }

  private end(create: () => TransactionListItem): this {
    if (this.hasEnd) return this.release();
    this.hasEnd = true;
    return this.add(create());
  }

  private release(): this {
    if (this.held) this.push(this.held, true);
    this.held = undefined;
    return this;
  }

  private push(transaction: TransactionEntity, isLast: boolean): void {
    const isFirst = this.items.at(-1)?.type !== TransactionListItemType.Transaction;
    this.items.push(this.factory.createTransaction(transaction, isFirst, isLast, this.isEditing));
  }
}

type Step = (builder: TransactionListBuilder) => void;

/** Builds a list with conditions: `.addSpinner().if(isLoading)`. */
export class ConditionalTransactionListBuilder {
  private step?: Step;
  private condition = true;

  constructor(private readonly builder: TransactionListBuilder) {}

  addAccountInfo = this.holding((builder) => builder.addAccountInfo);
  addSearchSummary = this.holding((builder) => builder.addSearchSummary);
  addUpcomingTransactionsSummary = this.holding((builder) => builder.addUpcomingTransactionsSummary);
  addUpcomingTransactionsCollapseButton = this.holding((builder) => builder.addUpcomingTransactionsCollapseButton);
  addMonthHeader = this.holding((builder) => builder.addMonthHeader);
  addBalanceHeader = this.holding((builder) => builder.addBalanceHeader);
  addTransactions = this.holding((builder) => builder.addTransactions);
  addNoTransactionsItem = this.holding((builder) => builder.addNoTransactionsItem);
  addNoMoreTransactionsItem = this.holding((builder) => builder.addNoMoreTransactionsItem);
  addSpinner = this.holding((builder) => builder.addSpinner);

  /** Adds the rows of the call before it only if `condition` is true. */
  if(condition: boolean): this {
    this.condition = condition;
    return this;
  }

  build(): readonly TransactionListItem[] {
    this.decide();
    return this.builder.build();
  }

  private holding<Arguments extends unknown[]>(
    operation: (builder: TransactionListBuilder) => (...args: Arguments) => unknown,
  ): (...args: Arguments) => this {
    return (...args) => this.hold((builder) => operation(builder).apply(builder, args));
  }

  private hold(step: Step): this {
    this.decide();
    this.step = step;
    return this;
  }

  private decide(): void {
    if (this.condition) this.step?.(this.builder);
    this.step = undefined;
    this.condition = true;
  }
}
