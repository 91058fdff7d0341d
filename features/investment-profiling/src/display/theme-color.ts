import type { ThemeColor } from '@tx-q7700/kit';
import type { FlagTheme } from '../contract';

const colors: Readonly<Record<string, ThemeColor>> = {
  SUCCESS: 'success',
  WARNING: 'warning',
  DANGER: 'danger',
  MEDIUM: 'medium',
};

/** One that a newer server sends is neutral. */
export const toThemeColor = (theme?: FlagTheme | null): ThemeColor => colors[theme ?? ''] ?? 'semi-light';
