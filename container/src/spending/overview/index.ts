// What other pages of spending and budget use of the overview.
export { CategoryTransactionsPageBase } from './category-transactions-page-base';
