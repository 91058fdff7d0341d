// The face of accounts and transactions, for code that is loaded with its page. What the first load needs is in `contract`.
export { CategoryOptInModalComponent } from './details/drawers/category-opt-in-modal.component';
export { getShownTransactionState, TransactionDetailsActions } from './details/contract';
export { loadTransactionDetails } from './details/feature';
export { TransactionFeedSectionService } from './enrichment/transaction-feed-section.service';
export * from './list';
export * from './requests/account-requests.service';
export * from './requests/booked-transaction.service';
export * from './requests/export-transactions.service';
export * from './requests/split-transaction.service';
export * from './requests/transaction-category.service';
export * from './requests/transaction-comment.service';
export * from './requests/transaction-details.service';
export * from './requests/transactions-endpoints';
export { TransactionsGateway } from './requests/transactions-gateway';
export { provideMicro } from './store/micro-store';
export { provideTransactions } from './store/provide-transactions';
export * from './store/selectors';
export { transactionsAdapter } from './store/transactions-entity-adapter';
