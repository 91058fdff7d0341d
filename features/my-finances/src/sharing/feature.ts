/*
 * Adds one modal route whose component is loaded on demand; SettingsComponent opens it by its
 * path.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { modalRoute } from '../contract';

export const sharing: AppPart = {
  routes: [
    modalRoute(
      'sharing-other-customer',
      () => import('./sharing-other-customer.component').then((m) => m.SharingOtherCustomerComponent),
      {},
    ),
  ],
};
