import { FeatureKeys } from '../../core/contract';
import { type DashboardCard, OverviewCardType } from '../contract';

interface InsightCard {
  readonly titleKey: string;
  /** If there is an operations notice for this feature, it replaces the card. */
  readonly feature: FeatureKeys;
  /** The addresses that the card opens. */
  readonly link: { readonly web: string; readonly phone: string };
}

/** The cards that the customer can select for the column beside his accounts. */
const insightCards: Readonly<Record<string, InsightCard | undefined>> = {
  [OverviewCardType.INVESTMENT]: {
    titleKey: 'overview.insights.investment.my-investment-overview-card.title',
    feature: FeatureKeys.Investment,
    link: { web: '/tmq/investment/core', phone: '/tmq/for-you/investment/core' },
  },
  [OverviewCardType.LIVING]: {
    titleKey: 'overview.insights.living.title',
    feature: FeatureKeys.QzLiving,
    link: { web: '/tmq/living/site', phone: '/tmq/menu/living/site' },
  },
};

export const insightOf = ({ type }: Pick<DashboardCard, 'type'>): InsightCard | undefined => insightCards[type];
