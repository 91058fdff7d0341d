/*
 * Renders nothing inside its host element, and the class behind it has no members.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-return-on-investment-onboarding-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnOnInvestmentOnboardingModalComponent {}
