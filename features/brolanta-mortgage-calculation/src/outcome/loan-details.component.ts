/*
 * Makes the loan details available to a template in its own HTML file, together with the pipes
 * that format dates, numbers, durations and rate types. The component holds no logic or state
 * beyond its input.
 */
import { AsyncPipe, DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { Iso8601DurationTranslatePipe } from '../scenario/iso8601-duration-translate.pipe';
import type { LoanDetails } from './calculation-outcome';
import { InterestRateVariabilityPipe } from './interest-rate-variability.pipe';

/** The terms of the new loan. Missing terms are left out. */
@Component({
  selector: 'app-loan-details',
  imports: [
    AsyncPipe,
    DatePipe,
    FormatNumberPipe,
    InterestRateVariabilityPipe,
    Iso8601DurationTranslatePipe,
    KitCard,
    KitItem,
    KitSectionHeader,
    TranslatePipe,
  ],
  templateUrl: './loan-details.component.html',
  styles: `
    p {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanDetailsComponent {
  /**
   * Undefined until the parent sets it, so the template has to allow for that.
   */
  readonly loanDetails = input<LoanDetails>();
}
