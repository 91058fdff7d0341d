/*
 * Offers a call to support and, if the LEAD feature is available, a request to be called by the
 * partner. The content below the logo depends on `availability`, so the phone link is also missing
 * until that has a value. A call goes through `ContactService`, while a lead closes this drawer
 * and continues in `BancassuranceApiService`. Both choices are tracked.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PhoneNumberPipe, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitIcon, KitTitle, ModalRef } from '@tx-q7700/kit';
import { ContactService } from '../../core';
import { BanTextPipe } from '../core/ban-text.pipe';
import { BanFeature, BanTrackingEvent } from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { BancassuranceApiService } from './bancassurance-api.service';
import { InsuranceContactLogoComponent } from './contact-logo.component';

/** Drawer with the ways to contact someone about the customer's insurances. */
@Component({
  selector: 'ban-insurance-contact-drawer',
  imports: [BanTextPipe, InsuranceContactLogoComponent, KitButton, KitEmptyState, KitIcon, KitTitle, PhoneNumberPipe],
  template: `
    <kit-title>{{ 'bancassurance.insuranceOverview.buttons.contact' | banText }}</kit-title>
    <ban-insurance-contact-logo />
    @if (availability(); as availability) {
      <a kitButton expand [href]="'tel:' + countryCode + phoneNumber" (click)="openPhoneLink($event)">
        <kit-icon name="support" />{{ (phoneNumber | phoneNumber) ?? phoneNumber }}
      </a>
      @if (availability[LEAD]) {
        <kit-empty-state
          [title]="'bancassurance.contactDrawer.feature.lead.title' | banText"
          [subtitle]="'bancassurance.contactDrawer.feature.lead.subtitle' | banText"
        >
          <button kitButton attentionLevel="3" (click)="startLeadFlow()">
            {{ 'bancassurance.contactDrawer.feature.lead.button' | banText }}
          </button>
        </kit-empty-state>
      }
    }
  `,
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceContactDrawer {
  private readonly contact = inject(ContactService);
  private readonly leads = inject(BancassuranceApiService);
  private readonly modal = inject(ModalRef);
  private readonly telemetry = inject(TelemetryService);

  protected readonly countryCode = this.contact.countryCode;
  protected readonly phoneNumber = this.contact.supportPhone;
  /**
   * Undefined until the first answer arrives. `toSignal` ends the subscription when the drawer is
   * destroyed.
   */
  protected readonly availability = toSignal(
    inject(FeatureAvailabilityService).getFeatureAvailability([BanFeature.LEAD]),
  );
  /**
   * The template can only reach members of the class, not the imported enum.
   */
  protected readonly LEAD = BanFeature.LEAD;

  protected openPhoneLink(event: Event): void {
    // Keeps the browser from following the `tel:` link itself, as `openSupport` handles the press.
    event.preventDefault();
    this.contact.openSupport();
    this.telemetry.trackUserAction({ type: BanTrackingEvent.CALL_BANK });
  }

  /**
   * Tracks the press first, so that it's counted even if the customer later refuses the consent.
   */
  protected async startLeadFlow(): Promise<void> {
    this.telemetry.trackUserAction({ type: BanTrackingEvent.CONTACT_ME_IN_CONTACT_INSURANCE_PROVIDER_MODAL });
    // Waits until the drawer is closed, so that the consent modal doesn't open while it's still
    // closing. If closing fails, the flow doesn't start.
    await this.modal.close();
    this.leads.startLeadFlow();
  }
}
