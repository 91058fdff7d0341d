/*
 * Shows the overview in one of three states: failed, loading or the insurances. The state follows
 * from the partner's texts alone; the policies report their own progress and errors further down.
 * The constructor starts the requests and listens to the outcome of the policies for telemetry.
 * Both signals come from the store, so a retry just dispatches the actions again.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { BancassuranceActions, BancassuranceSelectors, BanFeature, BanTrackingEvent } from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { InsurancePoliciesComponent } from './insurance-policies.component';
import { emptyStateOf } from './primary-insurance-policies.component';

/** The portal's first page. It waits for the partner's texts, because its buttons would have no labels. */
@Component({
  selector: 'ban-insurance-overview-page',
  imports: [InsurancePoliciesComponent, KitEmptyState, KitPage, KitPlaceholder, TranslatePipe],
  template: `
    <kit-page [title]="'bancassurance.insuranceOverview.title' | translate" (enter)="onEnter()">
      @if (hasFailed()) {
        <kit-empty-state
          size="page"
          iconName="warning"
          themeColor="warning"
          [title]="'bancassurance.insuranceOverview.error.title' | translate"
          [subtitle]="'bancassurance.insuranceOverview.error.description' | translate"
          (retry)="retry()"
        />
      } @else if (initialDataIsLoading()) {
        <kit-placeholder shape="cards" />
      } @else {
        <ban-insurance-policies
          [loadingStatusText]="
            progress()
              ? ('bancassurance.insuranceOverview.multiplePages' | translate: progress())
              : ('bancassurance.insuranceOverview.onePage' | translate)
          "
        />
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceOverviewPageComponent {
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly texts = this.store.selectSignal(BancassuranceSelectors.insuranceText);
  private readonly policies = this.store.selectSignal(BancassuranceSelectors.primaryInsurancePolicies);

  /**
   * True after a failure as well, which is why the template asks `hasFailed` first.
   */
  protected readonly initialDataIsLoading = computed(() => !this.texts().data);
  /** The texts are not loaded, and no request is pending. */
  protected readonly hasFailed = computed(() => !this.texts().data && !this.texts().isLoading);
  /**
   * If there is progress, it is also the parameter object of the text for several pages. Without
   * it the text for one page is used.
   */
  protected readonly progress = computed(() => this.policies().progress);

  constructor() {
    // Requested early, so that the space for the card's insurances is reserved before other insurances are shown.
    inject(FeatureAvailabilityService).isAvailable(BanFeature.MASTERCARD).pipe(takeUntilDestroyed()).subscribe();
    // Covers texts that were never requested as well as an earlier failure. Texts that are present
    // or on their way aren't requested again.
    if (this.hasFailed()) this.loadTexts();
    // `Actions` doesn't replay, so both subscriptions are set up before the policies are requested
    // below. Otherwise an outcome could be missed.
    const actions = inject(Actions);
    actions
      .pipe(ofType(BancassuranceActions.loadPrimaryInsurancePoliciesSuccess), takeUntilDestroyed())
      .subscribe(() => this.report(BanTrackingEvent.LOAD_PRIMARY_INSURANCE_POLICIES_SUCCESS));
    actions
      .pipe(ofType(BancassuranceActions.loadPrimaryInsurancePoliciesFailure), takeUntilDestroyed())
      .subscribe(({ error }) => {
        // Some errors stand for an empty state, not for a fault. If `emptyStateOf` finds one,
        // nothing is reported as an error.
        if (!emptyStateOf(error)) this.report(BanTrackingEvent.LOAD_PRIMARY_INSURANCE_POLICIES_ERROR);
      });
    // Doesn't wait for the texts.
    loadInView(() => this.loadPolicies());
  }

  /**
   * The button belongs to the texts, so these are requested in any case.
   */
  protected retry(): void {
    this.loadTexts();
    // The policies are loaded independently and may have succeeded or still be loading. They are
    // requested again just if they failed too.
    if (this.policies().error) this.loadPolicies();
  }

  /**
   * Bound to the page's `enter` event and not to the constructor, so it is reported as often as
   * the page emits it.
   */
  protected onEnter(): void {
    this.report(BanTrackingEvent.INSURANCE_OVERVIEW_ENTERED);
  }

  private loadTexts(): void {
    this.store.dispatch(BancassuranceActions.loadInsuranceText());
  }

  private loadPolicies(): void {
    this.store.dispatch(BancassuranceActions.loadPrimaryInsurancePolicies());
  }

  private report(type: BanTrackingEvent): void {
    this.telemetry.trackUserAction({ type });
  }
}
