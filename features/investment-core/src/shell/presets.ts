import type { AmountOptions } from '@tx-q7700/corvelle-sdk';

/** Options of the `amount` pipe: an amount followed by its currency, and a price after its currency. */
export const AmountFormats = [
  { digitsInfo: '1.2-2', showCurrencyCode: 'alwaysShowCurrency', currencyCodePosition: 'postfix' },
  { digitsInfo: '1.2-4', showCurrencyCode: 'alwaysShowCurrency', currencyCodePosition: 'prefix' },
] as const satisfies readonly AmountOptions[];

/** Media queries for the width of the window. Pages show lists up to "lg", and tables from "standard". */
export const MediaBreakpoints = {
  sm: '(Max-width: 767px)',
  md: '((Min-width: 768px) and (Max-width: 991px))',
  lg: '((Min-width: 992px) and (Max-width: 1024px))',
  standard: '((Min-width: 1025px) and (Max-width: 1199px))',
  xl: '(Min-width: 1200px)',
} as const;

/** The custom properties of colours that charts use. `resolveDesignColor` returns their values. */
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

/** Returns the present value of a custom property. A value that isn't a text is returned unchanged. */
export function resolveDesignColor<T>(document: Document, value: T): T | string | undefined {
  if (typeof value !== 'string') return value;
  return getComputedStyle(document.documentElement).getPropertyValue(value).trim() || undefined;
}

const textSizes = ['xs', 'sm', 'sml', 'n', 'md', 'lg', 'xl'];

/** The kit's class for a short size name such as "sm". Unknown names get the medium size. */
export function textSizeClass(size: string): string {
  return `kit-text-${textSizes.includes(size) ? size : 'md'}`;
}
