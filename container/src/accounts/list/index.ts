// Everything that other folders may import from the lists of accounts. `accounts/index.ts` exports it again.
export {
  CategoryAvatarHeaderComponent,
  CategoryHeaderAmountComponent,
  CategoryListHeaderComponent,
} from './category-list/category-headers.component';
export { CategoryTransactionListComponent } from './category-list/category-transaction-list.component';
export { MultiselectActionsFooterComponent } from './category-list/multiselect-actions-footer.component';
export { LIST_REVEAL_DELAY } from './category-list/transaction-list-ui.module';
export { KnownAccountsService } from './known-accounts.service';
export { MicroNavigationService } from './micro-navigation.service';
export * from './month-label-helpers';
export { AccountPickerComponent, type PickedAccount, type PickerAccount } from './pickers/account-picker.component';
export { AccountsPickerComponent } from './pickers/accounts-picker.component';
export { TransactionIconsService } from './transaction-icons.service';
