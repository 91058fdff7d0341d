/*
 * Loads and shows one policy, identified by the route. The store has a single place for details,
 * so everything shown passes through `request`, which drops an answer that belongs to another
 * policy. Each time the page comes into view it asks for the details again, while older details of
 * the same policy stay visible. If the partner's answer lacks details, the entry from the list of
 * policies fills in. Clicks become store actions and are mostly tracked as well.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngrx/store';
import { AmountPipe, MarkupPipe, TelemetryService } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitEmptyState,
  KitFlag,
  KitIcon,
  KitItem,
  KitPage,
  KitPageHeader,
  KitSectionHeader,
  loadInView,
} from '@tx-q7700/kit';
import { SpinnerWrapperComponent } from '../../core';
import { BanTextPipe } from '../core/ban-text.pipe';
import {
  BancassuranceActions,
  BancassuranceSelectors,
  BanTrackingEvent,
  type InsuranceCoverage,
  type InsuranceDocument,
  InsuranceStatus,
} from '../core/contract';
import { INSURANCE_PARTNER } from '../core/partners';
import { ContactActionRowComponent } from '../overview/contact-action-row.component';
import { BanDateFormatService } from './ban-date-format.service';
import { InsuranceCoverageComponent } from './insurance-coverage.component';
import { InsuranceDetailListComponent } from './insurance-detail-list.component';
import { InsuranceDetailsPreviewComponent } from './insurance-details-preview.component';

/** Page of one policy. The store only contains the details of the last requested policy. */
@Component({
  selector: 'ban-insurance-details-page',
  imports: [
    AmountPipe,
    BanTextPipe,
    ContactActionRowComponent,
    InsuranceCoverageComponent,
    InsuranceDetailListComponent,
    InsuranceDetailsPreviewComponent,
    KitAvatar,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFlag,
    KitIcon,
    KitItem,
    KitPage,
    KitPageHeader,
    KitSectionHeader,
    MarkupPipe,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  templateUrl: './insurance-details-page.component.html',
  styles: `
    section {
      display: grid;
      justify-items: start;
    }
    section > :is(kit-card, ban-insurance-coverage) {
      width: 100%;
    }
    /* Without a card, the rows start below their heading. */
    section > ban-insurance-coverage {
      --kit-inset: 0px;
    }
    dl {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceDetailsPage {
  private readonly partner = inject(INSURANCE_PARTNER);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  protected readonly dates = inject(BanDateFormatService);

  /**
   * Read once, so an instance belongs to one policy for its whole life. The `!` relies on a route
   * with an `id` parameter.
   */
  private readonly id = inject(ActivatedRoute).snapshot.paramMap.get('id')!;

  private readonly stored = this.store.selectSignal(BancassuranceSelectors.insuranceDetails);
  /**
   * Several pages can exist at once, because an earlier one stays in the DOM behind the next. If
   * this page is for `a` and the store holds `b`, the result is undefined, and neither the data
   * nor the error of `b` shows up here.
   */
  private readonly request = computed(() => (this.stored().id === this.id ? this.stored() : undefined));
  protected readonly details = computed(() => this.request()?.data);
  private readonly texts = this.store.selectSignal(BancassuranceSelectors.insuranceText);
  /** Without the partner's texts the page would have no labels. */
  private readonly areTextsMissing = computed(() => !this.texts().data && !this.texts().isLoading);
  /**
   * An error only counts while there are no details, so a failed reload leaves the older details
   * on screen. Missing texts count in any case, unless they are still loading.
   */
  protected readonly hasFailed = computed(() => this.areTextsMissing() || (!!this.request()?.error && !this.details()));
  protected readonly partnership = this.store.selectSignal(BancassuranceSelectors.partnership);
  private readonly policies = this.store.selectSignal(BancassuranceSelectors.primaryInsurancePolicies);

  /**
   * Undefined until the list has been loaded, or if the policy isn't in it.
   */
  protected readonly insurancePolicy = computed(() => this.policies().data?.find(({ id }) => id === this.id));
  /**
   * Empty until details arrive. `||` is used because the partner may send an empty title, which
   * must also fall back to the name from the list. That name is HTML, so `Hus &amp; have` becomes
   * `Hus & have`.
   */
  protected readonly pageTitle = computed(() => {
    const details = this.details();
    return details ? details.title || toText(this.insurancePolicy()?.productName ?? '') : '';
  });
  protected readonly ACTIVE = InsuranceStatus.ACTIVE;

  constructor() {
    // Runs on the first display and again whenever the customer returns to the page.
    loadInView(() => this.load());
    // Reads `request` and not the stored state, so the failure of another policy isn't reported by
    // this page.
    effect(() => {
      if (this.request()?.error)
        this.telemetry.trackUserAction({ type: BanTrackingEvent.LOAD_INSURANCE_DETAILS_ERROR });
    });
  }

  /**
   * The texts are requested only if they are missing and not on their way. The details are
   * requested every time, since the store may hold another policy by now.
   */
  protected load(): void {
    if (this.areTextsMissing()) this.store.dispatch(BancassuranceActions.loadInsuranceText());
    this.store.dispatch(BancassuranceActions.loadInsuranceDetails({ id: this.id }));
  }

  /**
   * Called once for each of the two lists. Gives an empty list while there are no details, so the
   * template needs no check of its own.
   */
  protected coverages(covered: boolean): readonly InsuranceCoverage[] {
    return this.details()?.coverages.filter((coverage) => coverage.covered === covered) ?? [];
  }

  /**
   * Prefers the policy's own link and falls back to the partner's general one. Without either,
   * nothing opens, but the click is still tracked.
   */
  protected onReportClaim(): void {
    const url = this.details()?.reportClaimUrl ?? this.partner?.links.reportClaim;
    if (url) this.store.dispatch(BancassuranceActions.openReportClaimLink({ url }));
    this.telemetry.trackUserAction({ type: BanTrackingEvent.REPORT_CLAIM_FROM_DETAILS });
  }

  /**
   * The title is only used for tracking; the drawer that opens is the same for every coverage.
   */
  protected openContactInfo(coverage = ''): void {
    this.store.dispatch(BancassuranceActions.openContactInfoModal());
    this.telemetry.trackUserAction({ type: BanTrackingEvent.OPEN_CONTACT_INFO_MODAL, coverage });
  }

  /**
   * The browser must not follow the link itself, because the login page is opened through the
   * action.
   */
  protected openInsuranceProviderLogIn(event: Event): void {
    event.preventDefault();
    this.store.dispatch(BancassuranceActions.openLoginLink());
    this.telemetry.trackUserAction({ type: BanTrackingEvent.OPEN_INSURANCE_PROVIDER_LOGIN_FROM_DETAILS });
  }

  protected openDocumentLink({ link }: InsuranceDocument): void {
    this.store.dispatch(BancassuranceActions.openDocument({ url: link }));
  }
}

/** Removes the tags from HTML, without loading or running any of it. */
const toText = (markup: string) => new DOMParser().parseFromString(markup, 'text/html').body.textContent;
