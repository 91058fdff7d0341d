import type { Routes } from '@angular/router';
import { TransactionDetailsModule } from './transaction-details.module';
import { TransactionDetailsResolver } from './transaction-details.resolver';

export const transactionDetailsRoutes: Routes = [
  {
    path: '',
    loadChildren: () => TransactionDetailsModule,
    resolve: { initialized: TransactionDetailsResolver },
  },
];
