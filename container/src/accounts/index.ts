// The face of accounts and transactions, for code that is loaded with its page. What the first load needs is in `contract`.
export { CategorizationConsentCardComponent } from './consent/categorization-consent-card.component';
export { CategoryOptInModalComponent } from './details/drawers/category-opt-in-modal.component';
export { getShownTransactionState, TransactionDetailsActions } from './details/contract';
export { loadTransactionDetails } from './details/feature';
export {
  TransactionDetailsEnrichmentService,
  TransactionMessageService,
} from './enrichment/transaction-details-enrichment.service';
export {
  TransactionDuplicatesService,
  TransactionEnrichmentService,
} from './enrichment/transaction-enrichment.service';
export { type MonthHeader, TransactionFeedSectionService } from './enrichment/transaction-feed-section.service';
export { TransactionSectionService } from './enrichment/transaction-section.service';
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
export { type MicroShare, provideMicro } from './store/micro-store';
export { MicroStoreModule, provideTransactions } from './store/provide-transactions';
export * from './store/selectors';
export { transactionsAdapter } from './store/transactions-entity-adapter';
export { TransactionsEffects } from './store/transactions.effects';
