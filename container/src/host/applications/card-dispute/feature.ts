import type { ApplicationFeature } from '../application-feature';

/** This application has no page of its own; from it the customer gets to his cards. */
export const cardDispute: ApplicationFeature = {
  application: 'cx2-mf-card-dispute',
  navigationIds: {
    'card-dispute-mf/paymentcards': (_, basePath) => `${basePath}/micro/cards`,
  },
};
