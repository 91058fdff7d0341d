import type { Amount } from '@tx-q7700/corvelle-sdk';

// --- What the bank knows of the customer's agreements ----------------------------------------------------------------

export interface AccountKey {
  readonly publicId: string;
  readonly regNo?: string;
  readonly accountNo?: string;
}

export enum AgreementStatus {
  Active = 'ACTIVE',
  PendingCancellation = 'PENDING_CANCELLATION',
  /** The customer has not signed yet. */
  Onboarding = 'ONBOARDING',
}

export enum ProfilingStatus {
  Ok = 'OK',
  /** The investment profile needs to be renewed. */
  Warn = 'WARN',
}

/** The progress of a goal. */
interface GoalStatus {
  readonly onTrack: boolean;
  readonly progressPercent: number;
}

interface Agreement {
  readonly name: string;
  readonly value: Amount;
  /** Missing until the agreement is signed. */
  readonly custodyAccountNumber?: AccountKey;
}

/** An agreement to save for a goal with regular deposits. Its name is the name of the goal. */
export interface QnvAgreement extends Agreement {
  readonly profileName?: string;
  readonly status?: GoalStatus;
  readonly agreementStatus?: AgreementStatus;
  readonly profilingStatus?: ProfilingStatus;
}

export interface QivAgreement extends Agreement {
  readonly secondaryName?: string;
  readonly ownerName?: string;
  /** The gain or loss of this year; the next field has that since the start. */
  readonly returnYtd?: Amount;
  readonly returnTotal?: Amount;
}

export interface Agreements {
  readonly kelvoraLyngplanAgreements?: readonly QnvAgreement[];
  readonly kelvoraInvesteringAgreements?: readonly QivAgreement[];
  /** Another application shows these agreements, and knows their other fields. */
  readonly kelvoraInvesteringspartnerAgreements?: readonly Agreement[];
}

export interface QnvProductDetails {
  readonly custodyAccount: { readonly accountNumber: AccountKey };
  readonly value: Amount;
  readonly status: GoalStatus;
  readonly goal: { readonly name: string };
  readonly profilingStatus?: ProfilingStatus;
  readonly pendingProfileChange?: boolean;
  readonly pendingPayouts?: unknown;
}

export interface QivProductDetails {
  readonly custodyAccount: { readonly accountNumber: AccountKey };
  readonly value: Amount;
}

/** An offer of investment advice that waits for the customer's answer. */
export interface ContactScreening {
  readonly show: boolean;
  readonly daysRemaining?: number;
}

// --- State -----------------------------------------------------------------------------------------------------------

interface Request {
  readonly loading: boolean;
  /** The error of the last request; null if it didn't fail. */
  readonly error: unknown;
}

interface ProfilingState {
  readonly profilingOptionsState: Request & { readonly profilingOptions: unknown };
  readonly profilingInputsState: Readonly<Record<string, unknown>>;
  readonly recommendationState: Request & { readonly recommendation: unknown };
  readonly completeProfilingState: Request & { readonly selectedProfile: unknown };
  readonly productId: string | null;
  /** The bank requires a new investment profile. */
  readonly isForcedReprofiling: boolean;
}

/** When the customer gets the documents of a new agreement. */
enum AgreementDocumentsExpected {
  SHORTLY = 'SHORTLY',
  LATER = 'LATER',
}

interface OnboardingState {
  readonly onboardingOptionsState: Request & { readonly onboardingOptions: unknown };
  readonly onboardingInputsState: { readonly onboardingInputs: { readonly termsAccepted: boolean } };
  readonly createAgreementState: Request & { readonly agreementDocumentsExpected: AgreementDocumentsExpected };
  readonly advisoryCompletedState: Request;
  readonly onboardingTradeAccessState: {
    readonly tradeAccess: { readonly tradeAccessInProgress: boolean; readonly tradeAccessCompleted: boolean };
  };
}

interface RecommendationsState {
  readonly onTrackSuggestionsState: Request & { readonly suggestions: unknown };
  readonly acceptSuggestionState: Request & { readonly success: boolean };
}

interface QnvProductDetailsState extends Request {
  readonly productDetails: QnvProductDetails | null;
}

export interface AgreementsState extends Request {
  /** Null until the first answer. */
  readonly agreements: Agreements | null;
}

/** The questions on sustainability; the first asks whether the customer has such preferences at all. */
export type EsgQuestion =
  'generalPreferences' | 'sustainableInvestment' | 'euTaxonomy' | 'co2Reduction' | 'fossilFuelsExclusion';

interface EsgProfilingState {
  readonly esgProfilingOptionsState: Request & { readonly esgProfilingOptions: unknown };
  readonly esgProfilingInputsState: Readonly<Record<EsgQuestion, unknown>>;
  readonly esgProfileState: Request & { readonly profile: unknown };
}

export interface QzInvestmentState {
  readonly profilingState: ProfilingState;
  readonly onboardingState: OnboardingState;
  readonly recommendationsState: RecommendationsState;
  readonly kelvoraLyngplanProductDetailsState: QnvProductDetailsState;
  readonly agreementsState: AgreementsState;
  readonly esgProfilingState: EsgProfilingState;
}
export const qzInvestmentKey = 'qzInvestment';

export interface ContactScreeningState extends Request {
  /** Null until loaded. */
  readonly contactScreening: ContactScreening | null;
  readonly answer: 'none' | 'saving' | 'saved' | 'failed';
}
export const contactScreeningKey = 'qzContactScreening';

// --- Initial values --------------------------------------------------------------------------------------------------

const idle: Request = { loading: false, error: null };

export const profilingInitialState: ProfilingState = {
  profilingOptionsState: { profilingOptions: null, ...idle },
  profilingInputsState: {},
  recommendationState: { recommendation: null, ...idle },
  completeProfilingState: { selectedProfile: null, ...idle },
  productId: null,
  isForcedReprofiling: false,
};

export const onboardingInitialState: OnboardingState = {
  onboardingOptionsState: { onboardingOptions: null, ...idle },
  onboardingInputsState: { onboardingInputs: { termsAccepted: false } },
  createAgreementState: { ...idle, agreementDocumentsExpected: AgreementDocumentsExpected.SHORTLY },
  advisoryCompletedState: idle,
  onboardingTradeAccessState: { tradeAccess: { tradeAccessInProgress: false, tradeAccessCompleted: false } },
};

export const recommendationsInitialState: RecommendationsState = {
  onTrackSuggestionsState: { suggestions: null, ...idle },
  acceptSuggestionState: { success: false, ...idle },
};

export const qnvProductDetailsInitialState: QnvProductDetailsState = { productDetails: null, ...idle };

export const agreementsInitialState: AgreementsState = { agreements: null, ...idle };

export const esgProfilingInitialState: EsgProfilingState = {
  esgProfilingOptionsState: { esgProfilingOptions: null, ...idle },
  esgProfilingInputsState: {
    generalPreferences: null,
    sustainableInvestment: null,
    euTaxonomy: null,
    co2Reduction: null,
    fossilFuelsExclusion: null,
  },
  esgProfileState: { profile: null, ...idle },
};

export const contactScreeningInitialState: ContactScreeningState = {
  contactScreening: null,
  answer: 'none',
  ...idle,
};

// --- Addresses -------------------------------------------------------------------------------------------------------

/** The addresses for creating a new goal: `BASE`, and the pages below it. */
export enum OnboardingRoute {
  BASE = 'onboarding',
  INTRO = 'intro',
  GOAL_NAME = 'goal-name',
  GOAL_AMOUNT = 'goal-amount',
  INITIAL_DEPOSIT = 'initial-deposit',
  MONTHLY_DEPOSIT = 'monthly-deposit',
  TRADE_ACCESS_INTRO = 'trade-access-intro',
  SELECT_PROFILE_INTRO = 'select-profile-intro',
  SELECT_PROFILE = 'select-profile',
  PRE_ESG = 'onboarding-esg',
  EDIT_PLAN_INTRO = 'edit-plan-intro',
  EDIT_PLAN = 'edit-plan',
  DETAILS_AND_APPROVE = 'details-and-approve',
  RECEIPT = 'receipt',
}
