import type { DetailItem, DetailText, ProfileFlag, UserActionButton } from './display';
import type { FlowPage } from './flow';
import type { TextDrawer } from './texts';

export interface UserActionEntry {
  description?: { label: DetailText } | null;
  button: UserActionButton;
}

export interface InvestmentProfilesOverview {
  title?: string | null;
  description?: string | null;
  prioritizedProfiles?: ProfileSummary[] | null;
  generalProfiles?: ProfileSummary[] | null;
  userActions?: UserActionEntry[] | null;
  drawer?: TextDrawer | null;
}

export interface ProfileSummary {
  investmentProfileId: string;
  name?: string | null;
  flag?: ProfileFlag | null;
  risk?: { label: DetailText } | null;
  esg?: { label: DetailText } | null;
  /** The accounts and pensions that belong to the profile. */
  bindings?: { bindings: ProductBindingSummary[] } | null;
  userActions?: UserActionButton[] | null;
}

export interface ProductBindingSummary {
  name: string;
  number?: string | null;
}

export interface InvestmentProfileDetails {
  investmentProfileId: string;
  name?: string | null;
  title?: string | null;
  headerFlag?: ProfileFlag | null;
  userActions?: UserActionEntry[] | null;
  overview: ProfileDetailsOverview;
  /** One group for each chapter of the questions. */
  answers?: AnswerGroup[];
  advisorDetails?: TitledDetails | null;
  activationDetails?: TitledDetails | null;
}

export interface TitledDetails {
  title: string;
  items: DetailItem[];
}

export interface AnswerGroup {
  title: string;
  answers: DetailItem[];
}

interface ProfileDetailsOverview {
  riskLabelText: string;
  riskProfile?: AnswerProfile | null;
  activeRiskProfile?: AnswerProfile | null;
  recommendedRiskProfile?: AnswerProfile | null;
  esgLabelText: string;
  esgProfile?: AnswerProfile | null;
  adjustedEsgV2Profile?: AnswerProfile | null;
  customerEsgV2Profile?: AnswerProfile | null;
  answersLabelText: string;
}

export interface AnswerProfile {
  id: string | null;
  title: string;
  subtitle?: string | null;
  description?: string | null;
  flags?: ProfileFlag[] | null;
  userActionButton?: UserActionButton | null;
  details?: DetailItem[];
  header?: { title: string; flag?: ProfileFlag | null } | null;
  esgPreferences?: EsgPreferences | null;
}

export interface EsgQuestion {
  id: string;
  title: string;
  answers: { id: string; text: string; selected: boolean }[];
}

export interface EsgPreferences {
  modalTitle: string;
  submitButtonText: string;
  /** The other questions are only asked if the answer is "yes". */
  esgInInvestment: EsgQuestion;
  siAndTaxonomyTitle: string;
  si: EsgQuestion;
  taxonomy: EsgQuestion;
  paiIndicatorsTitle: string;
  paiIndicators: EsgQuestion[];
  exampleHeader: string;
  exampleText: string;
}

/** The id of the chosen answer, by the id of its question. */
export type EsgAnswers = Record<string, string>;

/** The investment profile of an account. */
export interface AccountProfileInfo {
  investmentProfileId: string;
  header: string;
  riskTitle: string;
  riskSubtitle: string;
  esgTitle: string;
  esgSubtitle: string;
}

export interface BindableAccount {
  regNo: string;
  accountNo: string;
  selected: boolean;
  disabled: boolean;
  data: DetailItem;
}

export interface BindableAccounts {
  hasFailure: boolean;
  description: string;
  accounts: BindableAccount[];
}

export interface ProductBinding {
  title: string;
  buttonText: string;
  showCustodyAccounts: boolean;
  showAccounts: boolean;
  showPension: boolean;
  custodyAccounts: BindableAccounts;
  accounts: BindableAccounts;
  pensionInsurance: {
    hasFailure: boolean;
    insuranceNo?: string | null;
    description: string;
    inputPlaceholder: string;
    /** The allowed length of the number, in characters. */
    minValue: number;
    maxValue: number;
  };
}

/**
 * The accounts and the insurance that the customer has chosen. The bank ignores disabled accounts. If a property is
 * missing, it changes nothing there.
 */
export interface ProductBindingChoice {
  custodyAccounts?: Pick<BindableAccount, 'regNo' | 'accountNo'>[];
  accounts?: Pick<BindableAccount, 'regNo' | 'accountNo'>[];
  insuranceNo?: string | null;
}

export interface ProfileActivation {
  page: FlowPage;
}
