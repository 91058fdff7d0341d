/** Keys of the container's notices that can block investment pages. */
export enum InvestmentOpsToggleKey {
  Investment = 'tmq.investment',
  InvestmentTrading = 'tmq.investment.trading',
  TradingAccess = 'tmq.trading-access',
}
