import { FeatureKeys } from '../../../core/contract';
import { featureRoute } from '../../open-feature';
import type { ApplicationFeature } from '../application-feature';

/** The inbox, which has its own tab on a phone. It also sends the forms of the contact page. */
export const contact: ApplicationFeature = {
  application: 'cx1-mf-contact',
  tabRoutes: [featureRoute('inbox', '@tx-q7700/cx1-mf-contact', 'cx1-mf-inbox', FeatureKeys.Inbox)],
  menu: [
    {
      place: 140,
      item: {
        id: '3',
        title: 'menu.inbox',
        icon: 'inbox-outline',
        link: { relativeLink: '/tmq/inbox', mobileLink: '../inbox' },
      },
    },
    {
      place: 410,
      item: {
        id: 'contact',
        title: 'contact.pageTitle',
        icon: 'chat',
        link: { relativeLink: '/tmq/contact', mobileLink: 'contact', alternativeLinks: ['/book-meeting'] },
      },
    },
  ],
};
