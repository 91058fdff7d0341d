export * from './order-footer.component';
export * from './order-terms';
export * from './order.selectors';
export * from './trade-alerts.service';
export * from './account-values';
export * from './security-info-card.component';
export * from './trading-receipt.component';
