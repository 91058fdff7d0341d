import { importProvidersFrom } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import type { Feature } from '../core/contract';
import { declarations } from './declarations/feature';
import { CookieConsentGuard } from './guards/cookie-consent.guard';
import { TermsAndConditionsGuard } from './guards/terms-and-conditions.guard';
import { MarketingEffects } from './marketing.effects';
import { consentPages } from './pages/feature';
import { PermissionModalEffects } from './permission-modal.effects';
import { PermissionsApiModule } from './permissions-api';
import { PermissionsEffects } from './permissions.effects';
import { enrollmentReducer } from './permissions.reducer';
import { purposeAndExtent } from './purpose-and-extent/feature';

const on = { staging: true, production: true };

export const consents: Feature = {
  ...consentPages,
  ...declarations,
  outerRoutes: [...declarations.outerRoutes, ...purposeAndExtent.outerRoutes],
  guards: { TermsAndConditionsGuard, CookieConsentGuard },
  general: { enrollment: enrollmentReducer },
  providers: [
    ...(consentPages.providers ?? []),
    provideEffects(PermissionsEffects, PermissionModalEffects, MarketingEffects),
    importProvidersFrom(PermissionsApiModule),
    ...purposeAndExtent.providers,
  ],
  toggles: {
    'cookie-consent-v3': { title: 'Ask for a choice of cookies', enabled: on, overridableByUser: true },
    'marketing-partners-permission': { title: 'Marketing by partners', enabled: on, overridableByUser: true },
    'profile.show-segment': { title: 'Customer segment on the profile', enabled: on, overridableByUser: true },
  },
};
