/*
 * Answers requests for dashboard cards and feature hints from state that is kept between them, so
 * a write shows in the next read. Each handler gets its state through the request info, changes it
 * and returns a body. Card writes raise a version number, while hints have none.
 */
import { type MockData, type MockRequestInfo, mockState } from '../mock/contract';
import { adviserMockData } from './adviser/mock';
import type { DashboardCard, DashboardCardConfig, FeatureHintId, FeatureHintRecord } from './contract';
import { greetingCardsMockData } from './greeting-cards/mock';
import { insightsMockData } from './insights/mock';
import { onboardingMockData } from './onboarding/mock';

/**
 * With one argument the type equals the id, as for both starting cards.
 */
const card = (cardId: string, type = cardId): DashboardCard => ({
  cardId,
  type,
  available: true,
  visible: true,
  expires: null,
  nestedCards: null,
});
const dashboard = mockState<{ config: DashboardCardConfig }>(() => ({
  config: { version: 1, cards: [card('START_PAGE'), card('ACCOUNT')] },
}));
/** A write made from an older version than the present one is refused. */
function writeCards(info: MockRequestInfo) {
  const state = dashboard(info);
  const { version, cards } = info.req.body as DashboardCardConfig;
  // From version 1, a write that names 1 is taken and makes it 2; another that still names 1 gets
  // 409 and changes nothing. The comparison is strict, so the text "1" would be refused too.
  if (version !== state.config.version) return { body: '', status: 409 };
  state.config = { version: Number(version) + 1, cards };
  return { body: '' };
}
/**
 * Takes the type from the end of the path and asks for no version, yet raises it, so a whole-list
 * write based on the old number is refused afterwards. Unlike writeCards it returns the new
 * configuration.
 */
function switchCard(info: MockRequestInfo) {
  const state = dashboard(info);
  const type = info.url.split('/').pop();
  const { available } = info.req.body as { available: boolean };
  const cards = state.config.cards.map((each) => (each.type === type ? { ...each, available } : each));
  state.config = { version: Number(state.config.version) + 1, cards };
  return { body: state.config };
}

export const dashboardCardsMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'settings/dashboard/cards$',
      defaultResponse: { create: (info) => ({ body: dashboard(info).config }), delayInMs: 200 },
    },
  ],
  PUT: [{ urlPatternRegEx: 'settings/dashboard/cards$', defaultResponse: { create: writeCards, delayInMs: 200 } }],
  PATCH: [
    { urlPatternRegEx: 'settings/dashboard/cards/\\w+$', defaultResponse: { create: switchCard, delayInMs: 200 } },
  ],
};

/**
 * Checked against the string form of FeatureHintId, so a misspelt id does not compile.
 */
const hintIds: readonly `${FeatureHintId}`[] = [
  'MICRO_TRANSACTIONS_DETAILS_ROTATE_DEVICE',
  'MICRO_TRANSACTIONS_LIST_EDIT_VIEW_SETTINGS',
  'MICRO_TRANSACTIONS_UNCERTAIN_CATEGORY',
  'MICRO_TRANSACTIONS_MULTI_SELECT_TRANSACTION_LIST',
  'MICRO_TRANSACTIONS_MULTI_SELECT_CATEGORY_DETAILS',
  'MICRO_TRANSACTIONS_SWIPE_TO_CHANGE_BALANCED',
  'INBOX_DOCUMENTS_MARK_ALL_AS_READ',
  'INVESTMENT_TRADING_ROTATE_FOR_FULL_GRAPH',
  'INVESTMENT_DELETE_FAVORIT',
  'INVESTMENT_MARKET_INDICES',
];
/** The customer has seen every hint; a reset makes it due again. */
const hints = mockState(() => hintIds.map((id) => createHint(id, false)));
/**
 * One flag sets all three fields: a hint that is due is to be shown and counts as neither complete
 * nor seen.
 */
const createHint = (featureHint: string, isDue: boolean): FeatureHintRecord => ({
  featureHint,
  showFeatureHint: isDue,
  featureHintComplete: !isDue,
  featurePageShown: !isDue,
});
/** Without an id in the address all change. */
const changeHints = (isDue: boolean) => (info: MockRequestInfo) => {
  // In featurehints/A/B the id is A. Without a match the empty array leaves it undefined.
  const [, id] = /featurehints\/(\w+)/.exec(info.url) ?? [];
  const list = hints(info);
  list.forEach(({ featureHint }, index) => {
    // Replaces entries in the list itself, which is the state, so the next read has them.
    if (!id || id === featureHint) list[index] = createHint(featureHint, isDue);
  });
  // Gives back the one changed hint, or an empty body if there is no id or it is unknown.
  return { body: list.find(({ featureHint }) => featureHint === id) ?? '' };
};

/**
 * The pattern for DELETE has no end mark, so it takes addresses with and without an id.
 */
const hintsMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'cvx/general/featurehints(/status)?$',
      defaultResponse: { create: (info) => ({ body: hints(info) }), delayInMs: 200 },
    },
  ],
  PUT: [
    {
      urlPatternRegEx: 'cvx/general/featurehints/\\w+/\\w+$',
      defaultResponse: { create: changeHints(false), delayInMs: 200 },
    },
  ],
  DELETE: [
    {
      urlPatternRegEx: 'cvx/general/featurehints',
      defaultResponse: { create: changeHints(true), delayInMs: 200 },
    },
  ],
};

export const startMockData: readonly MockData[] = [
  hintsMockData,
  greetingCardsMockData,
  insightsMockData,
  onboardingMockData,
];

/**
 * Goes out under a second spelling and is not part of startMockData.
 */
export { adviserMockData as advisorMockData };
