/*
 * Maps each modal key of the contract to the look of its window and to a function that loads its
 * component. Callers such as `OrderDrawers` and `NewsArticlesPageComponent` pass a key to
 * `InvestmentModalsService.showModal`, so they depend on the key and not on the component's class.
 * Each `import()` stands inside an arrow function, so building the table loads no component; its
 * code is requested when that function is called. The table keeps no state, and the props come
 * from the caller.
 */
import type { InvestmentModal, InvestmentModalKey } from './contract';

/** As high as the window, so that the height doesn't change when data arrives or the next step opens. */
const fixedHeight = { flavor: 'modal', size: 'full-height', customHeight: '100%' } as const;

/**
 * The `Record` type keeps the table complete: a key added to `InvestmentModalKey` doesn't compile
 * until it has an entry here, and an unknown key is refused. `Readonly` prevents replacing an
 * entry, but only at compile time. Write the path in `import()` as a plain string, since a bundler
 * must be able to read it to split off the component's code.
 */
export const investmentModals: Readonly<Record<InvestmentModalKey, InvestmentModal>> = {
  ABOUT_MODAL: {
    flavor: 'drawer',
    size: 'medium',
    // The `then` picks the named export, so the promise gives the component class and not the
    // whole module. If the code can't be loaded, the promise rejects, and the caller of
    // `component` has to deal with that. The news page passes translation keys as `title` and
    // `text`, not finished texts.
    component: () => import('./shell/modals/about-modal.component').then((m) => m.AboutModalComponent),
  },
  TRADING: {
    ...fixedHeight,
    // The spread copies `flavor`, `size` and `customHeight` into the entry. Keep it first: a
    // property written after it wins, while one written before it would be overwritten.
    component: () => import('./order-store/trading-container.component').then((m) => m.TradingContainerComponent),
  },
  TRADING_TEST: {
    ...fixedHeight,
    // This component comes from `order-signal`, like that of `EDIT_TRADE`, while `TRADING` takes
    // its component from `order-store`. All three share the look of `fixedHeight`.
    component: () => import('./order-signal/trading-modal.component').then((m) => m.TradingModalComponent),
  },
  TRADING_ACCOUNT_PICKER: {
    flavor: 'drawer',
    size: 'medium',
    // `OrderDrawers.openAccountPickerDrawer` passes `accounts`, `selectedAccount` and `security`
    // as props, so an input renamed in the component has to be renamed there too.
    component: () =>
      import('./order-store/trading-account-picker.component').then((m) => m.TradingAccountPickerComponent),
  },
  TRADING_CUSTODY_ACCOUNT_PICKER: {
    flavor: 'drawer',
    size: 'medium',
    // The opener in `OrderDrawers` expects a `TradingCustodyAccount` as the result when this
    // drawer closes.
    component: () =>
      import('./order-store/trading-custody-account-picker.component').then(
        (m) => m.TradingCustodyAccountPickerComponent,
      ),
  },
  TRADING_LIMIT_DATE_PICKER: {
    flavor: 'drawer',
    size: 'medium',
    // `OrderDrawers.openLastDayDrawer` spreads the result of `getLimitDateChoices` into the props
    // and expects a `Date` back. `DATE_PICKER` is a separate component with a separate size.
    component: () =>
      import('./shell/modals/trading-limit-date-picker.component').then((m) => m.TradingLimitDatePickerComponent),
  },
  INVESTMENT_DICTIONARY: {
    flavor: 'modal',
    size: 'medium',
    component: () =>
      import('./access/investment-dictionary-modal.component').then((m) => m.InvestmentDictionaryModalComponent),
  },
  INVESTMENT_HOTLINE: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./access/investment-hotline-drawer.component').then((m) => m.InvestmentHotlineDrawerComponent),
  },
  AGREEMENT: {
    ...fixedHeight,
    collapseTitle: true,
    // No other entry sets `collapseTitle`. It adds to the fixed height and replaces nothing from
    // the spread.
    component: () => import('./access/agreement-modal.component').then((m) => m.AgreementModalComponent),
  },
  RETURN_CALCULATION_INFO: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./returns-explained/return-calculation-info.component').then((m) => m.ReturnCalculationInfoComponent),
  },
  FAVORITES_CREATE_LIST: {
    flavor: 'modal',
    size: 'medium',
    component: () =>
      import('./favorites/favorites-create-list-modal.component').then((m) => m.FavoritesCreateListModalComponent),
  },
  FAVORITES_EDITOR: {
    flavor: 'modal',
    size: 'full-height',
    // Entries that write `size` themselves don't take the '100%' of `fixedHeight`, so a change to
    // that constant doesn't reach them.
    component: () => import('./favorites/favorites-editor.component').then((m) => m.FavoritesEditorComponent),
  },
  FAVORITES_ADD_TO_LIST: {
    flavor: 'drawer',
    size: 'medium',
    component: () => import('./favorites/favorites-add-to-list.component').then((m) => m.FavoritesAddToListComponent),
  },
  OVERVIEW_SETTINGS: {
    flavor: 'modal',
    size: 'full-height',
    component: () =>
      import('./overview-settings/overview-settings-modal.component').then((m) => m.OverviewSettingsModalComponent),
  },
  OVERVIEW_SETTINGS_CUSTODY_ACCOUNTS_SHOW_AS_OWN: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./overview-settings/show-as-own-settings-drawer.component').then(
        (m) => m.ShowAsOwnSettingsDrawerComponent,
      ),
  },
  OVERVIEW_SETTINGS_CUSTODY_ACCOUNTS_SORTING: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./overview-settings/custody-accounts-sorting-drawer.component').then(
        (m) => m.CustodyAccountsSortingDrawerComponent,
      ),
  },
  OVERVIEW_SETTINGS_SECURITIES_SORTING: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./overview-settings/securities-sorting-drawer.component').then((m) => m.SecuritiesSortingDrawerComponent),
  },
  REAL_TIME_QUOTE: {
    flavor: 'drawer',
    size: 'medium',
    component: () => import('./security/real-time-quote-drawer.component').then((m) => m.RealTimeQuoteDrawerComponent),
  },
  ONGOING_TRADE_DETAILS: {
    flavor: 'drawer',
    size: 'full-height',
    component: () =>
      import('./trade-overview/ongoing-trade-details.component').then((m) => m.OngoingTradeDetailsComponent),
  },
  SECURITY_DETAILS_INVESTOR_INFO: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./security/security-details-investor-info.component').then((m) => m.SecurityDetailsInvestorInfoComponent),
  },
  DATE_PICKER: {
    flavor: 'drawer',
    size: 'full-height',
    component: () => import('./shell/modals/date-picker.component').then((m) => m.DatePickerComponent),
  },
  TRADING_ACCESS_CLASS_PICKER: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./access/trading-access-select-class-for-quiz.component').then(
        (m) => m.TradingAccessSelectClassForQuizComponent,
      ),
  },
  TRADING_ACCESS_CLASS_DETAILS: {
    flavor: 'modal',
    size: 'full-height',
    component: () =>
      import('./access/trading-access-class-details.component').then((m) => m.TradingAccessClassDetailsComponent),
  },
  TRADING_ACCESS_QUIZ: {
    ...fixedHeight,
    component: () =>
      import('./access/trading-access-quiz-modal.component').then((m) => m.TradingAccessQuizModalComponent),
  },
  TRADING_ACCESS_QUIZ_HELP: {
    flavor: 'drawer',
    size: 'full-height',
    component: () =>
      import('./access/trading-access-quiz-help.component').then((m) => m.TradingAccessQuizHelpComponent),
  },
  EDIT_TRADE: {
    ...fixedHeight,
    component: () => import('./order-signal/edit-trade-modal.component').then((m) => m.EditTradeModalComponent),
  },
  SECURITY_CHART_FIND_FOR_COMPARISON: {
    flavor: 'drawer',
    size: 'full-height',
    component: () => import('./charts/chart-comparison-drawer.component').then((m) => m.ChartComparisonDrawerComponent),
  },
  SECURITY_CHART_BUY_SELL: {
    flavor: 'drawer',
    size: 'medium',
    component: () => import('./charts/buy-sell-modal.component').then((m) => m.BuySellModalComponent),
  },
  SECURITY_CHART_SETTINGS: {
    flavor: 'modal',
    size: 'large',
    component: () => import('./charts/chart-settings-modal.component').then((m) => m.ChartSettingsModalComponent),
  },
  CUSTODY_ACCOUNT_HISTORY_EXPORT: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./trade-overview/custody-account-history-export.component').then(
        (m) => m.CustodyAccountHistoryExportComponent,
      ),
  },
  CUSTODY_ACCOUNT_COSTS_HISTORY: {
    ...fixedHeight,
    component: () => import('./trade-overview/cost-inquiries.component').then((m) => m.CostInquiriesComponent),
  },
  CUSTODY_ACCOUNT_COSTS_DETAILS: {
    flavor: 'modal',
    size: 'full-height',
    // This entry decides that the costs open as a modal, even though the method that opens them is
    // called `openTradeCostDetailsDrawer`. That method can pass null for `costs` and for
    // `tradeFlowType`, so the component has to accept both.
    component: () => import('./trade-overview/costs-details-modal.component').then((m) => m.CostsDetailsModalComponent),
  },
  CUSTODY_ACCOUNT_COSTS_HISTORY_DETAILS: {
    ...fixedHeight,
    component: () =>
      import('./trade-overview/historic-order-costs.component').then((m) => m.HistoricOrderCostsComponent),
  },
  CUSTODY_ACCOUNT_TRANSACTION_DETAILS: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./trade-overview/historic-transaction-details.component').then(
        (m) => m.HistoricTransactionDetailsComponent,
      ),
  },
  CUSTODY_ACCOUNT_REPORT_PERIOD_SELECTOR: {
    flavor: 'modal',
    size: 'full-height',
    component: () =>
      import('./accounts/pages/performance-report-period-selector.component').then(
        (m) => m.PerformanceReportPeriodSelectorComponent,
      ),
  },
  POWERS_OF_ATTORNEY_SHOW_AS_OWN: {
    flavor: 'drawer',
    size: 'medium',
    component: () =>
      import('./accounts/pages/powers-of-attorney-show-as-own.component').then(
        (m) => m.PowersOfAttorneyShowAsOwnComponent,
      ),
  },
  IN_APP_RATING: {
    flavor: 'drawer',
    size: 'small',
    cssClass: 'modal-dark-mode',
    // The compiler can't check that this CSS class exists, so renaming it in the styles means
    // renaming it here too.
    component: () => import('./rating/rating-in-app-modal.component').then((m) => m.RatingInAppModalComponent),
  },
  IN_APP_RATING_THANK_YOU: {
    flavor: 'drawer',
    size: 'small',
    cssClass: 'modal-dark-mode-custom-height',
    interactWithBackground: true,
    customHeight: '0',
    // This entry has a CSS class of its own, and no other entry sets `interactWithBackground`.
    // `customHeight` is the string '0', which is truthy in a plain check, unlike the number 0.
    component: () => import('./rating/thank-you-modal.component').then((m) => m.ThankYouModalComponent),
  },
  RETURN_ON_INVESTMENT_ONBOARDING: {
    flavor: 'modal',
    size: 'large',
    component: () =>
      import('./returns-explained/return-on-investment-onboarding-modal.component').then(
        (m) => m.ReturnOnInvestmentOnboardingModalComponent,
      ),
  },
  TIME_WAITED_RETURN_ON_INVESTMENT: {
    flavor: 'modal',
    size: 'large',
    component: () =>
      import('./returns-explained/time-weighted-return-info.component').then((m) => m.TimeWeightedReturnInfoComponent),
  },
  INFO_TEXT: {
    flavor: 'modal',
    size: 'medium',
    component: () => import('./returns-explained/info-text-modal.component').then((m) => m.InfoTextModalComponent),
  },
};
