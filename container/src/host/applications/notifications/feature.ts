import type { ApplicationFeature } from '../application-feature';

/** Its page stands among the settings. */
export const notifications: ApplicationFeature = {
  application: 'cx1-mf-notifications',
  navigationIds: {
    'settings.notifications': (_, basePath) => `${basePath}/settings/notifications`,
  },
};
