export { TransactionDetailsComponent } from './transaction-details.component';
export { TransactionDetailsModule, TransactionDetailsRoutingModule } from './transaction-details.module';
export { TransactionDrawersService } from './drawers/transaction-drawers.service';
export { TransactionDrawersModule } from './drawers/transaction-drawers.module';
