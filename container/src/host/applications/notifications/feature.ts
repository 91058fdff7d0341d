import type { ApplicationFeature } from '../application-feature';

/** The page is one of the settings. */
export const notifications: ApplicationFeature = {
  application: 'cx1-mf-notifications',
  navigationIds: {
    'settings.notifications': (_, basePath) => `${basePath}/settings/notifications`,
  },
};
