/*
 * Turns the store's state of one request into what the customer sees of his insurances with the
 * partner: a first load, a list, an outdated list, an explanation or a failure. The computed
 * signals all read the same request, in which data and error can be present together. Clicks are
 * tracked first and then passed on to the store, the router, the overlays or the lead service. The
 * component does not request the policies on creation; `load` does so when it is called.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitFailed, KitItem, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { defer, map } from 'rxjs';
import { OpenGenericPermissionModal, PermissionGroup } from '../../consents/contract';
import { ENVIRONMENT } from '../../core/contract';
import { BanTextPipe } from '../core/ban-text.pipe';
import {
  BancassuranceActions,
  type BancassuranceError,
  BancassuranceErrorType,
  BancassuranceSelectors,
  BanFeature,
  BanTrackingEvent,
  type InsurancePolicy,
} from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { INSURANCE_PARTNER } from '../core/partners';
import { BancassuranceApiService } from '../details/bancassurance-api.service';
import { BenefitsLeadInfoComponent } from './benefits-lead-info.component';
import { BenefitsLinkComponent } from './benefits-link.component';
import { ContactActionRowComponent } from './contact-action-row.component';
import { InsuranceErrorComponent } from './insurance-error.component';
import { InsuranceListComponent } from './insurance-list.component';
import { InsurancePoliciesSpinnerComponent } from './insurance-policies-spinner.component';
import { NoConsentComponent } from './no-consent.component';
import { NoPrimaryInsurancePoliciesComponent } from './no-primary-insurance-policies.component';
import { UpcomingFeatureAlertComponent } from './upcoming-feature-alert.component';

/**
 * These names are also sent to telemetry by `startBookingFlow`, so renaming one changes the
 * tracked data.
 */
type EmptyState = 'NO_CONSENT' | 'CUSTOMER_NOT_FOUND' | 'NO_INSURANCE_POLICIES';

/** Errors that are valid answers of the partner: the page shows an explanation instead of a failure. */
export const emptyStateOf = (error: BancassuranceError | undefined): EmptyState | undefined => {
  // Without an error both comparisons fail and the result is undefined.
  if (error?.errorType === BancassuranceErrorType.MISSING_PERMISSION) return 'NO_CONSENT';
  if (error?.errorType === BancassuranceErrorType.CUSTOMER_NOT_FOUND) return 'CUSTOMER_NOT_FOUND';
  // Any other error type counts as a real failure.
  return undefined;
};

/** The customer's insurances with the bank's partner. The page around them loads them. */
@Component({
  selector: 'ban-primary-insurance-policies',
  imports: [
    AmountPipe,
    BanTextPipe,
    BenefitsLeadInfoComponent,
    BenefitsLinkComponent,
    ContactActionRowComponent,
    InsuranceErrorComponent,
    InsuranceListComponent,
    InsurancePoliciesSpinnerComponent,
    KitCard,
    KitFailed,
    KitItem,
    KitSectionHeader,
    NoConsentComponent,
    NoPrimaryInsurancePoliciesComponent,
    TranslatePipe,
  ],
  templateUrl: './primary-insurance-policies.component.html',
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrimaryInsurancePoliciesComponent {
  private readonly bankName = inject(ENVIRONMENT).bank.name;
  private readonly leads = inject(BancassuranceApiService);
  private readonly overlays = inject(Overlays);
  /**
   * Can be absent, which is why `onReportClaim` reads it with `?.`.
   */
  protected readonly partner = inject(INSURANCE_PARTNER);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  readonly loadingStatusText = input('');

  /**
   * After a failed reload this holds the older `data` next to the new `error`; the signals below
   * decide which of the two counts.
   */
  private readonly request = this.store.selectSignal(BancassuranceSelectors.primaryInsurancePolicies);
  private readonly texts = this.store.selectSignal(BancassuranceSelectors.insuranceText);
  private readonly partnership = this.store.selectSignal(BancassuranceSelectors.partnership);

  /** True until the first answer. After that, the last answer stays on screen while it loads again. */
  protected readonly isLoading = computed(() => !this.request().data && !this.request().error);
  protected readonly insurancePolicies = computed(() => this.request().data);
  /**
   * The error is checked before the data, so a withdrawn consent hides an older list. With no such
   * error, `data: []` gives NO_INSURANCE_POLICIES, while missing data gives undefined.
   */
  protected readonly currentEmptyState = computed((): EmptyState | undefined => {
    const { data, error } = this.request();
    return emptyStateOf(error) ?? (data?.length === 0 ? 'NO_INSURANCE_POLICIES' : undefined);
  });
  /** True if the last request has failed and an older list is shown. */
  protected readonly isOld = computed(() => {
    const { data, error } = this.request();
    // One old policy plus an error without a type gives true. The same policy plus
    // MISSING_PERMISSION gives false, because then the explanation applies.
    return !!data && !!error && !emptyStateOf(error);
  });
  /**
   * Also true during the first load and for an empty state without data. It means a failure only
   * once `isLoading` and `currentEmptyState` have been ruled out.
   */
  protected readonly hasFailed = computed(() => !this.request().data);
  protected readonly totalYearlyPrice = computed(() => {
    const { totalYearlyPrice: amount } = this.request();
    // Only a missing price gives null. A price of 0 is kept, and 5500 becomes an amount of 5500 in
    // DKK.
    return amount === undefined ? null : { amount, currencyCode: 'DKK' };
  });
  protected readonly insuranceText = computed(() => this.texts().data);
  /**
   * Undefined until the service first emits. `toSignal` has to run while the component is being
   * created, as it does in this field, and it ends the subscription with the component.
   */
  protected readonly featureAvailability = toSignal(
    inject(FeatureAvailabilityService).getFeatureAvailability([
      BanFeature.LEAD,
      BanFeature.BOOKING,
      BanFeature.CONTACT_ADVISOR,
      BanFeature.INTERNAL_BENEFITS_PAGE,
    ]),
  );
  protected readonly isInternalBenefitsPageEnabled = toSignal(
    inject(FeatureAvailabilityService).isInternalBenefitsPageAvailable(),
  );

  /**
   * Asks for the policies again. `isLoading` turns true only if there is neither data nor an
   * error, so an existing list stays visible.
   */
  load(): void {
    this.store.dispatch(BancassuranceActions.loadPrimaryInsurancePolicies());
  }

  /**
   * The click is tracked even if there is no partner or no link; in that case nothing opens.
   */
  onReportClaim(): void {
    this.report(BanTrackingEvent.REPORT_CLAIM_FROM_INSURANCE_OVERVIEW);
    const url = this.partner?.links.reportClaim;
    if (url) this.store.dispatch(BancassuranceActions.openReportClaimLink({ url }));
  }

  openContactInfo(): void {
    this.telemetry.trackUserAction({ type: BanTrackingEvent.OPEN_CONTACT_INFO_MODAL, coverage: '' });
    this.store.dispatch(BancassuranceActions.openContactInfoModal());
  }

  /**
   * Tracks the click in both cases, before it is decided whether a page or a notice opens.
   */
  onGoToInsuranceDetails({ id }: InsurancePolicy): void {
    this.report(BanTrackingEvent.SHOW_INSURANCE_DETAILS);
    // A policy without an id has no page in the app yet.
    if (id) void this.router.navigate([id], { relativeTo: this.route });
    else this.overlays.showModal({ component: UpcomingFeatureAlertComponent, flavor: 'compact' });
  }

  /**
   * When a link calls this, the browser must not follow the link's own address, because the store
   * action opens the page. Other callers can leave the event out.
   */
  openBenefitsLink(event?: Event): void {
    event?.preventDefault();
    this.store.dispatch(BancassuranceActions.openBenefitsLink());
  }

  /**
   * Shares its event type with `startBookingFlow`, but sends no `emptyState`.
   */
  openLeadPermissionModal(): void {
    this.report(BanTrackingEvent.CONTACT_ME_FROM_EMPTY_STATE);
    this.leads.startLeadFlow();
  }

  startBookingFlow(emptyState: EmptyState): void {
    this.telemetry.trackUserAction({ type: BanTrackingEvent.CONTACT_ME_FROM_EMPTY_STATE, emptyState });
    this.store.dispatch(BancassuranceActions.openBookInsuranceMeetingMFModal());
  }

  /** Asks for the consent to share data. After that, the insurances load automatically. */
  showPrimaryInsurancePolicies(): void {
    this.report(BanTrackingEvent.SHOW_INSURANCE_POLICIES);
    // The dialog names the insurance provider, which is part of the partnership. It is requested
    // only if it is neither present nor on its way, which avoids a second request.
    const { data, isLoading } = this.partnership();
    if (!data && !isLoading) this.store.dispatch(BancassuranceActions.loadPartnership());

    // The dialog does not wait for the partnership, since its texts come from a stream that can
    // deliver the name later.
    this.store.dispatch(
      OpenGenericPermissionModal({
        permissionGroup: PermissionGroup.BANCASSURANCE_DATA_PRIVATE,
        hideHeader: true,
        reconfirmMode: true,
        // `defer`, because actions are deeply frozen, and that must not freeze the store.
        translationInterpolation$: defer(() => this.partnerNames()),
      }),
    );
  }

  /**
   * Emits again whenever the partnership changes. Before it is loaded, `insuranceProviderName` is
   * undefined and only the bank's name is set.
   */
  private partnerNames() {
    return this.store
      .select(BancassuranceSelectors.partnership)
      .pipe(map(({ data }) => ({ bankName: this.bankName, insuranceProviderName: data?.insuranceProvider.name })));
  }

  /**
   * For events without further data; those with extra fields call the telemetry service directly.
   */
  private report(type: BanTrackingEvent): void {
    this.telemetry.trackUserAction({ type });
  }
}
