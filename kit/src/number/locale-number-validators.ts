import { inject, Injectable } from '@angular/core';
import type { AsyncValidatorFn, ValidatorFn } from '@angular/forms';
import { type Observable, of } from 'rxjs';
import { LocaleNumberParser } from './locale-number-parser';
import { RoundingMode } from './rounding-mode';

/** Validators of numbers typed as text in the application's language. */
@Injectable({ providedIn: 'root' })
export class LocaleNumberValidators {
  private readonly parser = inject(LocaleNumberParser);

  isValidIntegerNumber(text: string, allowNegative = true): boolean {
    return Number.isInteger(this.parser.parseFromString(text)) && (allowNegative || !text.includes('-'));
  }

  isValidDecimalNumber(text: string, allowNegative = true): boolean {
    return Number.isFinite(this.parser.parseFromString(text)) && (allowNegative || !text.includes('-'));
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
    _min: Observable<number>,
    _decimals = 4,
    _mode = RoundingMode.RoundHalfUp,
    _isOn: Observable<boolean> = of(true),
  ): AsyncValidatorFn {
    return () => of(null);
  }

  lowerThan(_max: Observable<number>, _decimals = 4, _isOn: Observable<boolean> = of(true)): AsyncValidatorFn {
    return () => of(null);
  }

  divisibleBy(_divisor: Observable<number>, _isOn: Observable<boolean> = of(true)): AsyncValidatorFn {
    return () => of(null);
  }
}
