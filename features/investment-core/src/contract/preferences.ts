/** Keys of the customer's settings for the investment pages. The bank stores them. */
export enum InvestmentPreferenceKey {
  appRatingDisplayed = 'appRating.displayed',
  appRatingRating = 'appRating.rating',
  appRatingComment = 'appRating.comment',
  favoritesDefaultSelectedList = 'favorites.defaultSelectedList',
  graphSmaEnabled = 'graph.smaEnabled',
  graphSmaEnabled2 = 'graph.smaEnabled2',
  graphSmaPeriod = 'graph.smaPeriod',
  graphSmaPeriod2 = 'graph.smaPeriod2',
  holdingPortalInvestment = 'holding.portalInvestment',
  holdingSecurities = 'holding.securities',
  holdingSortOrder = 'holding.sortOrder',
  overviewAccountsViewMode = 'overview.custodyAccountViewMode',
  overviewCustodyAccountsListExpanded = 'overview.custodyAccountsListExpanded',
  overviewCustodyAccountsReturnViewMode = 'overview.custodyAccountsReturnViewMode',
  overviewCustodyAccountsSortOrder = 'overview.custodyAccountsSortOrder',
  overviewCustodyAccountsCustomOrder = 'overview.custodyAccountsCustomOrder',
  overviewPoolAccountsListExpanded = 'overview.poolAccountsListExpanded',
  overviewReturnOnInvestmentOnboardingDisplayed = 'overview.returnOnInvestmentOnboardingDisplayed',
  overviewSecuritiesListExpanded = 'overview.securitiesListExpanded',
  overviewSecuritiesSortOrder = 'overview.securitiesSortOrder',
  overviewSecurityViewMode = 'overview.securityViewMode',
  overviewSortOrder = 'overview.sortOrder.v2',
  overviewYourOrders = 'overview.yourOrders',
  powerOfAttorneyCustodyAccountsShowAsOwn = 'powerOfAttorney.custodyAccountsShowAsOwn',
  powerOfAttorneyPoolAccountsShowAsOwn = 'powerOfAttorney.poolAccountsShowAsOwn',
  powersOfAttorneyViewMode = 'powersOfAttorney.viewMode',
  segmentedControlOption = 'overview.segmentedControlOption',
}

/** The order in which the bank lists the custody accounts. */
export enum CustodyAccountsSortOrder {
  Standard = 'STANDARD',
  Value = 'VALUE',
  Name = 'NAME',
  /** The order that the customer has made by dragging the accounts. */
  Custom = 'CUSTOM',
}

/** The order in which the bank lists securities and pool accounts. */
export enum SecuritiesAndPoolsSortOrder {
  Standard = 'STANDARD',
  Value = 'VALUE',
  Name = 'NAME',
  ReturnThisYear = 'RETURN_THIS_YEAR',
}

export type PreferenceValue = string | boolean | number | readonly string[];
export type InvestmentPreferences = Partial<Record<InvestmentPreferenceKey, PreferenceValue>>;

export interface PreferenceItem {
  key: InvestmentPreferenceKey;
  value: PreferenceValue;
}

/** The values of settings that the customer has not changed. */
export const defaultPreferences: InvestmentPreferences = {
  [InvestmentPreferenceKey.overviewSortOrder]: ['HOLDING', 'YOUR_ORDERS'],
  [InvestmentPreferenceKey.holdingSortOrder]: ['PORTAL_INVESTMENT', 'CUSTODY_ACCOUNTS', 'POOL_ACCOUNTS', 'SECURITIES'],
  [InvestmentPreferenceKey.holdingPortalInvestment]: true,
  [InvestmentPreferenceKey.holdingSecurities]: true,
  [InvestmentPreferenceKey.overviewYourOrders]: true,
};
