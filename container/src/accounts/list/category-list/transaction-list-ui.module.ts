/*
 * Bundles the standalone components for rows, headers and lists into two modules, the larger of
 * which contains the smaller. It also holds a delay shared by pages and a service that reads theme
 * colours from the document.
 */
import { DOCUMENT, inject, Injectable, NgModule } from '@angular/core';
import { themeValue } from '@tx-q7700/kit';
import { BalancedButtonComponent } from '../rows/balanced-button.component';
import { TransactionAvatarComponent, TransactionVsAvatarComponent } from '../rows/transaction-avatar.component';
import { TransactionListItemComponent } from '../rows/transaction-list-item.component';
import { TransactionListVsItemComponent } from '../rows/transaction-list-vs-item.component';
import {
  CategoryAvatarHeaderComponent,
  CategoryHeaderAmountComponent,
  CategoryListHeaderComponent,
} from './category-headers.component';
import { CategoryTransactionListComponent } from './category-transaction-list.component';
import { MultiselectActionsFooterComponent } from './multiselect-actions-footer.component';

/** The pages of spending show their list this much later than the chart, in milliseconds. */
export const LIST_REVEAL_DELAY = 300;

/**
 * Angular lets a module export a standalone component only if the module imports it as well, so a
 * component has to be added to or removed from both lists.
 */
@NgModule({
  imports: [
    BalancedButtonComponent,
    MultiselectActionsFooterComponent,
    TransactionAvatarComponent,
    TransactionListItemComponent,
    TransactionListVsItemComponent,
    TransactionVsAvatarComponent,
  ],
  exports: [
    BalancedButtonComponent,
    MultiselectActionsFooterComponent,
    TransactionAvatarComponent,
    TransactionListItemComponent,
    TransactionListVsItemComponent,
    TransactionVsAvatarComponent,
  ],
})
export class TransactionItemModules {}

/**
 * Exporting `TransactionItemModules` passes on its components too, so whoever imports this module
 * needs no separate import for the rows.
 */
@NgModule({
  imports: [
    CategoryAvatarHeaderComponent,
    CategoryHeaderAmountComponent,
    CategoryListHeaderComponent,
    CategoryTransactionListComponent,
    TransactionItemModules,
  ],
  exports: [
    CategoryAvatarHeaderComponent,
    CategoryHeaderAmountComponent,
    CategoryListHeaderComponent,
    CategoryTransactionListComponent,
    TransactionItemModules,
  ],
})
export class TransactionListUiModule {}

/** Returns the kit's colours as values, because charts can't use CSS variables. */
@Injectable({ providedIn: 'root' })
export class KitColorHelper {
  private readonly document = inject(DOCUMENT);

  /** Returns "" if the kit has no such colour. */
  getColor(name: string): string {
    // The value is read again at each call and isn't kept here. A chart that has already been
    // given a colour must ask again after a change of theme.
    return themeValue(this.document, name);
  }
}
