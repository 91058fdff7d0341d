/*
 * Builds the mock data for a customer's sustainability preferences: a profile with rows of
 * details, and the questions behind it. `choice` turns an id, a title and a map of answers into a
 * question, while `percentages` and `stances` supply such maps. The questions are put together in
 * `esgPreferences`, which the exported profile carries beside its own `details`. Those rows are
 * written out separately, so they don't follow when a question changes.
 */
import type { AnswerProfile, EsgPreferences, EsgQuestion } from '../../contract/profiles';

/**
 * An answer is selected if its key equals `selected`. Without that argument no answer is, as for
 * `si`; with 'yes', the answer `yes` gets true and `no` gets false.
 */
const choice = (id: string, title: string, answers: Record<string, string>, selected?: string): EsgQuestion => ({
  id,
  title,
  answers: Object.entries(answers).map(([answer, text]) => ({ id: answer, text, selected: answer === selected })),
});
/**
 * Each number becomes both id and text: 10 gives '10' with '10 %'. Keys that look like integers
 * are listed in ascending order, so the order of the arguments has no effect on the answers.
 */
const percentages = (...values: number[]) => Object.fromEntries(values.map((value) => [String(value), `${value} %`]));
const stances = { moderateLimit: 'Moderat begrænsning', noOpinion: 'Ingen holdning' };

const esgPreferences: EsgPreferences = {
  modalTitle: 'Dine ønsker til bæredygtighed',
  submitButtonText: 'Gem ændringer',
  esgInInvestment: choice(
    'sustainableInvestment',
    'Skal dine investeringer være bæredygtige?',
    { yes: 'Ja', no: 'Nej' },
    'yes',
  ),
  siAndTaxonomyTitle: 'Hvor meget skal være bæredygtigt?',
  si: choice('sustainablePercentage', 'Mindst', percentages(10, 20, 30)),
  taxonomy: choice('environmentalGoals', 'Heraf efter EU’s miljømål', percentages(30, 50, 100)),
  paiIndicatorsTitle: 'Hvad skal vi tage hensyn til?',
  paiIndicators: [
    choice('c02', 'Udledning af CO2', stances, 'moderateLimit'),
    choice('fossileFuels', 'Fossile brændsler', stances, 'moderateLimit'),
    choice('weaponsProduction', 'Produktion af våben', stances, 'noOpinion'),
    choice('noNormBreakage', 'Brud på internationale normer', stances, 'noOpinion'),
  ],
  exampleHeader: 'Et eksempel',
  exampleText:
    'Du investerer 100.000 kr. og vælger mindst 20 %. Så er mindst 20.000 kr. investeret bæredygtigt.\nVælger du 50 % efter EU’s miljømål, er det 10.000 kr. af dem.',
};

/** The customer's sustainability preferences, and the questions with which he can change them. */
export const esgProfileMock: AnswerProfile & { esgPreferences: EsgPreferences } = {
  id: null,
  title: 'Bæredygtige investeringer',
  description: '',
  flags: [],
  details: [
    { label: { title: 'Bæredygtig investering' }, value: { title: 'Ja' } },
    { label: { title: 'Mindste andel' }, value: { title: '20 %' } },
    { label: { title: 'Efter EU’s miljømål' }, value: { title: '50 % (10 %)' } },
    { label: { title: 'Udledning af CO2' }, value: { title: stances.moderateLimit } },
    { label: { title: 'Fossile brændsler' }, value: { title: stances.moderateLimit } },
  ],
  userActionButton: {
    action: 'CHANGE_ESG_PREFERENCES',
    attentionLevel: 'LEVEL2',
    disabled: false,
    investmentProfileId: '123',
    btnText: 'Ret dine ønsker',
  },
  esgPreferences,
};
