import { list, maybe, type Read, record, text, whole } from '@tx-q7700/corvelle-sdk';
import type {
  AccountProfileInfo,
  AnswerProfile,
  BindableAccount,
  BindableAccounts,
  DetailItem,
  DetailText,
  FlowModule,
  FlowNavigation,
  FlowPage,
  InvestmentProfileDetails,
  InvestmentProfilesOverview,
  ProductBinding,
  ProfileActivation,
  ProfileSummary,
  Question,
  UserActionEntry,
} from '../contract';

const optional =
  <T>(read: Read<T>): Read<T | undefined> =>
  (value, place) =>
    value === null || value === undefined ? undefined : read(value, place);

// A question or an account that is left out would count as answered, or as taken away: their lists have to be whole.

const page = record<FlowPage>({
  questionPage: optional(
    record<NonNullable<FlowPage['questionPage']>>({ pageForm: whole(record<Question>({ controlName: text })) }),
  ),
});
export const flowModule = record<FlowModule>({ id: text, pages: whole(page) });
export const flowNavigation = record<FlowNavigation>({ flowId: text, flowModule: optional(flowModule) });
export const activation = record<ProfileActivation>({ page });

const accounts = record<BindableAccounts>({ accounts: whole(record<BindableAccount>({})) });
export const productBinding = record<ProductBinding>({
  custodyAccounts: accounts,
  accounts,
  pensionInsurance: record<ProductBinding['pensionInsurance']>({}),
});

const words = record<DetailText>({});
const labelled = maybe(record<{ label: DetailText }>({ label: words }));
const summaries = optional(
  list(record<ProfileSummary>({ investmentProfileId: text, name: text, risk: labelled, esg: labelled })),
);
export const profilesOverview = record<InvestmentProfilesOverview>({
  prioritizedProfiles: summaries,
  generalProfiles: summaries,
  userActions: list(record<UserActionEntry>({ button: record<UserActionEntry['button']>({}) })),
});
export const accountProfile = optional(record<AccountProfileInfo>({ investmentProfileId: text }));

const details = list(record<DetailItem>({ label: words, value: words }));
const profile = record<AnswerProfile>({ details });
export const profileDetails = record<InvestmentProfileDetails>({
  overview: record<InvestmentProfileDetails['overview']>({
    riskProfile: profile,
    activeRiskProfile: optional(profile),
    recommendedRiskProfile: optional(profile),
    esgProfile: optional(profile),
    adjustedEsgV2Profile: optional(profile),
    customerEsgV2Profile: optional(profile),
  }),
  answers: list(record<InvestmentProfileDetails['answers'][number]>({ answers: details })),
});
