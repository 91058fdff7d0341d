export * from './order-footer.component';
export * from './order-progress';
export * from './order-screen';
export * from './order-terms';
export * from './security-info-card.component';
export * from './trade-alerts.service';
export * from './trade-orders.service';
export * from './trading-receipt.component';
