/*
 * Shows the benefits texts from the store and lets the customer follow links or ask to be called.
 * The store is the only source of the texts: the component requests them if they are missing, and
 * its computed signals update when the answer arrives. Clicks go the other way, as actions for the
 * links and as a call to `BancassuranceApiService` for the lead.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { type Action, Store } from '@ngrx/store';
import { PhoneNumberPipe, TelemetryService } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitEmptyState,
  KitExpandable,
  KitIcon,
  KitItem,
  KitPage,
  KitSectionHeader,
} from '@tx-q7700/kit';
import { ContactService, SpinnerWrapperComponent } from '../../core';
import { BancassuranceActions, BancassuranceSelectors, BanFeature, BanTrackingEvent } from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { BancassuranceApiService } from './bancassurance-api.service';

/**
 * Page with the benefits that customers of this bank get from the insurance partner. All texts come from the partner.
 */
@Component({
  selector: 'ban-insurance-benefits-page',
  imports: [
    KitAvatar,
    KitButton,
    KitCard,
    KitEmptyState,
    KitExpandable,
    KitIcon,
    KitItem,
    KitPage,
    KitSectionHeader,
    PhoneNumberPipe,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  templateUrl: './insurance-benefits-page.component.html',
  styles: `
    section {
      display: grid;
      justify-items: start;
      gap: var(--kit-space-s);
    }
    /* The section already has a gap between its children, so the heading needs a smaller margin. */
    section > kit-section-header {
      margin-bottom: calc(var(--kit-space-xs) - var(--kit-space-s));
    }
    kit-card {
      width: 100%;
    }
    p {
      margin: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceBenefitsPageComponent {
  protected readonly contact = inject(ContactService);
  private readonly leads = inject(BancassuranceApiService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  protected readonly request = this.store.selectSignal(BancassuranceSelectors.benefitsText);
  protected readonly isLoading = computed(() => this.request().isLoading);
  protected readonly benefitsTexts = computed(() => this.request().data);
  /**
   * Undefined until the service emits for the first time, so the offer to be called must not be
   * taken as available before that.
   */
  protected readonly availability = toSignal(
    inject(FeatureAvailabilityService).getFeatureAvailability([BanFeature.LEAD]),
  );
  protected readonly LEAD = BanFeature.LEAD;

  /**
   * Two groups of links, the insurance provider's before the partner's, or none while the texts
   * are missing. Each link carries its action creator uncalled; `open` calls it on a click, so no
   * action exists before the customer asks for it.
   */
  protected readonly links = computed(() => {
    const readMore = this.benefitsTexts()?.readMore;
    if (!readMore) return [];
    const { insuranceProvider, partner } = readMore;
    return [
      {
        title: insuranceProvider.title,
        links: [
          { text: insuranceProvider.privateInsuranceUrlText, action: BancassuranceActions.openPrivateInsuranceLink },
          {
            text: insuranceProvider.insuranceQuotesCalculatorUrlText,
            action: BancassuranceActions.openInsuranceQuotesCalculatorLink,
          },
        ],
      },
      {
        title: partner.title,
        links: [
          { text: partner.businessInsuranceUrlText, action: BancassuranceActions.openBusinessInsuranceLink },
          { text: partner.agricultureInsuranceUrlText, action: BancassuranceActions.openAgricultureInsuranceLink },
        ],
      },
    ];
  });

  /**
   * Texts that are already in the store are used again, so a second visit makes no new request.
   */
  constructor() {
    if (!this.benefitsTexts()) this.load();
  }

  /**
   * Doesn't look at the present state, so it can also be used to try again after a failure.
   */
  protected load(): void {
    this.store.dispatch(BancassuranceActions.loadBenefitsText());
  }

  /**
   * Only starts the flow. The service asks for consent first, and the form opens after the
   * customer has given it.
   */
  protected startLeadFlow(): void {
    this.telemetry.trackUserAction({ type: BanTrackingEvent.CONTACT_ME_FROM_BENEFITS_OVERVIEW });
    this.leads.startLeadFlow();
  }

  /**
   * Takes the creator from an entry of `links`, none of which needs arguments.
   */
  protected open(link: () => Action): void {
    this.store.dispatch(link());
  }
}
