// Everything that other folders may import from accounts and transactions. Code of the first load must import from
// `contract` instead.
export { CategoryOptInModalComponent } from './details/drawers/category-opt-in-modal.component';
export { getShownTransactionState, TransactionDetailsActions } from './details/contract';
export { loadTransactionDetails } from './details/feature';
export { sumByCurrency } from './enrichment/sum-by-currency';
export { TransactionFeedSectionService } from './enrichment/transaction-feed-section.service';
export * from './list';
export * from './requests/account-requests.service';
export { transaction } from './requests/answers';
export * from './requests/booked-transaction.service';
export * from './requests/export-transactions.service';
export * from './requests/split-transaction.service';
export * from './requests/transaction-category.service';
export * from './requests/transaction-comment.service';
export * from './requests/transaction-details.service';
export * from './requests/transactions-endpoints';
export { TransactionsGateway } from './requests/transactions-gateway';
export { ChangesService } from './store/changes.service';
export { provideMicro } from './store/micro-store';
export { provideTransactions } from './store/provide-transactions';
export * from './store/selectors';
export { transactionsAdapter } from './store/transactions-entity-adapter';
