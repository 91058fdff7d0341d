/*
 * Describes the insurance area to the app as one object with its route, portal, menu entry, icon
 * and toggles. One route object serves both as a normal route and as the portal's main route, so a
 * change to it affects both. The menu entry is tied to the banks that have an insurance partner in
 * the configuration.
 */
import type { Route } from '@angular/router';
import { insurancePartners } from '@tx-q7700/config';
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../../core/contract';

const mainRoute: Route = {
  path: 'bancassurance',
  canActivate: [OpsToggleGuard],
  data: { opsToggle: FeatureKeys.Bancassurance },
  // Imported on demand, so the module's code is fetched when the route is first needed.
  loadChildren: () => import('./bancassurance.module').then((m) => m.BancassuranceModule),
};

/** No module is registered here, because it loads with the portal's first page. */
const bancassurancePortal = { portalMainRoute: mainRoute };

const toggle = (title: string) => ({ title, enabled: { staging: true, production: true }, overridableByUser: true });

/**
 * The bank numbers in the menu are the keys of insurancePartners. Object.keys gives strings, so a
 * key '13' has to be converted to 13.
 */
export const insuranceCore: Feature = {
  routes: [mainRoute],
  portals: { bancassurance: bancassurancePortal },
  menu: [
    {
      place: 360,
      item: {
        id: 'insurance',
        title: 'menu.insurance',
        icon: 'insurance',
        isCustom: true,
        link: { relativeLink: '/tmq/bancassurance', mobileLink: 'bancassurance' },
        toggles: [
          { key: 'showForBanks', value: Object.keys(insurancePartners).map(Number) },
          { key: 'showIfFeatureActive', value: 'bancassurance.insurance-menu' },
        ],
      },
    },
  ],
  icons: [{ name: 'insurance', svg: 'assets/bancassurance/icons/umbrella.svg' }],
  toggles: {
    'bancassurance.leads': toggle('Ask the insurance partner to call'),
    'bancassurance.book-meeting': toggle('Book a meeting about insurance'),
    'bancassurance.mastercard': toggle('Insurances of payment cards'),
    'bancassurance.contact-advisor': toggle('Contact the adviser about insurance'),
    'bancassurance.internal-benefits-page': toggle('Benefits of the insurance partner in the app'),
    'bancassurance.internal-mastercard-details-page': toggle('Insurance of a payment card in the app'),
  },
};
