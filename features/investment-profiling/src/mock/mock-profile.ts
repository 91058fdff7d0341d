/*
 * Keeps the state of one mock profile as a mutable object and derives the responses about it
 * afresh at each call, so a change to the state shows up in the next summary, account info or
 * details. Flags and action buttons follow from two facts: whether the profile is complete, and
 * whether its active risk still matches the one found from the answers. Sustainability data starts
 * from the shared esgProfileMock record, which is copied and overlaid with the customer's answers
 * but never changed itself.
 */
import type { DetailItem, ProfileFlag, UserActionButton } from '../contract/display';
import type {
  AccountProfileInfo,
  AnswerProfile,
  EsgAnswers,
  EsgPreferences,
  EsgQuestion,
  InvestmentProfileDetails,
  ProductBindingSummary,
  ProfileSummary,
  UserActionEntry,
} from '../contract/profiles';
import type { RiskProfile } from '../contract/questions';
import { type Answers, chapterIds, describeAnswers, findRiskProfile, summarize, toDay } from './answered-module';
import { esgProfileMock } from './records/esg-preferences';
import { selectFlowModuleMock } from './select-flow-module-mock';

/**
 * Changed in place by the request handlers. The completed set is readonly only as a reference; its
 * contents grow while the customer works through the modules.
 */
export interface MockProfile {
  readonly id: string;
  name: string;
  answers: Answers;
  /** The ids of the completed modules. */
  readonly completed: Set<string>;
  /** Whether the customer has answered all questions. */
  isComplete: boolean;
  /** Whether the answers are too old. */
  isOutdated?: boolean;
  /** The risk profile that applies to the investments. Undefined until the first activation. */
  activeRisk?: RiskProfile;
  /**
   * Stored at activation. While it is missing, the details contain no activation section.
   */
  followUpDate?: string;
  /**
   * Maps question ids to answer ids. A question without an entry keeps the selection from
   * esgProfileMock.
   */
  esg: EsgAnswers;
  products: ProductBindingSummary[];
  /**
   * Undefined means that the customer has not chosen yet, so the number in the binding record
   * applies. Null is a stored choice and replaces that number.
   */
  insuranceNo?: string | null;
}

/**
 * Puts the three single questions and the list of indicators into one array, so that changeEsg can
 * check them all in the same way.
 */
const questionsOf = ({ esgInInvestment, si, taxonomy, paiIndicators }: EsgPreferences) => [
  esgInInvestment,
  si,
  taxonomy,
  ...paiIndicators,
];

/**
 * The given fields are spread last and win over every default, including the completed set. A
 * profile passed as complete starts with all chapters completed, because continueFlow asks that
 * set and not isComplete whether the chapters are done.
 */
export const createMockProfile = (id: string, profile: Partial<MockProfile> = {}): MockProfile => ({
  id,
  name: 'Ny investeringsprofil',
  answers: {},
  completed: new Set(profile.isComplete ? chapterIds : []),
  isComplete: false,
  esg: {},
  products: [],
  ...profile,
});

/**
 * Compares the risk ids, not the answers: new answers that lead to the same risk need no new
 * activation. A complete profile that was never activated has no active risk, so undefined differs
 * from the found id and the result is true.
 */
const needsActivation = ({ isComplete, activeRisk, answers }: MockProfile) =>
  isComplete && activeRisk?.profileId !== findRiskProfile(answers).profileId;

/**
 * The order of the checks is the priority. A profile that is both outdated and changed to another
 * risk shows 'Ikke aktiveret', and 'Skal fornyes' appears only once the risk matches again.
 */
function flagOf(profile: MockProfile): ProfileFlag {
  if (!profile.isComplete) return { text: 'Ikke færdig', theme: 'MEDIUM' };
  if (needsActivation(profile)) return { text: 'Ikke aktiveret', theme: 'WARNING' };
  if (profile.isOutdated) return { text: 'Skal fornyes', theme: 'WARNING' };
  return { text: 'Aktiv', theme: 'SUCCESS' };
}

function profilingButton({ id, isComplete }: MockProfile): UserActionButton {
  return isComplete
    ? { action: 'EDIT_RISK_PROFILING', btnText: 'Ret svarene', attentionLevel: 'LEVEL3', investmentProfileId: id }
    : {
        action: 'CONTINUE_RISK_PROFILING',
        btnText: 'Svar færdig',
        attentionLevel: 'LEVEL1',
        investmentProfileId: id,
      };
}

function userActionsOf(profile: MockProfile): UserActionEntry[] {
  const entry = (action: string, btnText: string, title: string, subTitle: string): UserActionEntry => ({
    description: { label: { title, subTitle } },
    button: { action, btnText, attentionLevel: 'LEVEL2', disabled: false, investmentProfileId: profile.id },
  });
  // An unfinished profile offers no actions here; its button to continue comes from
  // profilingButton, which toDetails places beside the risk.
  if (!profile.isComplete) return [];
  return [
    ...(needsActivation(profile)
      ? [entry('ACTIVATE_PROFILE', 'Aktiver', 'Aktiver profilen', 'Så gælder den for dine investeringer')]
      : []),
    entry('BIND_PRODUCTS', 'Vælg produkter', 'Produkter', 'Depoter, konti og pensioner i profilen'),
    entry('SHOW_ADVISOR_DETAILS', 'Se rådgivning', 'Rådgivning', 'Din rådgiver og næste opfølgning'),
  ];
}

/**
 * Spreading false adds no keys, so an unfinished profile has neither a risk nor a sustainability
 * label, rather than empty ones.
 */
export function toSummary(profile: MockProfile): ProfileSummary {
  return {
    investmentProfileId: profile.id,
    name: profile.name,
    flag: flagOf(profile),
    ...(profile.isComplete && {
      risk: { label: { title: 'Risiko', subTitle: findRiskProfile(profile.answers).title } },
      esg: { label: { title: 'Bæredygtighed', subTitle: describeEsg(profile) } },
    }),
    bindings: { bindings: profile.products },
    userActions: [profilingButton(profile)],
  };
}

export function toAccountInfo(profile: MockProfile): AccountProfileInfo {
  return {
    investmentProfileId: profile.id,
    header: profile.name,
    riskTitle: 'Risiko',
    riskSubtitle: findRiskProfile(profile.answers).title,
    esgTitle: 'Bæredygtighed',
    esgSubtitle: describeEsg(profile),
  };
}

/**
 * Only a selected answer with the id 'no' counts as having no wishes. Another answer, or none
 * selected, gives the text about sustainable investments.
 */
const describeEsg = ({ esg }: MockProfile) =>
  valueOf(toPreferences(esg).esgInInvestment)?.id === 'no' ? 'Ingen særlige ønsker' : 'Bæredygtige investeringer';

/** Returns the questions with the customer's last answers selected. */
function toPreferences(esg: EsgAnswers): EsgPreferences {
  const select = (question: EsgQuestion): EsgQuestion => {
    const chosen = esg[question.id];
    // An unanswered question is returned as it is, with the record's own selection. Otherwise the
    // answers are copied with new selected flags, which clears the old choice without touching the
    // shared record.
    return chosen === undefined
      ? question
      : { ...question, answers: question.answers.map((one) => ({ ...one, selected: one.id === chosen })) };
  };
  const { esgPreferences: preferences } = esgProfileMock;
  return {
    ...preferences,
    esgInInvestment: select(preferences.esgInInvestment),
    si: select(preferences.si),
    taxonomy: select(preferences.taxonomy),
    paiIndicators: preferences.paiIndicators.map(select),
  };
}

const valueOf = ({ answers }: EsgQuestion) => answers.find(({ selected }) => selected);

function toEsgProfile({ id, esg }: MockProfile): AnswerProfile {
  const esgPreferences = toPreferences(esg);
  const { userActionButton, details } = esgProfileMock;
  const base = {
    ...esgProfileMock,
    esgPreferences,
    userActionButton: userActionButton && { ...userActionButton, investmentProfileId: id },
  };
  // Without saved answers the record's own detail rows are shown, not rows computed from the
  // selections.
  if (Object.keys(esg).length === 0) return base;

  // Relies on the order of the record's rows: wish, share, goals, then one row per indicator in
  // the order of paiIndicators. The cast does not check this, so the rows and the questions must
  // be changed together.
  const [wish, share, goals, ...indicators] = details as [DetailItem, DetailItem, DetailItem, ...DetailItem[]];
  // The dash also replaces an undefined title, which is how the calls below show a missing value.
  const withValue = (item: DetailItem, title = '-'): DetailItem => ({ ...item, value: { title } });
  const { esgInInvestment, si, taxonomy, paiIndicators } = esgPreferences;
  if (valueOf(esgInInvestment)?.id === 'no') return { ...base, details: [withValue(wish, 'Nej')] };
  // The ids of these answers are read as numbers, and a question without a selection counts as 0.
  // For example, a share of 20 with goals of 50 gives '20 %' and '50 % (10 %)', since 20 * 50 /
  // 100 is 10. If the share is 0, both rows show a dash.
  const [percentage, ofThem] = [si, taxonomy].map((question) => Number(valueOf(question)?.id ?? 0));
  return {
    ...base,
    details: [
      withValue(wish, 'Ja'),
      withValue(share, percentage ? `${percentage} %` : undefined),
      withValue(goals, percentage && ofThem ? `${ofThem} % (${(percentage * ofThem) / 100} %)` : undefined),
      ...indicators.map((item, index) => withValue(item, valueOf(paiIndicators[index]!)?.text)),
    ],
  };
}

/** Ignores unknown questions and answers. */
export function changeEsg(profile: MockProfile, answers: EsgAnswers): void {
  // Goes through the known questions instead of the given answers, so a foreign key is never
  // looked at. An answer id that matches no option yields no entry, and the earlier choice stays.
  const known = questionsOf(esgProfileMock.esgPreferences).flatMap(({ id, answers: options }) =>
    options.some((option) => option.id === answers[id]) ? [[id, answers[id]!]] : [],
  );
  // Merges instead of replacing, so a request with a single answer keeps the others.
  profile.esg = { ...profile.esg, ...Object.fromEntries(known) };
}

export function toDetails(profile: MockProfile): InvestmentProfileDetails {
  const { answers, activeRisk, isComplete } = profile;
  // Found for unfinished profiles too, although it is shown only for complete ones, so
  // findRiskProfile has to accept partial answers.
  const risk = findRiskProfile(answers);
  const toAnswerProfile = ({ title, description, profileId }: RiskProfile): AnswerProfile => ({
    id: String(profileId),
    title,
    description,
    flags: [],
    details: [],
  });
  // After changed answers two risks can appear side by side: riskProfile follows the current
  // answers, while activeRiskProfile is the one activated earlier. The second is added only while
  // the two differ, so a fresh or newly activated profile shows one.
  return {
    investmentProfileId: profile.id,
    name: profile.name,
    title: 'Investeringsprofil',
    headerFlag: flagOf(profile),
    userActions: userActionsOf(profile),
    overview: {
      riskLabelText: 'Risiko',
      riskProfile: {
        ...(isComplete
          ? { ...toAnswerProfile(risk), details: summarize(answers).slice(1) }
          : {
              id: null,
              title: 'Vi kender ikke din risiko endnu',
              description: 'Svar på resten af spørgsmålene.',
              details: [],
            }),
        userActionButton: profilingButton(profile),
      },
      ...(activeRisk && needsActivation(profile) && { activeRiskProfile: toAnswerProfile(activeRisk) }),
      esgLabelText: 'Bæredygtighed',
      ...(isComplete && { adjustedEsgV2Profile: toEsgProfile(profile) }),
      answersLabelText: 'Dine svar',
    },
    answers: chapterIds.flatMap((id) => {
      const module = selectFlowModuleMock(id);
      const items = describeAnswers(module, answers);
      // A chapter for which no answer can be described gets no section, so no heading stands
      // alone.
      return items.length > 0 ? [{ title: module.title ?? '', answers: items }] : [];
    }),
    advisorDetails: {
      title: 'Din rådgiver',
      items: [
        { label: { title: 'Navn' }, value: { title: 'Astrid Holmgaard' } },
        { label: { title: 'Telefon' }, value: { title: '85 12 40 00' } },
      ],
    },
    ...(profile.followUpDate && {
      activationDetails: {
        title: 'Aktivering',
        items: [{ label: { title: 'Næste opfølgning' }, value: { title: toDay(profile.followUpDate) } }],
      },
    }),
  };
}
