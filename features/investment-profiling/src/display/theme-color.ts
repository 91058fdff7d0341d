/*
 * Maps the flag themes of the contract to the theme colours of the UI kit, with 'semi-light' for a
 * missing theme.
 */
import type { ThemeColor } from '@tx-q7700/kit';
import type { FlagTheme } from '../contract';

const colors: Readonly<Record<string, ThemeColor>> = {
  SUCCESS: 'success',
  WARNING: 'warning',
  DANGER: 'danger',
  MEDIUM: 'medium',
};

/** Returns a neutral colour for unknown values. */
export const toThemeColor = (theme?: FlagTheme | null): ThemeColor => colors[theme ?? ''] ?? 'semi-light';
