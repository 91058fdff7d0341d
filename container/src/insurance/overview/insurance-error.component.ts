/*
 * Shows a warning card with a title, a subtitle and a way to try again. It loads nothing itself.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { KitCard, KitEmptyState } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';

/** Replaces insurances that could not be loaded. */
@Component({
  selector: 'ban-insurance-error',
  imports: [BanTextPipe, KitCard, KitEmptyState],
  template: `
    <kit-card hasPadding>
      <kit-empty-state
        iconName="warning"
        themeColor="warning"
        [title]="'bancassurance.insuranceOverview.error.primaryInsurance.title' | banText"
        [subtitle]="'bancassurance.insuranceOverview.error.primaryInsurance.subTitle' | banText"
        (retry)="retry.emit()"
      />
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceErrorComponent {
  /**
   * Passes on the retry of the empty state. The parent has to start the new request and to remove
   * this card.
   */
  readonly retry = output();
}
