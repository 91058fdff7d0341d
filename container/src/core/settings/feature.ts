/*
 * Adds the settings reducer to the store under `settingsKey`, and registers the user settings
 * effects together with it.
 */
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Feature } from '../feature';
import { settingsKey } from './contract';
import { settingsReducer } from './settings.reducer';
import { UserSettingsEffects } from './user-settings.effects';

export const settings: Feature = {
  providers: [provideState(settingsKey, settingsReducer), provideEffects(UserSettingsEffects)],
};
