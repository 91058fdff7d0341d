export { DESKTOP, mediaQuery } from './media-query';
export type { ThemeColor } from './theme-color';
export { themeValue } from './theme-value';
