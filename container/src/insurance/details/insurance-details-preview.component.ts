/*
 * Shows what the list of policies knows about a policy, for the case that the details are missing.
 * The parent passes in the policy and the partnership, while this component makes sure that they
 * get loaded: its requests change the store, and the results return through the parent's inputs.
 * It reads the list's request itself as well, which also tells about loading and errors.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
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
  KitPageHeader,
  KitPlaceholder,
  KitSectionHeader,
  loadInView,
} from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import {
  BancassuranceActions,
  BancassuranceSelectors,
  BanTrackingEvent,
  type InsurancePolicy,
  InsuranceStatus,
  type Partnership,
} from '../core/contract';
import { INSURANCE_PARTNER } from '../core/partners';
import { ContactActionRowComponent } from '../overview/contact-action-row.component';
import { BanDateFormatService } from './ban-date-format.service';

/** Shows the data from the list of policies if the partner returns no details. */
@Component({
  selector: 'ban-insurance-details-preview',
  imports: [
    AmountPipe,
    BanTextPipe,
    ContactActionRowComponent,
    KitAvatar,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFlag,
    KitIcon,
    KitItem,
    KitPageHeader,
    KitPlaceholder,
    KitSectionHeader,
    MarkupPipe,
    TranslatePipe,
  ],
  templateUrl: './insurance-details-preview.component.html',
  styles: `
    section {
      display: grid;
      justify-items: start;
    }
    kit-card {
      width: 100%;
    }
    strong {
      color: var(--kit-text-color-black);
    }
    .frequency::first-letter {
      text-transform: uppercase;
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceDetailsPreviewComponent {
  protected readonly dates = inject(BanDateFormatService);
  private readonly partner = inject(INSURANCE_PARTNER);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  /**
   * The whole request, not just the data, so that a list that is still loading or has failed can
   * be told from one without this policy.
   */
  protected readonly policies = this.store.selectSignal(BancassuranceSelectors.primaryInsurancePolicies);

  /**
   * Both inputs are undefined until the parent finds the data in the store. A customer who opens
   * the page by its address starts that way.
   */
  readonly partnership = input<Partnership>();
  readonly insurancePolicy = input<InsurancePolicy>();

  protected readonly ACTIVE = InsuranceStatus.ACTIVE;
  /**
   * Translation keys end in the frequency in lower case. Without a policy the key ends in
   * `undefined`, so it only makes sense once there is one.
   */
  protected readonly frequencyKey = computed(
    () => `bancassurance.insuranceOverview.item.${this.insurancePolicy()?.paymentFrequency?.toLowerCase()}`,
  );

  constructor() {
    // Repeated when the customer returns, so a list that failed to load gets another chance.
    loadInView(() => this.load());
  }

  /**
   * The partnership is requested only if the parent has none to pass in; the list is requested
   * each time.
   */
  protected load(): void {
    if (!this.partnership()) this.store.dispatch(BancassuranceActions.loadPartnership());
    this.store.dispatch(BancassuranceActions.loadPrimaryInsurancePolicies());
  }

  /** Uses the partner's general link, because the policy's own link is part of the missing details. */
  protected onReportClaim(): void {
    // Some banks may have no partner configured. Then no link opens, but the click is tracked all
    // the same.
    if (this.partner)
      this.store.dispatch(BancassuranceActions.openReportClaimLink({ url: this.partner.links.reportClaim }));
    this.telemetry.trackUserAction({ type: BanTrackingEvent.REPORT_CLAIM_FROM_DETAILS });
  }

  /**
   * There are no coverages to ask about here, so the tracked title is always empty.
   */
  protected openContactInfo(): void {
    this.store.dispatch(BancassuranceActions.openContactInfoModal());
    this.telemetry.trackUserAction({ type: BanTrackingEvent.OPEN_CONTACT_INFO_MODAL, coverage: '' });
  }

  protected openInsuranceProviderLogIn(event: Event): void {
    // Keeps the browser from following the link, as the action opens the login page.
    event.preventDefault();
    this.store.dispatch(BancassuranceActions.openLoginLink());
    this.telemetry.trackUserAction({ type: BanTrackingEvent.OPEN_INSURANCE_PROVIDER_LOGIN_FROM_DETAILS });
  }
}
