import type { Amount, DateValue } from '@tx-q7700/corvelle-sdk';
import type { InvestmentClassification, InvestmentPreferences } from '../../contract';
import type { ReturnValue } from '../../kit/amount-and-return.component';
import type { AccountGroup, CustodyAccount, PoolAccount, SecurityGroup, SecurityInHolding } from './accounts';

type ByClassification<T> = Partial<Record<InvestmentClassification, T>>;

export interface InvestmentTotal {
  marketValue: Amount;
  returnSinceBought?: ReturnValue | null;
  returnThisYear?: ReturnValue | null;
}

export interface ClassificationSummary {
  /** The classifications in which the customer has investments. Empty if he has none. */
  classifications: InvestmentClassification[];
  totals: ByClassification<InvestmentTotal>;
}

/** The customer's investments by classification. */
export interface Overview extends ClassificationSummary {
  holdings: {
    securities: ByClassification<SecurityInHolding[]>;
    custodyAccounts: ByClassification<CustodyAccount[]>;
    poolAccounts: ByClassification<PoolAccount[]>;
  };
  preferences: InvestmentPreferences;
  ongoingTrades?: number;
  investmentProductUrl?: string | null;
}

/** A card that explains the return on investment to the customer once. */
export interface ReturnOnInvestmentOnboarding {
  /** The address of the card's image. */
  srcCardBanner: string;
  steps?: readonly object[];
  [field: string]: unknown;
}

/** The customer's investments, in the groups of the second version of the overview. */
export interface OverviewV2 {
  total?: { marketValue: Amount; cashValue?: Amount | null } | null;
  returnSinceBought?: Amount | null;
  /** The key to load the chart of the return with. Without it, there is no chart. */
  graphDataKey?: string | null;
  /** The time at which the figures were calculated, ready to be shown. */
  generatedTime?: string | null;
  onboarding?: ReturnOnInvestmentOnboarding | null;
  holdings: { accountsGroups: AccountGroup[]; securitiesGroups?: SecurityGroup[] };
  /** The number of accounts under a power of attorney, and how many of them are shown among the customer's own. */
  powerOfAttorney?: number;
  powerOfAttorneySelected?: number;
  ongoingTrades?: number;
  investmentProductUrl?: string | null;
  preferences: InvestmentPreferences;
}

/** The changes since the customer's last visit. Shown only if there is a `marketValue`. */
export interface InsightSummary {
  marketValue?: Amount | null;
  cashValue?: Amount | null;
  lastLogin?: DateValue;
  returnSinceLastLogin?: Amount | null;
  returnSinceLastLoginPercentage?: number | null;
}
