/*
 * Keeps the start page and the language; settingsLoaded replaces the whole state, while
 * GetLanguageSuccess changes only the language.
 */
import { createReducer, on } from '@ngrx/store';
import { GetLanguageSuccess, settingsLoaded, type SettingsState } from './contract';

export const settingsReducer = createReducer<SettingsState>(
  {},
  on(GetLanguageSuccess, (state, { language }) => ({ ...state, language })),
  on(settingsLoaded, (_, { payload: { frontpage, language } }) => ({ frontpage, language })),
);
