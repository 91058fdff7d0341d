/*
 * Declares the start page's greeting cards as plain data, plus one icon that the purpose and
 * extent card shows by the name update_info. Each entry pairs a card type with a loader, and all
 * of them belong to the top column.
 */
import type { Feature } from '../../core/contract';

export const greetingCards: Feature = {
  cards: [
    {
      type: 'QZ_ACTION_REQUIRED_MESSAGE',
      column: 'top',
      isRare: true,
      // The import sits inside a function, so the component's code is fetched when the loader is
      // called. A bare import here would start loading as soon as this list is evaluated.
      loadComponent: () =>
        import('./notices/qz-action-required-message.component').then((m) => m.QZActionRequiredMessageComponent),
    },
    {
      type: 'PURPOSE_AND_EXTENT',
      column: 'top',
      loadComponent: () =>
        import('./invitations/purpose-extent-card.component').then((m) => m.PurposeExtentOverviewCardComponent),
    },
    {
      type: 'WELCOME',
      column: 'top',
      loadComponent: () => import('./invitations/welcome-card.component').then((m) => m.WelcomeOverviewCardComponent),
    },
    {
      type: 'GETSTARTED',
      column: 'top',
      loadComponent: () =>
        import('./invitations/get-started-card.component').then((m) => m.NewUserGetStartedOverviewCardComponent),
    },
    {
      type: 'APPLEPAY',
      column: 'top',
      loadComponent: () =>
        import('./invitations/apple-pay-card.component').then((m) => m.ApplePayOverviewCardComponent),
    },
    {
      type: 'CUSTOMER_COMMUNICATION',
      column: 'top',
      loadComponent: () =>
        import(/* webpackChunkName: "overview" */ './campaign/customer-communication-card.component').then(
          (m) => m.CustomerCommunicationOverviewCardComponent,
        ),
    },
  ],
  icons: [{ name: 'update_info', svg: 'assets/icons/purpose-extent/update-info.svg' }],
};
