/*
 * Places the card's insurances above those of the partner. The upper part depends on a feature: if
 * reading its availability failed, a card with a retry takes its place, and otherwise the
 * directive decides whether it is shown. The lower part is rendered regardless.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed } from '@tx-q7700/kit';
import { BanFeature } from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { IfFeatureIsAvailableDirective } from './if-feature-is-available.directive';
import { MastercardInsurancePoliciesComponent } from './mastercard-insurance-policies.component';
import { PrimaryInsurancePoliciesComponent } from './primary-insurance-policies.component';

/** Insurances of the bank's partner and of payment cards. They load independently of each other. */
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
    @if (hasMastercardFailed()) {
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

  /**
   * A field, because the template can't reach the imported enum.
   */
  protected readonly mastercard = BanFeature.MASTERCARD;
  protected readonly hasMastercardFailed = computed(() => this.availability.failedFeatures().includes(this.mastercard));

  constructor() {
    // Drops a failure from an earlier visit, so that the page starts with a new attempt and not
    // with the old error.
    this.readMastercard();
  }

  protected readMastercard(): void {
    // Once the failure is forgotten, `hasMastercardFailed` turns false and the template creates
    // the directive anew. Its `ngOnInit` then asks for the availability again, so no request is
    // needed here.
    this.availability.forgetFailed(this.mastercard);
  }
}
