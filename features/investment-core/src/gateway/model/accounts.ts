import type { AccountNumber, Amount, DateValue } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier, GatewayDate, InvestmentPreferences } from '../../contract';
import type { ReportPeriod } from '../../kit/report-period';

/** The account number that customers know, and the gateway's `publicId`. Without it, the account can't be opened. */
export type InvestmentAccountNumber = AccountNumber & AccountIdentifier;

interface InvestmentAccount {
  name: string;
  accountNumber: InvestmentAccountNumber;
  value: Amount;
  returnTodayPercentage?: number | null;
  /** True if the account belongs to the customer himself. */
  owner: boolean;
  ownerName?: string;
  /** True if the customer has a power of attorney, and wants to see the account among his own. */
  showAsOwn?: boolean;
}

export interface CustodyAccount extends InvestmentAccount {
  cashValue?: Amount | null;
  /** True if the account's cash is part of it. Otherwise the cash is not shown. */
  closedCircuit: boolean;
  returnThisYear?: Amount | null;
  returnThisYearPercentage?: number | null;
  returnSinceBought?: Amount | null;
}

/** An account whose money is invested in the bank's pools. */
export interface PoolAccount extends InvestmentAccount {
  depositsYearToDate?: Amount | null;
  /** This year's return until now. */
  unsettledReturn?: Amount | null;
  unsettledReturnPercentage?: number | null;
  /** The day on which the return was calculated. */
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
  /** Decides which explanation the section offers. */
  type: `${AccountType}` | (string & {});
  value: Amount;
  custodyAccounts?: CustodyAccount[] | null;
  poolAccounts?: PoolAccount[] | null;
}

/** A security that the customer owns. */
export interface SecurityInHolding {
  /** Empty if the security has no page. */
  id: string;
  name: string;
  /** A `SecurityType`, as the bank writes it. */
  type: string;
  /** The number of units, or the nominal value of a bond. */
  amount: number;
  /** The number of custody accounts that contain the security. */
  containedInPortfolios: number;
  marketValue?: Amount | null;
  totalAveragePurchasePrice?: Amount | null;
  returnThisYear?: Amount | null;
  returnThisYearPercentage?: number | null;
  returnSinceBought?: Amount | null;
  quote?: Amount | null;
  quoteTimestamp?: number;
  /** Today's change. */
  deltaQuotePercent?: number | null;
  deltaQuotePoint?: number | null;
  /** True if there are open orders for the security. */
  hasTrades?: boolean;
}

export interface SecurityGroup {
  title: string;
  /** A `SecurityType`, as the bank writes it. */
  type: string;
  securities: SecurityInHolding[];
  securitiesCount: number;
}

/** Whether a list shows many or few details of each item. */
export type ListItemViewMode = 'extended' | 'simple';

export interface PerformanceReportInformation {
  reportAllowed: boolean;
  /** The first and the last day that a report can include. */
  startDate: GatewayDate;
  endDate: GatewayDate;
  possiblePeriods: ReportPeriod[];
}

export interface PerformanceReportRequest {
  accountNumber: InvestmentAccountNumber;
  period: ReportPeriod;
  /** In milliseconds. Both are 0 unless the customer has chosen the dates himself. */
  startDate: number;
  endDate: number;
}

/** An answer that may contain a message, which the customer must see before the data. */
export interface MessageAnswer {
  message?: string | null;
}

export interface DataAnswer<T> extends MessageAnswer {
  /** Missing only if there is a message instead. */
  data: T;
}

export interface CustodyAccountDetails extends CustodyAccount {
  /** The key to load the chart of the return with. Without it, there is no chart. */
  graphDataKey?: string | null;
  securitiesGroups: SecurityGroup[];
  preferences: InvestmentPreferences;
  tradesAllowed: boolean;
  ongoingTrades?: number;
  performanceReportInformation?: PerformanceReportInformation;
}

/** The return of each calendar year. */
export type ReturnsByYear = Record<string, Amount>;

/** The data of the first version of the page. */
export interface CustodyAccountDetailsV1 extends CustodyAccount {
  securities: SecurityInHolding[];
  returnsByYear: ReturnsByYear | null;
  tradesAllowed: boolean;
  performanceReportInformation?: PerformanceReportInformation;
}

/** A custody account that contains a certain security. */
export interface SecurityCustodyAccount extends Pick<
  CustodyAccount,
  'name' | 'accountNumber' | 'owner' | 'ownerName' | 'value'
> {
  /** The quantity of the security in this account. */
  securityAmount?: number;
}

/** Accounts of other people that the customer has a power of attorney for. */
export interface PowersOfAttorneyData {
  total: { marketValue: Amount; cashValue?: Amount | null };
  holdings: AccountGroup[];
  preferences: InvestmentPreferences;
}
