export * from './amount-flows.component';
export * from './market-depth.component';
export * from './trade-type-descriptions';
export * from './trade-type-selector.component';
export * from './trading-costs-summary.component';
export * from './trading-custody-and-accounts-picker-card.component';
