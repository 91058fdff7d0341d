/*
 * Looks up a translation key for a rate type and returns the translated text as an observable, so
 * a template has to add the async pipe.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, of } from 'rxjs';
import { InterestRateVariabilityType } from './calculation-outcome';

/**
 * Keyed by unknown, so that any value can be looked up without a cast.
 */
const texts = new Map<unknown, string>([
  [InterestRateVariabilityType.FIXED, 'brolanta-mortgage-calculation.loan-details.interest-rate-variability-fixed'],
  [
    InterestRateVariabilityType.VARIABLE,
    'brolanta-mortgage-calculation.loan-details.interest-rate-variability-variable',
  ],
  [
    InterestRateVariabilityType.ADJUSTABLE,
    'brolanta-mortgage-calculation.loan-details.interest-rate-variability-adjustable',
  ],
]);

/** Returns the text for a type of interest rate, or null for an unknown type. */
@Pipe({ name: 'interestRateVariability' })
export class InterestRateVariabilityPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(value: unknown): Observable<string | null> {
    const text = texts.get(value);
    // Both branches return an observable, so that the caller can treat known and unknown types
    // alike. 'OTHER', for example, isn't in the map and gives null.
    return text ? this.translate.get(text) : of(null);
  }
}
