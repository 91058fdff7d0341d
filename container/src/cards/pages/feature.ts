import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../../core/contract';

export const cardPages: Feature = {
  microRoutes: [
    {
      path: 'micro/cards',
      pathMatch: 'full',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.PaymentCards },
      loadChildren: () => import('./list/routes').then((m) => m.cardListRoutes),
    },
  ],
  menu: [
    {
      place: 115,
      item: {
        id: 'cards',
        title: 'card-list.title',
        icon: 'payment-card',
        link: { relativeLink: '/tmq/micro/cards', mobileLink: 'micro/cards', alternativeLinks: ['card-details'] },
      },
    },
  ],
};
