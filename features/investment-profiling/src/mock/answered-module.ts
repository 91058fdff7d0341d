/*
 * Fills the mock modules with what the customer has answered, and derives the risk profile and
 * readable summaries from the same answers. A module is copied page by page: chapters get their
 * progress, questions get their saved answers, and the risk profile and summary questions are
 * calculated anew. The answers and completed ids are passed in, so nothing is remembered here. The
 * functions that describe answers turn stored values and ids back into the titles that the
 * customer saw.
 */
import type { DetailItem } from '../contract/display';
import type { FlowModule, FlowPage } from '../contract/flow';
import type { ChapterPage } from '../contract/pages';
import { type Question, QuestionTypeEnum, type RiskProfile } from '../contract/questions';
import { ids } from './ids';
import { INCOME_ADDRESS } from './modules/wealth';
import { riskProfilesMock } from './records/risk-profiles';

/** Answers by `controlName`. */
export type Answers = Readonly<Record<string, unknown>>;

/**
 * All of these modules must be completed before the chapter page shows its summary and unlocks its
 * last step.
 */
export const chapterIds = [
  ids.flowModulePlanId,
  ids.flowModuleWealthId,
  ids.flowModuleRiskId,
  ids.flowModuleEsgId,
  ids.flowModuleTax,
];

/** Returns the module with the customer's answers and his progress. */
export function toAnsweredModule(module: FlowModule, answers: Answers, completed: ReadonlySet<string>): FlowModule {
  // Builds new objects and leaves the given module unchanged, so the same mock can be filled again
  // with other answers.
  return { ...module, pages: module.pages.map((page) => toAnsweredPage(page, answers, completed)) };
}

function toAnsweredPage(page: FlowPage, answers: Answers, completed: ReadonlySet<string>): FlowPage {
  const { chapterPage, questionPage, urlAlert } = page;
  // The alert for this address goes away once there is a monthly income. Even an income of 0
  // counts, since only undefined means unanswered.
  const isKnown = urlAlert?.url === INCOME_ADDRESS && answers['monthlyIncome'] !== undefined;
  return {
    ...page,
    ...(isKnown && { urlAlert: null }),
    ...(chapterPage && { chapterPage: toAnsweredChapters(chapterPage, answers, completed) }),
    ...(questionPage && {
      questionPage: { ...questionPage, pageForm: questionPage.pageForm.map((one) => toAnswered(one, answers)) },
    }),
  };
}

function toAnsweredChapters(page: ChapterPage, answers: Answers, completed: ReadonlySet<string>): ChapterPage {
  // Buttons that lead to a module show whether it is completed. Buttons without a module stay
  // locked until every chapter is done.
  const isReady = chapterIds.every((id) => completed.has(id));
  return {
    ...page,
    buttons: page.buttons.map((button) =>
      button.flowModuleId
        ? { ...button, completed: completed.has(button.flowModuleId) }
        : { ...button, locked: !isReady },
    ),
    ...(isReady && {
      summary: {
        openDrawerText: 'Se din risikoprofil',
        drawer: {
          title: 'Din risikoprofil',
          flowAnswers: { profiles: [findRiskProfile(answers)] },
          consent: { nextToCheckboxText: 'Jeg har læst, hvad profilen betyder' },
          buttonText: 'Luk',
        },
      },
    }),
  };
}

function toAnswered(question: Question, answers: Answers): Question {
  const { controlName, questionType, summaryForm } = question;
  // Checked before the saved answer, because the recommendation always follows from the current
  // answers.
  if (questionType === QuestionTypeEnum.RecommendedRiskProfile)
    return { ...question, riskProfileForm: findRiskProfile(answers) };
  if (summaryForm) return { ...question, summaryForm: { ...summaryForm, items: summarize(answers) } };
  const answer = answers[controlName];
  // Without a saved answer the question keeps its own default value.
  return answer === undefined ? question : { ...question, defaultValue: answer };
}

/** The answer with the lowest risk decides. */
export function findRiskProfile(answers: Answers): RiskProfile {
  const { riskProfiles, selectedRiskProfile } = riskProfilesMock;
  const level = Number(answers['riskLevel']);
  // Spreads the levels over every second profile: level 1 gives 1, level 3 gives 5 and level 5
  // gives 9. A missing level, or 0, falls back to the preselected profile.
  const byLevel = level ? level * 2 - 1 : selectedRiskProfile;
  const horizon = Number(answers['horizon'] ?? 10);
  // A short horizon caps the risk: 2 years allow at most profile 3, 5 years profile 6, and 7 years
  // or more profile 9. Without an answer, 10 years are assumed.
  const byHorizon = horizon < 3 ? 3 : horizon < 7 ? 6 : 9;
  // Level 4 gives 7 and a horizon of 5 years gives 6, so profile 6 is taken from index 5. This
  // relies on the list being ordered by rising risk, with a profile at each position up to 9.
  return riskProfiles[Math.min(byLevel, byHorizon) - 1]!;
}

const row = (title: string, value: string): DetailItem => ({ label: { title }, value: { title: value } });
/**
 * Uses Danish separators, so 25000 becomes "25.000 kr."
 */
const toKroner = (amount: unknown) => `${Number(amount).toLocaleString('da-DK')} kr.`;

/**
 * The risk profile is always listed, since it has fallbacks. The other rows appear only when they
 * are answered.
 */
export function summarize(answers: Answers): DetailItem[] {
  const { startAmount, monthlyAmount, horizon } = answers;
  return [
    row('Risikoprofil', findRiskProfile(answers).title),
    ...(horizon === undefined ? [] : [row('Tidshorisont', `${horizon} år`)]),
    ...(startAmount === undefined ? [] : [row('Du investerer nu', toKroner(startAmount))]),
    ...(monthlyAmount === undefined ? [] : [row('Hver måned', toKroner(monthlyAmount))]),
  ];
}

/** Returns the questions and their answers as texts. */
export function describeAnswers({ pages }: FlowModule, answers: Answers): DetailItem[] {
  // Pages without questions and questions without an answer add no row.
  return pages.flatMap(({ questionPage }) =>
    (questionPage?.pageForm ?? []).flatMap((question) => {
      const answer = answers[question.controlName];
      if (answer === undefined || answer === null) return [];
      // A question without a text of its own takes the title of its page.
      return row(question.text || questionPage?.pageTitle || '', describe(question, answer));
    }),
  );
}

function describe(question: Question, answer: unknown): string {
  const { singleSelectForm, singleSelectRangeForm, multipleSelectForm, chartForm, taxonomyChartForm } = question;
  // Handles single and multiple choice alike: one value is wrapped in an array, and an array is
  // flattened into its values. A value that no choice has is shown as it is.
  const choices = (singleSelectForm ?? singleSelectRangeForm ?? multipleSelectForm)?.choices;
  if (choices)
    return [answer]
      .flat()
      .map((value) => choices.find((choice) => choice.value === value)?.title ?? String(value))
      .join(', ');
  // Chart answers are stored as the id of a choice, not as its value.
  if (chartForm) return chartForm.choices.find(({ id }) => id === answer)?.choiceDescription?.header ?? String(answer);
  if (taxonomyChartForm) return taxonomyChartForm.choices.find(({ id }) => id === answer)?.text ?? String(answer);
  switch (question.questionType) {
    case QuestionTypeEnum.SingleSelectButton:
      return question.singleSelectButtonForm?.buttons.find(({ id }) => id === answer)?.title ?? String(answer);
    case QuestionTypeEnum.ListValues:
      // Adds up the amounts of the list. Amounts of 1000 and "500" give "1.500 kr.", because each
      // one is converted to a number first.
      return toKroner((answer as { amount: number }[]).reduce((sum, { amount }) => sum + Number(amount), 0));
    case QuestionTypeEnum.Number:
      return toKroner(answer);
    // The answer to this type is shown as a number of years, so 10 becomes "10 år". Calendar days
    // belong to the next case.
    case QuestionTypeEnum.Date:
      return `${String(answer)} år`;
    case QuestionTypeEnum.DateSpecific:
      return toDay(answer);
    default:
      return String(answer);
  }
}

/** Formats a day as a Danish text, in Denmark's time zone. */
export const toDay = (date: unknown): string =>
  new Date(String(date)).toLocaleDateString('da-DK', { dateStyle: 'long', timeZone: 'Europe/Copenhagen' });
