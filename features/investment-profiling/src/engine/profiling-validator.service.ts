/*
 * Turns the server's limits and messages for a question into Angular validators. The service picks
 * them by question type: counts for multiple choice, lengths for texts, calendar days for dates,
 * and numeric limits for the rest. Apart from the required check and the limits on counts, the
 * validators accept an empty answer, so an optional question can be left blank. Failures of the
 * server's rules on values carry its message next to the error key, where the question component
 * can read it.
 */
import { Injectable } from '@angular/core';
import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { type QuestionValidation, QuestionTypeEnum, type ValidationRule } from '../contract';
import { toLocalDate } from './answer-dates';

type Message = string | null | undefined;
type Bound = number | string | Date;

const MS_A_DAY = 86_400_000;
/**
 * 0, false and an empty array are answers, not empty values.
 */
const isEmpty = (value: unknown) => value === undefined || value === null || value === '';
const isNoDate = (value: unknown) => value instanceof Date && Number.isNaN(value.getTime());
/**
 * The number of whole days between two dates. `onCalendar` removes the time zone, because a day has 23 or 25 hours when
 * the clocks change.
 */
const daysBetween = (from: Date, to: Date) => Math.trunc((onCalendar(to) - onCalendar(from)) / MS_A_DAY);
/**
 * Shifts the time so that local midnight falls on midnight in UTC. In a zone two hours ahead, 1
 * July 00:00 is 30 June 22:00 UTC. The offset is -120 minutes, so subtracting it adds two hours.
 * Two local midnights are then a multiple of `MS_A_DAY` apart.
 */
const onCalendar = (date: Date) => date.getTime() - date.getTimezoneOffset() * 60_000;

/** Creates a validator that fails with the question's error message. An empty answer is valid. */
const check =
  (isRight: (value: never) => boolean, errors: (value: unknown) => ValidationErrors, errorMessage: Message) =>
  ({ value }: AbstractControl): ValidationErrors | null =>
    isEmpty(value) || isRight(value as never) ? null : { ...errors(value), errorMessage };

/**
 * A date that can't be read counts as missing.
 */
export const required =
  (errorMessage?: Message): ValidatorFn =>
  ({ value }) =>
    isEmpty(value) || isNoDate(value) ? { required: true, errorMessage } : null;

/**
 * The bound itself is allowed. Both sides are converted, so the text "12" passes a bound of 10,
 * while a text that isn't a number becomes NaN and fails.
 */
export const min = (bound: Bound, message?: Message): ValidatorFn =>
  check(
    (value) => Number(value) >= Number(bound),
    (actual) => ({ min: { actual, min: bound } }),
    message,
  );
export const max = (bound: Bound, message?: Message): ValidatorFn =>
  check(
    (value) => Number(value) <= Number(bound),
    (actual) => ({ max: { actual, max: bound } }),
    message,
  );

/**
 * Reports under the key `min`, like the numeric check. An empty text passes whatever the length,
 * so only `required` can demand an answer.
 */
const minCharacters = (length: number, message?: Message): ValidatorFn =>
  check(
    (value) => String(value).length >= length,
    (actual) => ({ min: { actual, min: length } }),
    message,
  );
export const maxCharacters = (length: number, message?: Message): ValidatorFn =>
  check(
    (value) => String(value).length <= length,
    (actual) => ({ max: { actual, max: length } }),
    message,
  );

/** Fails if the text isn't a date. */
const realDate: ValidatorFn = ({ value }) => (isNoDate(value) ? { noDate: true } : null);

/**
 * The day of the bound is allowed. With 10 May as the bound, 10 May gives 0 and passes, and 9 May
 * gives -1 and fails.
 */
export const minDate = (date: Date, message?: Message): ValidatorFn =>
  check(
    (value) => daysBetween(date, toLocalDate(value)!) >= 0,
    () => ({ minDate: date }),
    message,
  );
export const maxDate = (date: Date, message?: Message): ValidatorFn =>
  check(
    (value) => daysBetween(date, toLocalDate(value)!) <= 0,
    () => ({ maxDate: date }),
    message,
  );

/**
 * An answer that isn't an array, such as null before the first choice, counts as 0 choices.
 */
const lengthOf = (value: unknown) => (Array.isArray(value) ? value.length : 0);
const minLengthArray =
  (count: number): ValidatorFn =>
  ({ value }) =>
    lengthOf(value) >= count ? null : { MinLengthArray: true };
const maxLengthArray =
  (count: number): ValidatorFn =>
  ({ value }) =>
    lengthOf(value) <= count ? null : { MaxLengthArray: true };

/** Creates validators from the server's rules for an answer. */
@Injectable({ providedIn: 'root' })
export class ProfilingValidatorService {
  validators(
    validation: QuestionValidation | null | undefined,
    type: QuestionTypeEnum,
    forceRequired = false,
  ): ValidatorFn[] {
    if (!validation) return type === QuestionTypeEnum.DateSpecific ? [realDate] : [];
    const { minValue, maxValue } = validation;
    const needed = validation.required?.value || forceRequired ? [required(validation.required?.errorMessage)] : [];
    // 0 means no limit.
    const least = Number(minValue?.value ?? 0);
    // Dates given as text become NaN here, but only the cases for counts and lengths read these
    // two numbers.
    const most = Number(maxValue?.value ?? 0);

    switch (type) {
      case QuestionTypeEnum.MultipleSelect:
        // The limits count the choices: a minimum of 1 rejects both null and an empty array, which
        // `required` would accept.
        return [...(least ? [minLengthArray(least)] : []), ...(most ? [maxLengthArray(most)] : [])];
      case QuestionTypeEnum.Text:
        return [
          ...needed,
          ...(least ? [minCharacters(least, minValue?.errorMessage)] : []),
          ...(most ? [maxCharacters(most, maxValue?.errorMessage)] : []),
        ];
      case QuestionTypeEnum.DateSpecific:
        return [
          ...needed,
          realDate,
          ...(this.hasValue(minValue) ? [minDate(toLocalDate(minValue.value)!, minValue.errorMessage)] : []),
          ...(this.hasValue(maxValue) ? [maxDate(toLocalDate(maxValue.value)!, maxValue.errorMessage)] : []),
        ];
      // Here a limit of 0 applies, unlike for counts and lengths: with a minimum of 0, the answer
      // -5 fails.
      default:
        return [
          ...needed,
          ...(this.hasValue(minValue) ? [min(minValue.value, minValue.errorMessage)] : []),
          ...(this.hasValue(maxValue) ? [max(maxValue.value, maxValue.errorMessage)] : []),
        ];
    }
  }

  /**
   * Also narrows the type, so that the callers can pass the value on without a check for null.
   */
  hasValue(rule: ValidationRule | null | undefined): rule is ValidationRule & { value: number | string } {
    return !isEmpty(rule?.value);
  }
}
