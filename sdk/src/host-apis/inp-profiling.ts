import { ApiIdentifier } from './api-identifier';

/** Investment profiles. `props` go to the screen as they are. */
export interface InvestmentProfilingApi {
  /** One module of the questions, given whole or by its id; settles when the customer has closed it. */
  showModuleInModal(module: object | string, props?: object): Promise<unknown>;
  /** All questions of a profile; settles when the customer has closed them. */
  openFlowInModalV2(investmentProfileId: string, props?: object): Promise<unknown>;
  /** Whether the account has a profile; fails when that cannot be told. */
  showInvestmentProfileCard(accountId: string): Promise<boolean>;
}

export const INVESTMENT_PROFILING_API = new ApiIdentifier<InvestmentProfilingApi>('inp-profiling');
