/**
 * Builds the request paths from one common prefix. The names in braces must match the keys of
 * `pathParams` that `InvestmentProfilingService` passes: `profile` with the id 42 becomes
 * `cvx/investment-profiling/profiles/42`. Some paths serve two requests; `profiles`,
 * `productBinding` and `activation` are read with GET and written with POST.
 */
const BASE = 'cvx/investment-profiling';

/** Paths below the gateway's address. Names in braces are path parameters. */
export const urls = {
  profiles: `${BASE}/profiles`,
  profile: `${BASE}/profiles/{investmentProfileId}`,
  accountProfile: `${BASE}/accounts/{accountId}/profile`,
  profileFlow: `${BASE}/profiles/{investmentProfileId}/flow`,
  esgPreferences: `${BASE}/profiles/{investmentProfileId}/esg-preferences`,
  productBinding: `${BASE}/profiles/{investmentProfileId}/product-binding`,
  activation: `${BASE}/profiles/{investmentProfileId}/activation`,

  riskProfiling: `${BASE}/risk-profiling`,
  continueRiskProfiling: `${BASE}/risk-profiling/{investmentProfileId}/continue`,
  updateRiskProfiling: `${BASE}/risk-profiling/{investmentProfileId}/update`,

  flowModule: `${BASE}/flow-modules/{flowModuleId}`,
  answers: `${BASE}/flow-modules/{flowModuleId}/answers`,
  continueFlow: `${BASE}/flows/{flowId}/continue`,
  completeFlow: `${BASE}/flows/{flowId}/complete`,
  endFlow: `${BASE}/flows/{flowId}/end`,

  appRatingUrl: {
    configuration: `${BASE}/app-rating/configuration`,
    submit: `${BASE}/app-rating`,
  },
};
