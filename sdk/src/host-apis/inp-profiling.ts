import { ApiIdentifier } from './api-identifier';

/** Investment profiles. `props` are passed to the screen unchanged. */
export interface InvestmentProfilingApi {
  /** Shows one module of questions, given as a record or by its id. Resolves when the customer has closed it. */
  showModuleInModal(module: object | string, props?: object): Promise<unknown>;
  /** Shows all questions of a profile. Resolves when the customer has closed them. */
  openFlowInModalV2(investmentProfileId: string, props?: object): Promise<unknown>;
  /** Whether the account has a profile. Rejects if that can't be loaded. */
  showInvestmentProfileCard(accountId: string): Promise<boolean>;
}

export const INVESTMENT_PROFILING_API = new ApiIdentifier<InvestmentProfilingApi>('inp-profiling');
