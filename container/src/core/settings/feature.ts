import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Feature } from '../feature';
import { settingsKey } from './contract';
import { NavigationRuleGuard } from './navigation-rule.guard';
import { NavigationEffects, navigationReducer } from './navigation.store';
import { onboardingNavigationGuard } from './onboarding-navigation.guard';
import { settingsReducer } from './settings.reducer';
import { cachedProfileReducer, UserProfileEffects, userProfileReducer } from './user-profile.store';
import { UserSettingsEffects } from './user-settings.effects';

export const settings: Feature = {
  guards: { NavigationRuleGuard, onboardingNavigationGuard },
  general: { userProfile: userProfileReducer, cachedProfile: cachedProfileReducer, navigation: navigationReducer },
  providers: [
    provideState(settingsKey, settingsReducer),
    provideEffects(UserSettingsEffects, UserProfileEffects, NavigationEffects),
  ],
};
