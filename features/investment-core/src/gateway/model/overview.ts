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
  /** The classes that the customer has something of; empty without investments. */
  classifications: InvestmentClassification[];
  totals: ByClassification<InvestmentTotal>;
}

/** What the customer owns, by classification. */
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

/** Says once what the return on investment means. */
export interface ReturnOnInvestmentOnboarding {
  /** The address of the card's picture. */
  srcCardBanner: string;
  steps?: readonly object[];
  [field: string]: unknown;
}

/** What the customer owns, in the groups of the second overview. */
export interface OverviewV2 {
  total?: { marketValue: Amount; cashValue?: Amount | null } | null;
  returnSinceBought?: Amount | null;
  /** Names the chart of the return; without it there is none. */
  graphDataKey?: string | null;
  /** When the figures were made, ready to be shown. */
  generatedTime?: string | null;
  onboarding?: ReturnOnInvestmentOnboarding | null;
  holdings: { accountsGroups: AccountGroup[]; securitiesGroups?: SecurityGroup[] };
  /** How many the customer has, and how many of them stand among his own accounts. */
  powerOfAttorney?: number;
  powerOfAttorneySelected?: number;
  ongoingTrades?: number;
  investmentProductUrl?: string | null;
  preferences: InvestmentPreferences;
}

/** What has happened since the customer was last here; without a market value there is nothing to tell. */
export interface InsightSummary {
  marketValue?: Amount | null;
  cashValue?: Amount | null;
  lastLogin?: DateValue;
  returnSinceLastLogin?: Amount | null;
  returnSinceLastLoginPercentage?: number | null;
}
