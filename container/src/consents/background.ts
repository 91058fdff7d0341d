/*
 * Bundles what the consents give to the app: two guards, the reducer for `enrollment`, three
 * classes of effects, and two API modules.
 */
import { importProvidersFrom } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import type { Background } from '../core/contract';
import { CookieConsentGuard } from './guards/cookie-consent.guard';
import { TermsAndConditionsGuard } from './guards/terms-and-conditions.guard';
import { MarketingEffects } from './marketing.effects';
import { PermissionModalEffects } from './permission-modal.effects';
import { PermissionsApiModule } from './permissions-api';
import { PermissionsEffects } from './permissions.effects';
import { enrollmentReducer } from './permissions.reducer';
import { PurposeAndExtentHostApiModule } from './purpose-and-extent/purpose-and-extent-host-api.module';

/**
 * The specs run the consent selectors with the reducer under this same `enrollment` key, so both
 * places must change together. `importProvidersFrom` is needed because modules can't stand
 * directly among environment providers.
 */
export const consents: Background = {
  guards: { TermsAndConditionsGuard, CookieConsentGuard },
  general: { enrollment: enrollmentReducer },
  providers: [
    provideEffects(PermissionsEffects, PermissionModalEffects, MarketingEffects),
    importProvidersFrom(PermissionsApiModule, PurposeAndExtentHostApiModule),
  ],
};
