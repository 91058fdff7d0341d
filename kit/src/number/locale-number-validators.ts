import { inject, Injectable } from '@angular/core';
import type { AsyncValidatorFn, ValidationErrors, ValidatorFn } from '@angular/forms';
import { combineLatest, map, type Observable, of, take } from 'rxjs';
import { LocaleNumberParser } from './locale-number-parser';
import { RoundingMode } from './rounding-mode';

/** Validators of numbers typed as text in the application's language; an empty text is valid. */
@Injectable({ providedIn: 'root' })
export class LocaleNumberValidators {
  private readonly parser = inject(LocaleNumberParser);
  private readonly integer: RegExp;
  private readonly decimal: RegExp;

  constructor() {
    const { decimalChar: point, groupingChar: group } = this.parser;
    this.integer = new RegExp(`^-?(\\d+|\\d{1,3}(${group}\\d{3})+)$`);
    this.decimal = new RegExp(`^-?(\\d{1,3}(${group}\\d{3})*(${point}\\d+)?|\\d*${point}\\d+|\\d+)$`);
  }

  isValidIntegerNumber(text: string, allowNegative = true): boolean {
    return isNumber(text, this.integer, allowNegative);
  }

  isValidDecimalNumber(text: string, allowNegative = true): boolean {
    return isNumber(text, this.decimal, allowNegative);
  }

  integerNumber(allowNegative?: boolean): ValidatorFn {
    return ({ value }) =>
      !value || this.isValidIntegerNumber(value, allowNegative) ? null : { notIntegerNumber: { value: value.trim() } };
  }

  decimalNumber(allowNegative?: boolean): ValidatorFn {
    return ({ value }) =>
      !value || this.isValidDecimalNumber(value, allowNegative) ? null : { notDecimalNumber: { value: value.trim() } };
  }

  higherThan(
    min: Observable<number>,
    decimals = 4,
    mode = RoundingMode.RoundHalfUp,
    isOn: Observable<boolean> = of(true),
  ): AsyncValidatorFn {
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
      return value % divisor === 0 ? null : { notDivisibleBy: { value, divisor } };
    });
  }

  private compare(
    bounds: Observable<number>,
    isOn: Observable<boolean>,
    check: (text: string, bound: number) => ValidationErrors | null,
  ): AsyncValidatorFn {
    return ({ value }) =>
      combineLatest([bounds, isOn]).pipe(
        take(1),
        map(([bound, on]) => {
          const text = String(value ?? '');
          return on && this.isValidDecimalNumber(text) ? check(text, bound) : null;
        }),
      );
  }
}

const isNumber = (text: string, pattern: RegExp, allowNegative: boolean) =>
  pattern.test(text.trim()) && (allowNegative || !text.includes('-'));
