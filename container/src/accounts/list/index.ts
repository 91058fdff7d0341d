// What other folders use of the accounts' lists; `accounts/index.ts` passes it on.
export {
  CategoryAvatarHeaderComponent,
  CategoryHeaderAmountComponent,
  CategoryListHeaderComponent,
} from './category-list/category-headers.component';
export { CategoryTransactionListComponent } from './category-list/category-transaction-list.component';
export { MultiselectActionsFooterComponent } from './category-list/multiselect-actions-footer.component';
export {
  KitColorHelper,
  LIST_REVEAL_DELAY,
  TransactionItemModules,
  TransactionListUiModule,
} from './category-list/transaction-list-ui.module';
export { KnownAccountsService } from './known-accounts.service';
export { MicroNavigationService } from './micro-navigation.service';
export * from './month-label-helpers';
export { AccountPickerBalancePipe } from './pickers/account-picker-balance.pipe';
export { AccountPickerComponent, type PickedAccount, type PickerAccount } from './pickers/account-picker.component';
export { AccountsPickerComponent } from './pickers/accounts-picker.component';
export { AccountsPickerBaseModule, AccountsPickerModule } from './pickers/accounts-picker.module';
export { renameAccountRequest } from './rename-account.effects';
export { BalancedButtonComponent, type BalanceToggle } from './rows/balanced-button.component';
export { TransactionAvatarComponent } from './rows/transaction-avatar.component';
export { TransactionListItemComponent } from './rows/transaction-list-item.component';
export { TransactionIconsService } from './transaction-icons.service';
export { TransactionsHostService } from './transactions-host';
