/*
 * Contributes the two navigation guards, the reducer of the `navigation` state and the navigation
 * effects as one `Background`. `NavigationRuleGuard` works through the store and not with the
 * effects directly.
 */
import { provideEffects } from '@ngrx/effects';
import type { Background } from '../feature';
import { NavigationRuleGuard } from './navigation-rule.guard';
import { NavigationEffects, navigationReducer } from './navigation.store';
import { onboardingNavigationGuard } from './onboarding-navigation.guard';

export const settings: Background = {
  guards: { NavigationRuleGuard, onboardingNavigationGuard },
  general: { navigation: navigationReducer },
  providers: [provideEffects(NavigationEffects)],
};
