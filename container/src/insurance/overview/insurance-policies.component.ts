import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed } from '@tx-q7700/kit';
import { BanFeature } from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { IfFeatureIsAvailableDirective } from './if-feature-is-available.directive';
import { MastercardInsurancePoliciesComponent } from './mastercard-insurance-policies.component';
import { PrimaryInsurancePoliciesComponent } from './primary-insurance-policies.component';

/** Each partner's insurances by themselves: none waits for another one. */
@Component({
  selector: 'ban-insurance-policies',
  imports: [
    IfFeatureIsAvailableDirective,
    KitCard,
    KitFailed,
    MastercardInsurancePoliciesComponent,
    PrimaryInsurancePoliciesComponent,
    TranslatePipe,
  ],
  template: `
    @if (isMastercardUnread()) {
      <kit-card hasPadding>
        <kit-failed [what]="'bancassurance.insuranceOverview.mastercard' | translate" (retry)="readMastercard()" />
      </kit-card>
    } @else {
      <ban-mastercard-insurance-policies *banIfFeatureIsAvailable="mastercard" />
    }
    <ban-primary-insurance-policies [loadingStatusText]="loadingStatusText()" />
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsurancePoliciesComponent {
  private readonly availability = inject(FeatureAvailabilityService);

  readonly loadingStatusText = input('');

  protected readonly mastercard = BanFeature.MASTERCARD;
  protected readonly isMastercardUnread = computed(() => this.availability.unread().includes(this.mastercard));

  constructor() {
    this.readMastercard();
  }

  protected readMastercard(): void {
    this.availability.forgetUnread(this.mastercard);
  }
}
