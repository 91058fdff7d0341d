/*
 * Chooses the subtitle key from the insurance's class type, with one exception for a missing
 * number of years.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { ClassTypeEnum, type Insurance } from '../../contract';

/**
 * ONE_TIME_INSURANCE has no entry on purpose of the lookup below, which turns a missing entry into
 * an empty text.
 */
const SUBTITLES: Readonly<Partial<Record<ClassTypeEnum, string>>> = {
  [ClassTypeEnum.MONTHLY_INSURANCE]: 'accordion-list.yearly-amount',
  [ClassTypeEnum.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE]: 'accordion-list.each-year-for-x-years',
  [ClassTypeEnum.PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE]: 'accordion-list.yearly-amount',
  [ClassTypeEnum.PAYOUT_INDEFINITELY_INSURANCE]: 'accordion-list.lifelong-payout',
};

/** Returns the translation key that says how often an insurance pays. Empty for a single payout. */
@Pipe({ name: 'subtitle' })
export class SubtitlePipe implements PipeTransform {
  transform({ classType, durationInYears }: Insurance): string {
    // The usual key speaks of a number of years, so a duration of 0 or undefined falls back to the
    // plain yearly text. With 10 years the table's key is used.
    if (classType === ClassTypeEnum.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE && !durationInYears)
      return 'accordion-list.yearly-amount';
    return (classType && SUBTITLES[classType]) ?? '';
  }
}
