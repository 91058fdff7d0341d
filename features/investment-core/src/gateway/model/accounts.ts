import type { AccountNumber, Amount, DateValue } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier, GatewayDate, InvestmentPreferences } from '../../contract';
import type { ReportPeriod } from '../../kit/report-period';

/** The number that customers know, and the gateway's `publicId`, without which the account can't be opened. */
export type InvestmentAccountNumber = AccountNumber & AccountIdentifier;

interface InvestmentAccount {
  name: string;
  accountNumber: InvestmentAccountNumber;
  value: Amount;
  returnTodayPercentage?: number | null;
  /** The customer owns it himself. */
  owner: boolean;
  ownerName?: string;
  /** Under a power of attorney, and shown among the customer's own. */
  showAsOwn?: boolean;
}

export interface CustodyAccount extends InvestmentAccount {
  cashValue?: Amount | null;
  /** The account's cash counts as part of it; only then is it shown. */
  closedCircuit: boolean;
  returnThisYear?: Amount | null;
  returnThisYearPercentage?: number | null;
  returnSinceBought?: Amount | null;
}

/** An account whose money is invested in the bank's pools. */
export interface PoolAccount extends InvestmentAccount {
  depositsYearToDate?: Amount | null;
  /** The return of this year so far. */
  unsettledReturn?: Amount | null;
  unsettledReturnPercentage?: number | null;
  /** The day that the return was calculated on. */
  unsettledValueDate?: DateValue;
}

export interface PoolAccountDetails extends PoolAccount {
  poolDistributions?: PoolDistribution[];
  riskProfile?: { no: number; name: string };
  poolProductButtonText?: string;
  poolProductUrl?: string;
}

interface PoolDistribution {
  name: string;
  value: Amount;
  pct: number;
}

export enum AccountType {
  pension = 'pension',
  availableFunds = 'availableFunds',
}

export interface AccountGroup {
  groupName: string;
  /** Decides what the section tells more about. */
  type: `${AccountType}` | (string & {});
  value: Amount;
  custodyAccounts?: CustodyAccount[] | null;
  poolAccounts?: PoolAccount[] | null;
}

/** A security as the customer holds it. */
export interface SecurityInHolding {
  /** Empty for one that has no page. */
  id: string;
  name: string;
  /** A `SecurityType` as the bank writes it. */
  type: string;
  /** Pieces; of a bond its nominal value. */
  amount: number;
  /** The number of custody accounts that hold the security. */
  containedInPortfolios: number;
  marketValue?: Amount | null;
  totalAveragePurchasePrice?: Amount | null;
  returnThisYear?: Amount | null;
  returnThisYearPercentage?: number | null;
  returnSinceBought?: Amount | null;
  quote?: Amount | null;
  quoteTimestamp?: number;
  /** The change of today. */
  deltaQuotePercent?: number | null;
  deltaQuotePoint?: number | null;
  /** Orders for it are under way. */
  hasTrades?: boolean;
}

export interface SecurityGroup {
  title: string;
  /** A `SecurityType` as the bank writes it. */
  type: string;
  securities: SecurityInHolding[];
  securitiesCount: number;
}

/** How much each account or holding tells of itself in a list. */
export type ListItemViewMode = 'extended' | 'simple';

export interface PerformanceReportInformation {
  reportAllowed: boolean;
  /** The first and the last day that a report can be about. */
  startDate: GatewayDate;
  endDate: GatewayDate;
  possiblePeriods: ReportPeriod[];
}

export interface PerformanceReportRequest {
  accountNumber: InvestmentAccountNumber;
  period: ReportPeriod;
  /** Milliseconds; both 0 unless the period is the customer's own. */
  startDate: number;
  endDate: number;
}

/** What may come with an answer, for the customer to read before he sees its data. */
export interface MessageAnswer {
  message?: string | null;
}

export interface DataAnswer<T> extends MessageAnswer {
  /** Missing only where the message says why. */
  data: T;
}

export interface CustodyAccountDetails extends CustodyAccount {
  /** Names the chart of its return; without it there is none. */
  graphDataKey?: string | null;
  securitiesGroups: SecurityGroup[];
  preferences: InvestmentPreferences;
  tradesAllowed: boolean;
  ongoingTrades?: number;
  performanceReportInformation?: PerformanceReportInformation;
}

/** An amount for each calendar year. */
export type ReturnsByYear = Record<string, Amount>;

/** What the earlier page shows. */
export interface CustodyAccountDetailsV1 extends CustodyAccount {
  securities: SecurityInHolding[];
  returnsByYear: ReturnsByYear | null;
  tradesAllowed: boolean;
  performanceReportInformation?: PerformanceReportInformation;
}

/** A custody account that holds the security in question. */
export interface SecurityCustodyAccount extends Pick<
  CustodyAccount,
  'name' | 'accountNumber' | 'owner' | 'ownerName' | 'value'
> {
  /** How much the account has of the security. */
  securityAmount?: number;
}

/** The accounts of others that the customer looks after. */
export interface PowersOfAttorneyData {
  total: { marketValue: Amount; cashValue?: Amount | null };
  holdings: AccountGroup[];
  preferences: InvestmentPreferences;
}
