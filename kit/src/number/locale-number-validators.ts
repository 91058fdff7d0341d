/*
 * Checks form values as text in the app's language. Numbers are first formatted with that
 * language's separators, so typed text and numeric values go through the same two patterns, which
 * are built once from the parser's signs. The synchronous validators test only the notation. The
 * asynchronous ones share `compare`, which takes one bound from an observable and calls its check
 * only for text that is a valid decimal number.
 */
import { inject, Injectable } from '@angular/core';
import type { AsyncValidatorFn, ValidationErrors, ValidatorFn } from '@angular/forms';
import { combineLatest, map, type Observable, of, take } from 'rxjs';
import { LocaleNumberParser } from './locale-number-parser';
import { RoundingMode } from './rounding-mode';

/**
 * Validators for the number of a `kitNumber`, or for a number typed as text in the app's language. An empty value is
 * valid.
 */
@Injectable({ providedIn: 'root' })
export class LocaleNumberValidators {
  private readonly parser = inject(LocaleNumberParser);
  private readonly integer: RegExp;
  private readonly decimal: RegExp;

  constructor() {
    const { decimalChar: point, groupingChar: group } = this.parser;
    // Groups need exactly three digits and no leading zero: with a point for grouping, "1.248"
    // matches but "12.48" and "0.248" don't.
    const grouped = `[1-9]\\d{0,2}(${group}\\d{3})+`;
    this.integer = new RegExp(`^[-−]?(\\d+|${grouped})$`);
    // Digits before the separator are optional, digits after it are not: in Danish ",5" is valid
    // and "5," isn't.
    this.decimal = new RegExp(`^[-−]?(${grouped}(${point}\\d+)?|\\d*${point}\\d+|\\d+)$`);
  }

  isValidIntegerNumber(text: string, allowNegative = true): boolean {
    return isNumber(text, this.integer, allowNegative);
  }

  isValidDecimalNumber(text: string, allowNegative = true): boolean {
    return isNumber(text, this.decimal, allowNegative);
  }

  integerNumber(allowNegative?: boolean): ValidatorFn {
    return ({ value }) => {
      const text = this.textOf(value);
      return !text || this.isValidIntegerNumber(text, allowNegative) ? null : { notIntegerNumber: { value: text } };
    };
  }

  decimalNumber(allowNegative?: boolean): ValidatorFn {
    return ({ value }) => {
      const text = this.textOf(value);
      return !text || this.isValidDecimalNumber(text, allowNegative) ? null : { notDecimalNumber: { value: text } };
    };
  }

  higherThan(
    min: Observable<number>,
    decimals = 4,
    mode = RoundingMode.RoundHalfUp,
    isOn: Observable<boolean> = of(true),
  ): AsyncValidatorFn {
    // Both sides are rounded alike, and equality passes: with 4 decimals, 9.99996 becomes 10 and
    // satisfies a bound of 10.
    return this.compare(min, isOn, (text, bound) => {
      const amount = this.parser.parseFromString(text, decimals, mode) as number;
      const comparedAgainst = this.parser.round(bound, decimals, mode);
      return amount < comparedAgainst ? { tooLow: { amount, comparedAgainst } } : null;
    });
  }

  lowerThan(max: Observable<number>, decimals = 4, isOn: Observable<boolean> = of(true)): AsyncValidatorFn {
    return this.compare(max, isOn, (text, bound) => {
      const amount = this.parser.parseFromString(text, decimals) as number;
      const comparedAgainst = this.parser.round(bound, decimals);
      return amount > comparedAgainst ? { tooHigh: { amount, comparedAgainst } } : null;
    });
  }

  divisibleBy(divisors: Observable<number>, isOn: Observable<boolean> = of(true)): AsyncValidatorFn {
    return this.compare(divisors, isOn, (text, divisor) => {
      const value = this.parser.parseFromString(text) as number;
      // Uses the decimal digits, not the binary values, so that 0.3 is divisible by 0.1.
      const times = this.parser.round(value / divisor, 6);
      // The second condition rejects near misses that the rounded quotient hides: 1.00000001
      // divided by 1 gives 1, but the difference remains.
      const isDivisible = Number.isInteger(times) && this.parser.round(times * divisor - value, 9) === 0;
      return isDivisible ? null : { notDivisibleBy: { value, divisor } };
    });
  }

  private textOf(value: unknown): string {
    // Without `max: 20`, formatting would round to two decimals and the checks would see a
    // different number.
    return typeof value === 'number' ? this.parser.formatAsString(value, { max: 20 }) : String(value ?? '').trim();
  }

  private compare(
    bounds: Observable<number>,
    isOn: Observable<boolean>,
    check: (text: string, bound: number) => ValidationErrors | null,
  ): AsyncValidatorFn {
    // `take(1)` completes the validation after the first pair of values. Until both observables
    // have emitted, the control stays pending, and a later bound doesn't validate it again.
    return ({ value }) =>
      combineLatest([bounds, isOn]).pipe(
        take(1),
        map(([bound, on]) => {
          const text = this.textOf(value);
          // Empty or malformed text gives no error here; `decimalNumber` reports the malformed
          // kind.
          return on && this.isValidDecimalNumber(text) ? check(text, bound) : null;
        }),
      );
  }
}

const isNumber = (text: string, pattern: RegExp, allowNegative: boolean) =>
  pattern.test(text.trim()) && (allowNegative || !/[-−]/.test(text));
