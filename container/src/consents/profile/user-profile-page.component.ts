/*
 * Shows the customer's profile and lets him edit his contacts or read about his category. The
 * profile and the category are loaded independently, so one can fail without the other. What the
 * page shows is derived from the `profile` signal, which is filled by `load` and, after an edit,
 * first by the modal's result. An error is shown only as long as there is no profile.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, signal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isBank51 } from '@tx-q7700/config';
import { IfFeatureEnabledDirective, MicroFrontendDirective, PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitAvatar,
  KitCard,
  KitFailed,
  KitIcon,
  KitItem,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import type { Subscription } from 'rxjs';
import { ErrorDisplayComponent, PortalComponent, UserProfilesService } from '../../core';
import {
  type Contact,
  ENVIRONMENT,
  type GatewayError,
  Go,
  toGatewayError,
  type UserProfile,
} from '../../core/contract';
import { type ContactType, EditContactModalComponent } from './edit-contact-modal.component';
import { type CustomerSegment, CustomerSegmentService } from './segment';
import { SegmentInfoModalComponent } from './segment-info-modal.component';

/** The customer's profile: his name, his contacts and his category at the bank. */
@Component({
  selector: 'tmq-user-profile-page',
  imports: [
    ErrorDisplayComponent,
    IfFeatureEnabledDirective,
    IonSkeletonText,
    KitAvatar,
    KitCard,
    KitFailed,
    KitIcon,
    KitItem,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    MicroFrontendDirective,
    PhoneNumberPipe,
    PortalComponent,
    TranslatePipe,
  ],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './user-profile-page.component.html',
  styles: `
    ion-skeleton-text {
      width: 10rem;
    }
    tmq-portal:empty {
      display: none;
    }
    /* The card is hidden while its feature application is loading. */
    kit-card:has(cx1-mf-tax-consent-item:not(:defined)):not(:has(kit-failed)) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserProfilePageComponent {
  private readonly location = inject(Location);
  private readonly overlays = inject(Overlays);
  private readonly profiles = inject(UserProfilesService);
  private readonly store = inject(Store);
  private readonly bank = inject(ENVIRONMENT).bank;

  protected readonly isBank51 = isBank51(this.bank);
  protected readonly supportPhone = this.bank.supportPhone;

  protected readonly profile = signal<UserProfile | undefined>(undefined);
  protected readonly error = signal<GatewayError | undefined>(undefined);
  protected readonly initials = computed(() => initialsOf(this.profile()?.name ?? ''));
  /**
   * Always gives both rows, also before the profile is loaded or if the customer has no such
   * contact; `value` is then undefined. Of several phone numbers, the first is shown, which is
   * also the one that the modal edits.
   */
  protected readonly contacts = computed(() =>
    (['mail', 'phoneNumber'] as const).map((type) => ({
      type,
      label: type === 'mail' ? 'user-profile.mail' : 'user-profile.phone',
      value: this.profile()?.contacts?.find((contact) => contact?.type === type)?.value,
    })),
  );
  /** Undefined while it is loading; null if the customer has none. */
  protected readonly segment = signal<CustomerSegment | null | undefined>(undefined);

  /**
   * The latest request for the profile, kept so that the next one can cancel it.
   */
  private loading?: Subscription;

  constructor() {
    const segments = inject(CustomerSegmentService);
    loadInView(() => {
      this.load();
      // The category is optional, so an error is not shown.
      segments.getSegment().subscribe({
        // Turns undefined into null, because undefined means that the category is still loading.
        next: (segment) => this.segment.set(segment ?? null),
        // Ends the loading state with null, but keeps a category that has already arrived.
        error: () => this.segment.update((segment) => segment ?? null),
      });
    });
  }

  protected load(): void {
    this.error.set(undefined);
    // Without this, a slow answer to an older request could arrive last and overwrite newer
    // contacts.
    this.loading?.unsubscribe();
    this.loading = this.profiles.getUserProfile().subscribe({
      next: (profile) => this.profile.set(profile),
      error: (error: unknown) => {
        if (!this.profile()) this.error.set(toGatewayError(error)); // a profile that is already shown stays visible
      },
    });
  }

  protected async editContact(contactType: ContactType): Promise<void> {
    const contacts = await this.overlays.showModal<readonly Contact[]>({
      component: EditContactModalComponent,
      flavor: 'drawer',
      size: 'small',
      componentProps: { contactType, contacts: this.profile()?.contacts ?? [] },
    }).closed;
    // Shows the saved contacts at once, since the reload takes time and may fail. If the customer
    // edits his other contact in the meantime, the modal gets the new list. `contacts` is
    // undefined if the modal was cancelled, and an empty list would still be applied.
    if (contacts) this.profile.update((profile) => profile && { ...profile, contacts });
    this.load(); // reload even if the modal was cancelled: a change may have been saved although its answer was lost
  }

  protected showSegment({ title, description, footnote }: CustomerSegment): void {
    this.overlays.showModal({
      component: SegmentInfoModalComponent,
      flavor: 'drawer',
      componentProps: { title, description, footnote },
    });
  }

  protected open(page: string): void {
    // Passes the current location along, because `page` is relative to it.
    this.store.dispatch(Go.withRelativeUrl(page, this.location));
  }
}

/** The first letters of the first and the last name. */
function initialsOf(name: string): string {
  // Middle names are skipped: "one two three" gives "OT". A single name gives one letter, so "one"
  // becomes "O" and not "OO". `filter(Boolean)` drops the empty parts that spaces at the start or
  // end leave behind.
  const names = name.split(/\s+/).filter(Boolean);
  return [names[0], names.length > 1 ? names.at(-1) : undefined]
    .map((part) => part?.[0] ?? '')
    .join('')
    .toUpperCase();
}
