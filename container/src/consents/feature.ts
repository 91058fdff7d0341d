/*
 * Gathers the feature definitions for consents into one list, and adds the toggles that belong to
 * none of the imported ones.
 */
import type { Feature } from '../core/contract';
import { declarations } from './declarations/feature';
import { transferPermission } from './guards/feature';
import { consentPages } from './pages/feature';
import { purposeAndExtent } from './purpose-and-extent/feature';

/**
 * One object is shared by the toggles below, so a change here switches them all, in staging and in
 * production.
 */
const on = { staging: true, production: true };

const toggles: Feature = {
  toggles: {
    'cookie-consent-v3': { title: 'Ask for a choice of cookies', enabled: on, overridableByUser: true },
    'marketing-partners-permission': { title: 'Marketing by partners', enabled: on, overridableByUser: true },
    'profile.show-segment': { title: 'Customer segment on the profile', enabled: on, overridableByUser: true },
  },
};

export const consents: readonly Feature[] = [consentPages, declarations, purposeAndExtent, transferPermission, toggles];
