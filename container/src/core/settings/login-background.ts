import { provideEffects } from '@ngrx/effects';
import type { Background } from '../feature';
import { cachedProfileReducer, UserProfileEffects, userProfileReducer } from './user-profile.store';

/** A phone shows the customer's name before he is logged in. */
export const profile: Background = {
  general: { userProfile: userProfileReducer, cachedProfile: cachedProfileReducer },
  providers: [provideEffects(UserProfileEffects)],
};
