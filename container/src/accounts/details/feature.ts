import { provideEffects } from '@ngrx/effects';
import type { Feature } from '../../core/contract';
import { TRANSACTION_CATEGORY_PICKER } from '../contract';
import { TransactionCategoryPickerService } from './drawers/transaction-category-picker.service';
import { TransactionFeatureHintsEffects } from './hints/transaction-feature-hints.effects';

const loadChildren = () => import('./routes').then((m) => m.transactionDetailsRoutes);

/** The page of one transaction, and the drawers that lists of transactions open. */
export const transactionDetails: Feature = {
  microRoutes: [
    { path: 'micro/transactions/:publicId/details/:transactionId', pathMatch: 'full', loadChildren },
    { path: 'micro/transactions/:publicId/details/:transactionId/:external', pathMatch: 'full', loadChildren },
  ],
  toggles: {
    'transactions.category.uncertain.spending': { enabled: { staging: true, production: true } },
  },
  providers: [
    { provide: TRANSACTION_CATEGORY_PICKER, useExisting: TransactionCategoryPickerService },
    provideEffects(TransactionFeatureHintsEffects),
  ],
};
