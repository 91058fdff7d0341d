/** The container's notices that close investment screens. */
export enum InvestmentOpsToggleKey {
  Investment = 'tmq.investment',
  InvestmentTrading = 'tmq.investment.trading',
  TradingAccess = 'tmq.trading-access',
}
