/*
 * Loads the card's insurances through the store and shows them with a button for claims. Two
 * things must be known before the list appears: the policies, and whether details have an internal
 * page, because that decides how rows behave. Until then a placeholder is shown, or an error if
 * loading failed without data. An empty answer renders nothing at all.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, effect, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFailed, KitIcon, KitPlaceholder, KitSectionHeader, loadInView } from '@tx-q7700/kit';
import { filter, take } from 'rxjs';
import { ENVIRONMENT } from '../../core/contract';
import { BanTextPipe } from '../core/ban-text.pipe';
import {
  BancassuranceActions,
  BancassuranceSelectors,
  BanFeature,
  BanTrackingEvent,
  type InsurancePolicy,
} from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { InsuranceListComponent } from './insurance-list.component';

/** The insurances that come with the customer's payment card. Empty if there are none. */
@Component({
  selector: 'ban-mastercard-insurance-policies',
  imports: [
    BanTextPipe,
    InsuranceListComponent,
    KitButton,
    KitCard,
    KitFailed,
    KitIcon,
    KitPlaceholder,
    KitSectionHeader,
    TranslatePipe,
  ],
  template: `
    @if (showInsuranceOverview()) {
      <section class="kit-stack">
        <div>
          <kit-section-header title="Mastercard" />
          <button type="button" kitButton attentionLevel="3" (click)="openMastercardReportClaimUrl()">
            {{ 'bancassurance.insuranceOverview.buttons.mastercardReportClaim' | banText }}
            <kit-icon name="link" />
          </button>
        </div>
        <ban-insurance-list
          [insurancePolicies]="mastercardInsurancePolicies()"
          [isExternalLinkList]="isInternalDetailsPageEnabled() !== true"
          (showInsuranceDetails)="showInsuranceDetails($event)"
        />
      </section>
    } @else if (hasFailed()) {
      <kit-card hasPadding>
        <kit-failed [what]="'bancassurance.insuranceOverview.mastercard' | translate" (retry)="load()" />
      </kit-card>
    } @else if (isLoading()) {
      <kit-placeholder shape="cards" [what]="'bancassurance.insuranceOverview.mastercard' | translate" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MastercardInsurancePoliciesComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  /**
   * Used twice: as a signal for the template, and as a stream when a row is pressed.
   */
  private readonly isInternalDetailsPageEnabled$ = inject(FeatureAvailabilityService).isAvailable(
    BanFeature.INTERNAL_MASTERCARD_DETAILS_PAGE,
  );
  private readonly request = this.store.selectSignal(BancassuranceSelectors.mastercardInsurancePolicies);

  /**
   * The bank's id is the whole query string, without a parameter name.
   */
  readonly mastercardReportClaimUrl = `https://rejseforsikring.example/rejse?${inject(ENVIRONMENT).bank.bankId}`;
  /** Null until it is known. */
  protected readonly isInternalDetailsPageEnabled = toSignal(this.isInternalDetailsPageEnabled$, {
    initialValue: null,
  });
  protected readonly mastercardInsurancePolicies = computed(() => this.request().data);
  /**
   * An empty list fails here, and it fails `isLoading` too, because an empty array is truthy. So
   * no branch of the template applies.
   */
  protected readonly showInsuranceOverview = computed(
    () => this.isInternalDetailsPageEnabled() !== null && !!this.mastercardInsurancePolicies()?.length,
  );
  /**
   * Data that is already there wins over an error, so a failed reload doesn't remove the list.
   * Without data `isLoading` is true as well, so the template has to check for the failure first.
   */
  protected readonly hasFailed = computed(() => !!this.request().error && !this.mastercardInsurancePolicies());
  /** Shows a placeholder, so that nothing below moves when the insurances appear. */
  protected readonly isLoading = computed(
    () => !this.mastercardInsurancePolicies() || this.isInternalDetailsPageEnabled() === null,
  );

  constructor() {
    loadInView(() => this.load());
    // Runs when `hasFailed` changes, so a failure is reported once and not again while it lasts.
    effect(() => {
      if (this.hasFailed()) this.telemetry.trackUserAction({ type: BanTrackingEvent.LOAD_MASTERCARD_INSURANCES_ERROR });
    });
  }

  /**
   * Serves both the first request and the retry.
   */
  protected load(): void {
    this.store.dispatch(BancassuranceActions.loadMastercardInsurancePolicies());
  }

  /**
   * Opening the address is left to whoever handles the action.
   */
  openMastercardReportClaimUrl(): void {
    this.store.dispatch(BancassuranceActions.openReportClaimLink({ url: this.mastercardReportClaimUrl }));
  }

  /**
   * The press is tracked first, whatever happens afterwards.
   */
  showInsuranceDetails({ id, url }: InsurancePolicy): void {
    this.telemetry.trackUserAction({ type: BanTrackingEvent.SHOW_MASTERCARD_INSURANCE_DETAILS });
    // Null is skipped, so the choice waits for a real answer. `take(1)` keeps a later change of
    // the feature from navigating a second time, and nothing opens if the component is destroyed
    // in the meantime.
    this.isInternalDetailsPageEnabled$
      .pipe(
        filter((isEnabled) => isEnabled !== null),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((isEnabled) => {
        // The internal page is found by id, relative to the current route. Otherwise the policy's
        // own `url` is opened, and without one nothing happens.
        if (isEnabled) void this.router.navigate(['mastercard', id], { relativeTo: this.route });
        else if (url) this.store.dispatch(BancassuranceActions.openMastercardTravelLink({ url }));
      });
  }
}
