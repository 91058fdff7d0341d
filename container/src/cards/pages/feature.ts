/*
 * Registers the list and details pages of the cards, their menu item and their feature toggles.
 * Each route is guarded by its own ops toggle.
 */
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../../core/contract';

/**
 * One object shared by all toggles below, so a change here changes each of them.
 */
const isOn = { enabled: { staging: true, production: true } };

export const cardPages: Feature = {
  microRoutes: [
    {
      path: 'micro/cards',
      pathMatch: 'full',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.PaymentCards },
      loadChildren: () => import('./list/routes').then((m) => m.cardListRoutes),
    },
    {
      path: 'micro/card-details/:cardId',
      pathMatch: 'full',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.CardDetails },
      // The import runs when the route is first opened, which keeps the page's code out of the
      // initial load.
      loadChildren: () => import('./details/routes').then((m) => m.cardDetailsRoutes),
    },
  ],
  menu: [
    {
      place: 115,
      item: {
        id: 'cards',
        title: 'card-list.title',
        icon: 'payment-card',
        link: {
          relativeLink: '/tmq/micro/cards',
          mobileLink: 'micro/cards',
          alternativeLinks: ['card-details', '/micro/cards'],
        },
      },
    },
  ],
  toggles: {
    'cad.payment-cards.show-card-number': isOn,
    'cad.mastercard-benefits': isOn,
    'cad.xpays': isOn,
    'cad.kelvorabank-mastercard-promo': isOn,
  },
};
