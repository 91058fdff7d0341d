/*
 * Lists toggles with their titles and their default for staging and production. Customers may
 * override them, except "feature-toggling.device-override".
 */
import type { Feature } from '../feature';

/**
 * Several toggles share each of these objects, so a change here affects them all. A toggle that
 * differs between staging and production needs its own object.
 */
const on = { staging: true, production: true };
const off = { staging: false, production: false };

export const appState: Feature = {
  toggles: {
    'core.debug-mode': { title: 'Show the details of every error', enabled: off, overridableByUser: true },
    'core.fatal-error-page': { title: 'Error page after an unexpected error', enabled: on, overridableByUser: true },
    'core.blacklist-netbank-redirect': { title: 'Redirect to the old web bank', enabled: off, overridableByUser: true },
    'feature-toggling.device-override': { title: 'Toggles on the settings page', enabled: off },
    'for-you.show-support-on-advisor-card': {
      title: 'Support on the adviser card',
      enabled: on,
      overridableByUser: true,
    },
    'bancassurance.insurance-menu': { title: 'Insurance in the menu', enabled: on, overridableByUser: true },
  },
};
