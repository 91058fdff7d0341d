/*
 * Builds the title, the error text and the layout switches that both investment adapters use. The
 * texts are translated at the moment of the call and don't follow a later change of language.
 */
import type { TranslateService } from '@ngx-translate/core';
import type { OverviewCardData } from '../../overview/overview-card.component';

export const investmentCardData = (translate: TranslateService): OverviewCardData => ({
  hasContent: true,
  hasHeader: true,
  hasFooter: false,
  showDisclosure: true,
  title: translate.instant('overview.insights.investment.my-investment-overview-card.title'),
  errorTitle: translate.instant('overview.insights.investment.my-investment-overview-card.failed-loading-investments'),
});
