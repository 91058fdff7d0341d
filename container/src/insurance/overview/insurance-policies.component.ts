import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BanFeature } from '../core/contract';
import { IfFeatureIsAvailableDirective } from './if-feature-is-available.directive';
import { MastercardInsurancePoliciesComponent } from './mastercard-insurance-policies.component';
import { PrimaryInsurancePoliciesComponent } from './primary-insurance-policies.component';

/** Each partner's insurances by themselves: none waits for another one. */
@Component({
  selector: 'ban-insurance-policies',
  imports: [IfFeatureIsAvailableDirective, MastercardInsurancePoliciesComponent, PrimaryInsurancePoliciesComponent],
  template: `
    <ban-mastercard-insurance-policies *banIfFeatureIsAvailable="mastercard" />
    <ban-primary-insurance-policies [loadingStatusText]="loadingStatusText()" />
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsurancePoliciesComponent {
  readonly loadingStatusText = input('');

  protected readonly mastercard = BanFeature.MASTERCARD;
}
