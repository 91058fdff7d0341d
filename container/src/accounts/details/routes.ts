import type { Routes } from '@angular/router';
import { TransactionDetailsModule } from './transaction-details.module';

export const transactionDetailsRoutes: Routes = [{ path: '', loadChildren: () => TransactionDetailsModule }];
