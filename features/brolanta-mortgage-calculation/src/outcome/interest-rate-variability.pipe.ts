import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, of } from 'rxjs';
import { InterestRateVariabilityType } from './calculation-outcome';

const TEXT = 'brolanta-mortgage-calculation.loan-details.interest-rate-variability';
const texts = new Map<unknown, string>([
  [InterestRateVariabilityType.FIXED, `${TEXT}-fixed`],
  [InterestRateVariabilityType.VARIABLE, `${TEXT}-variable`],
  [InterestRateVariabilityType.ADJUSTABLE, `${TEXT}-adjustable`],
]);

/** Whether a rate changes, in words; null for a kind that the application doesn't know. */
@Pipe({ name: 'interestRateVariability' })
export class InterestRateVariabilityPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(value: unknown): Observable<string | null> {
    const text = texts.get(value);
    return text ? this.translate.get(text) : of(null);
  }
}
