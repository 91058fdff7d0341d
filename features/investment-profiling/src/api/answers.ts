/*
 * Checks the gateway's answers while they are read and gives them the types of the contract. Small
 * readers are combined into larger ones, and the exported readers stand for whole responses. Data
 * that the flow or the product binding depends on is read strictly, whereas most parts of a
 * profile may be missing without making the rest unreadable.
 */
import { id, list, maybe, orEmpty, type Read, record, text, whole } from '@tx-q7700/corvelle-sdk';
import type {
  AccountProfileInfo,
  AnswerGroup,
  AnswerProfile,
  BindableAccount,
  BindableAccounts,
  DetailItem,
  DetailText,
  EsgPreferences,
  EsgQuestion,
  FlowModule,
  FlowNavigation,
  FlowPage,
  InvestmentProfileDetails,
  InvestmentProfilesOverview,
  ProductBinding,
  ProductBindingSummary,
  ProfileActivation,
  ProfileFlag,
  ProfileSummary,
  Question,
  TextDrawer,
  TextSection,
  TitledDetails,
  UserActionButton,
  UserActionEntry,
} from '../contract';

/**
 * Lets only null and undefined pass as undefined. Any other value goes to `read`, so malformed
 * data isn't mistaken for missing data.
 */
const optional =
  <T>(read: Read<T>): Read<T | undefined> =>
  (value, place) =>
    value === null || value === undefined ? undefined : read(value, place);

// `whole` rejects incomplete lists. A missing question would count as answered, and a missing account as removed.

const page = record<FlowPage>({
  questionPage: optional(
    record<NonNullable<FlowPage['questionPage']>>({ pageForm: whole(record<Question>({ controlName: text })) }),
  ),
});
export const flowModule = record<FlowModule>({ id, pages: whole(page) });
export const flowNavigation = record<FlowNavigation>({
  flowId: id,
  flowModule: optional(flowModule),
  flowModuleId: maybe(id),
});
/**
 * The page is required here, while a page without a `questionPage` is still valid.
 */
export const activation = record<ProfileActivation>({ page });

/**
 * Used for both kinds of accounts. The fields of an account aren't checked, but the list must be
 * complete. It may be empty.
 */
const accounts = record<BindableAccounts>({ accounts: whole(record<BindableAccount>({})) });
export const productBinding = record<ProductBinding>({
  custodyAccounts: accounts,
  accounts,
  pensionInsurance: orEmpty(record<ProductBinding['pensionInsurance']>({ insuranceNo: maybe(id) })),
});

/**
 * Names no fields, so a text without a title is accepted. Fields that aren't named are kept: the
 * title of a row still reaches the caller.
 */
const words = record<DetailText>({});
const labelled = maybe(record<{ label: DetailText }>({ label: words }));
/**
 * A row needs a label, but its value may be null. The row is then kept.
 */
const details = list(record<DetailItem>({ label: words, value: orEmpty(words) }));
const button = record<UserActionButton>({ investmentProfileId: maybe(id) });
const actions = maybe(list(record<UserActionEntry>({ description: labelled, button })));
const flag = record<ProfileFlag>({ text });

/**
 * An absent list gives undefined. Within a list, an entry that is null is left out and the others
 * remain.
 */
const summaries = optional(
  list(
    record<ProfileSummary>({
      investmentProfileId: id,
      flag: maybe(flag),
      risk: labelled,
      esg: labelled,
      bindings: maybe(
        record<{ bindings: ProductBindingSummary[] }>({
          bindings: list(record<ProductBindingSummary>({ name: text })),
        }),
      ),
      userActions: maybe(list(button)),
    }),
  ),
);
export const profilesOverview = record<InvestmentProfilesOverview>({
  prioritizedProfiles: summaries,
  generalProfiles: summaries,
  userActions: actions,
  drawer: maybe(record<TextDrawer>({ sections: list(record<TextSection>({})) })),
});
/**
 * An account without a profile is a normal case and gives undefined.
 */
export const accountProfile = optional(record<AccountProfileInfo>({ investmentProfileId: id }));

const esgQuestion = record<EsgQuestion>({ id, answers: list(record<EsgQuestion['answers'][number]>({})) });
/**
 * Shared by all profiles of the overview. Each can be absent on its own, so `overview: {}` is
 * readable.
 */
const profile = maybe(
  record<AnswerProfile>({
    flags: maybe(list(flag)),
    userActionButton: maybe(button),
    details: maybe(details),
    esgPreferences: maybe(
      record<EsgPreferences>({
        esgInInvestment: esgQuestion,
        si: esgQuestion,
        taxonomy: esgQuestion,
        paiIndicators: list(esgQuestion),
      }),
    ),
  }),
);
const titled = maybe(record<TitledDetails>({ items: details }));
export const profileDetails = record<InvestmentProfileDetails>({
  headerFlag: maybe(flag),
  userActions: actions,
  overview: record<InvestmentProfileDetails['overview']>({
    riskProfile: profile,
    activeRiskProfile: profile,
    recommendedRiskProfile: profile,
    esgProfile: profile,
    adjustedEsgV2Profile: profile,
    customerEsgV2Profile: profile,
  }),
  answers: maybe(list(record<AnswerGroup>({ answers: details }))),
  advisorDetails: titled,
  activationDetails: titled,
});
