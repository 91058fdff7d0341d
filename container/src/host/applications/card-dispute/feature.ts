import type { ApplicationFeature } from '../application-feature';

/** The application has no page of its own. It opens as a modal, from which the customer can go to his cards. */
export const cardDispute: ApplicationFeature = {
  application: 'cx2-mf-card-dispute',
  navigationIds: {
    'card-dispute-mf/paymentcards': (_, basePath) => `${basePath}/micro/cards`,
  },
};
