export * from './account-number';
export * from './amount';
export * from './date-formats';
export * from './dates';
export * from './flags';
export * from './localization.module';
export { FormatNumberPipe, FormatNumberService, type PercentageOptions } from './number';
export * from './phone-number';
export * from './url-links';
