import type { AmountOptions } from '@tx-q7700/corvelle-sdk';

/** For the pipe `amount`: an amount with its currency behind it, and a price with its currency before it. */
export const AmountFormats = [
  { digitsInfo: '1.2-2', showCurrencyCode: 'alwaysShowCurrency', currencyCodePosition: 'postfix' },
  { digitsInfo: '1.2-4', showCurrencyCode: 'alwaysShowCurrency', currencyCodePosition: 'prefix' },
] as const satisfies readonly AmountOptions[];

/** Widths of the window. Up to "lg" the screens show lists, from "standard" on tables. */
export const MediaBreakpoints = {
  sm: '(Max-width: 767px)',
  md: '((Min-width: 768px) and (Max-width: 991px))',
  lg: '((Min-width: 992px) and (Max-width: 1024px))',
  standard: '((Min-width: 1025px) and (Max-width: 1199px))',
  xl: '(Min-width: 1200px)',
} as const;

/** Colours for what is drawn by code; `resolveDesignColor` reads them. */
export enum DesignTokens {
  Primary = '--kit-primary',
  PrimaryContrast = '--kit-primary-contrast',
  PrimaryTint = '--kit-primary-tint',
  PrimaryShade = '--kit-primary-shade',
  Secondary = '--kit-secondary',
  SecondaryContrast = '--kit-secondary-contrast',
  SecondaryTint = '--kit-secondary-tint',
  SecondaryShade = '--kit-secondary-shade',
  Tertiary = '--kit-tertiary',
  TertiaryContrast = '--kit-tertiary-contrast',
  TertiaryTint = '--kit-tertiary-tint',
  TertiaryShade = '--kit-tertiary-shade',
  Success = '--kit-success',
  SuccessContrast = '--kit-success-contrast',
  SuccessTint = '--kit-success-tint',
  SuccessShade = '--kit-success-shade',
  Warning = '--kit-warning',
  WarningContrast = '--kit-warning-contrast',
  WarningTint = '--kit-warning-tint',
  WarningShade = '--kit-warning-shade',
  Danger = '--kit-danger',
  DangerContrast = '--kit-danger-contrast',
  DangerTint = '--kit-danger-tint',
  DangerShade = '--kit-danger-shade',
  BackgroundColor = '--kit-background-color',
  BackgroundColorContrast = '--kit-background-color-contrast',
  BackgroundColorTint = '--kit-background-color-tint',
  BackgroundColorShade = '--kit-background-color-shade',
  Medium = '--kit-medium',
  MediumContrast = '--kit-medium-contrast',
  MediumTint = '--kit-medium-tint',
  MediumShade = '--kit-medium-shade',
  TextColorWhite = '--kit-text-color-white',
  TextColorSemiDark = '--kit-text-color-semi-dark',
  TextColorBlack = '--kit-text-color-black',
  TextColorDanger = '--kit-text-color-danger',
}

/** The value of a custom property now; what is no text is no name either and comes back as it is. */
export function resolveDesignColor<T>(document: Document, value: T): T | string | undefined {
  if (typeof value !== 'string') return value;
  return getComputedStyle(document.documentElement).getPropertyValue(value).trim() || undefined;
}

const textSizes = ['xs', 'sm', 'sml', 'n', 'md', 'lg', 'xl'];

/** The kit's class for a short name such as "sm"; the medium one for any other name. */
export function textSizeClass(size: string): string {
  return `kit-text-${textSizes.includes(size) ? size : 'md'}`;
}
