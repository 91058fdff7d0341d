/*
 * Describes what the start page adds to the app: routes, tabs, menu items, toggles and navigation
 * ids, joined with the features for greeting cards, insights and onboarding. It is mostly data,
 * and the pages themselves are behind import() calls, so their code is fetched only when a route
 * needs it. The overview can be reached by two tab routes, of which the one for investments
 * matches only without an application of its own.
 */
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { type Feature, FeatureKeys } from '../core/contract';
import { greetingCards } from './greeting-cards/feature';
import { insights } from './insights/feature';
import { onboarding } from './onboarding/feature';
import { hasApplication } from './served-by-application';

/**
 * Shared by both tab routes of the overview, so they load the same component from the same chunk.
 * It must stay a function: a promise made here would start the download as soon as this module
 * runs.
 */
const loadOverview = () =>
  import(/* webpackChunkName: "overview" */ './overview/overview.component').then((m) => m.OverviewContainerComponent);

/**
 * With pathMatch 'full', 'for-you' matches only if nothing follows it, so 'for-you/accounts' is
 * left to its own entry and guard. If canMatch gives false for 'investment', the router goes on to
 * look for another route with that path.
 */
const overview: Feature = {
  routes: [
    { path: 'settings', loadChildren: () => import('./settings/settings.module').then((m) => m.SettingsModule) },
    {
      path: 'create-account',
      loadComponent: () =>
        import('./account-list/create-account-page.component').then((m) => m.CreateAccountPageComponent),
    },
  ],
  tabRoutes: [
    { path: 'for-you', pathMatch: 'full', loadComponent: loadOverview },
    // If this release has no application for investments, customers who start there get the overview.
    {
      path: 'investment',
      pathMatch: 'full',
      canMatch: [() => !hasApplication('cx3-mf-investment-core')],
      loadComponent: loadOverview,
    },
    {
      path: 'for-you/accounts',
      canActivate: [OpsToggleGuard],
      data: { opsToggle: FeatureKeys.Accounts },
      loadComponent: () => import('./account-list/account-list-page.component').then((m) => m.AccountsPageComponent),
    },
    {
      path: 'menu',
      pathMatch: 'full',
      // Brings in child routes instead of one component, so what 'menu' shows is decided in that
      // module.
      loadChildren: () => import('./menu/menu-routing.module').then((m) => m.MenuRoutingModule),
    },
  ],
  menu: [
    {
      place: 100,
      item: {
        id: 'overview',
        title: 'menu.overview',
        icon: 'home',
        link: {
          relativeLink: '/tmq/for-you',
          mobileLink: '../for-you',
          alternativeLinks: ['/micro/transactions/', '/create-account'],
        },
      },
    },
    {
      place: 510,
      item: {
        id: 'settings',
        title: 'menu.settings',
        icon: 'cog',
        link: { relativeLink: '/tmq/settings', mobileLink: 'settings' },
      },
    },
  ],
  toggles: {
    'overview.show-account-list-card': { enabled: { staging: true, production: true } },
    'micro.xkt-external-accounts-v2': { enabled: { staging: true, production: true } },
    // Off, because no application of this release can create accounts: the page would only show a phone number.
    'qz.davorav.create-account-from-overview': { enabled: { staging: false, production: false } },
    'core.feature-hint.clear-all-feature-hints': { enabled: { staging: false, production: false } },
  },
  navigationIds: { 'for-you': () => '/tmq/for-you' },
};

export const startPage: readonly Feature[] = [overview, greetingCards, insights, onboarding];
