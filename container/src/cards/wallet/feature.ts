/*
 * Describes the wallet pages to the app: one modal route, which a toggle guard protects, and the
 * toggle values for staging and production.
 */
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../../core/contract';

const on = { enabled: { staging: true, production: true } };

export const wallet: Feature = {
  modalRoutes: [
    {
      path: 'tmq/micro/cards/showapplepaymodal',
      outlet: 'modal',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.PaymentCards },
      // The code is loaded when the route opens, not with this object.
      loadComponent: () => import('./eligible-cards-route.component').then((m) => m.EligibleCardsRouteComponent),
    },
  ],
  toggles: {
    'cad.payment-cards.apple-pay': on,
    'cad.payment-cards.eligible-cards-provision': { enabled: { staging: false, production: false } },
    'cad.remove-provisioned-device': on,
  },
};
