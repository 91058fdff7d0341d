/*
 * Turns the availability of three features into signals for the template and passes the customer's
 * choice on. Booking and the start of a lead have outputs, so the parent has to act on them. The
 * adviser's contact details open through a store action, and the phone call goes straight to
 * ContactService.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';
import { ContactService } from '../../core';
import { BanTextPipe } from './ban-text.pipe';
import { BancassuranceActions, BanFeature, type FeatureAvailability } from './contract';

/** Offers the best available way to talk to someone about insurance. */
@Component({
  selector: 'ban-contact-card',
  imports: [BanTextPipe, KitButton, KitCard, KitIcon, PhoneNumberPipe],
  templateUrl: './contact-card.component.html',
  styles: `
    p {
      margin: 0 0 var(--kit-space-s);
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactCardComponent {
  /**
   * Stays above supportPhone, because fields are initialised in order and that default reads this
   * one.
   */
  private readonly contact = inject(ContactService);
  private readonly store = inject(Store);

  /** Must contain LEAD, BOOKING and CONTACT_ADVISOR. */
  readonly featureAvailability = input.required<FeatureAvailability>();
  readonly subtitleTextTranslationKey = input('bancassurance.contactCard.subtitle');
  /** Without country code. The default is the bank's own number. */
  readonly supportPhone = input(this.contact.supportPhone);
  readonly startBookingFlow = output();
  readonly openLeadPermissionModal = output();

  /**
   * Follows the input. A key that is absent from the map gives undefined, so the feature counts as
   * not available.
   */
  protected readonly canSendLead = computed(() => this.featureAvailability()[BanFeature.LEAD]);
  protected readonly canBook = computed(() => this.featureAvailability()[BanFeature.BOOKING]);
  protected readonly canContactAdvisor = computed(() => this.featureAvailability()[BanFeature.CONTACT_ADVISOR]);

  startLeadFlow(): void {
    this.openLeadPermissionModal.emit();
  }

  contactAdvisor(): void {
    this.store.dispatch(BancassuranceActions.openContactInfoModal());
  }

  openPhoneLink(): void {
    this.contact.openSupport();
  }
}
