import type { TranslateService } from '@ngx-translate/core';
import type { OverviewCardData } from '../../overview/overview-card.component';

const TEXTS = 'overview.insights.investment.my-investment-overview-card';

export const investmentCardData = (translate: TranslateService): OverviewCardData => ({
  hasContent: true,
  hasHeader: true,
  hasFooter: false,
  showDisclosure: true,
  title: translate.instant(`${TEXTS}.title`),
  errorTitle: translate.instant(`${TEXTS}.failed-loading-investments`),
  errorMessage: translate.instant('error.general.try-again-later'),
});
