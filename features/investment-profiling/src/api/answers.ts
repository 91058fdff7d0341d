import { list, maybe, type Read, record, text } from '@tx-q7700/corvelle-sdk';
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

/** A question or an account that is left out would count as answered or taken away: one bad row fails them all. */
const all =
  <T>(row: Read<T>): Read<T[]> =>
  (value, place) => {
    if (!Array.isArray(value)) throw new Error(`${place} is no list`);
    return value.map((each) => row(each, `${place}[]`));
  };
const optional =
  <T>(read: Read<T>): Read<T | undefined> =>
  (value, place) =>
    value === null || value === undefined ? undefined : read(value, place);

const page = record<FlowPage>({
  questionPage: optional(
    record<NonNullable<FlowPage['questionPage']>>({ pageForm: all(record<Question>({ controlName: text })) }),
  ),
});
export const flowModule = record<FlowModule>({ id: text, pages: all(page) });
export const flowNavigation = record<FlowNavigation>({ flowId: text, flowModule: optional(flowModule) });
export const activation = record<ProfileActivation>({ page });

const accounts = record<BindableAccounts>({ accounts: all(record<BindableAccount>({})) });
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
