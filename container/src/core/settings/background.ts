import { provideEffects } from '@ngrx/effects';
import type { Background } from '../feature';
import { NavigationRuleGuard } from './navigation-rule.guard';
import { NavigationEffects, navigationReducer } from './navigation.store';
import { onboardingNavigationGuard } from './onboarding-navigation.guard';
import { cachedProfileReducer, UserProfileEffects, userProfileReducer } from './user-profile.store';

export const settings: Background = {
  guards: { NavigationRuleGuard, onboardingNavigationGuard },
  general: { userProfile: userProfileReducer, cachedProfile: cachedProfileReducer, navigation: navigationReducer },
  providers: [provideEffects(UserProfileEffects, NavigationEffects)],
};
