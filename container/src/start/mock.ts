import { type MockData, type MockRequestInfo, mockState } from '../mock/contract';
import type { DashboardCard, DashboardCardConfig, FeatureHintRecord } from './contract';

export const advisorMockData: MockData = {};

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
  if (version !== state.config.version) return { body: '', status: 409 };
  state.config = { version: Number(version) + 1, cards };
  return { body: '' };
}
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

const done = { showFeatureHint: false, featureHintComplete: true, featurePageShown: true };
const hints = mockState(() => new Map<string, FeatureHintRecord>());
const report = (info: MockRequestInfo) => {
  const [, featureHint = ''] = /featurehints\/(\w+)/.exec(info.url) ?? [];
  const hint = { ...done, featureHint };
  hints(info).set(featureHint, hint);
  return { body: hint };
};

export const startMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'cvx/general/featurehints(/status)?$',
      defaultResponse: { create: (info) => ({ body: [...hints(info).values()] }), delayInMs: 200 },
    },
  ],
  PUT: [
    {
      urlPatternRegEx: 'cvx/general/featurehints/\\w+/\\w+$',
      defaultResponse: { create: report, delayInMs: 200 },
    },
  ],
  DELETE: [
    {
      urlPatternRegEx: 'cvx/general/featurehints',
      defaultResponse: { create: (info) => (hints(info).clear(), { body: '' }), delayInMs: 200 },
    },
  ],
};
