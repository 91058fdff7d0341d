/*
 * Loads the adviser and the booking availability when the page comes into view, and opens the
 * contact channels that the customer presses. Both answers arrive through the store, and the
 * template reads them as signals. The contact forms and the adviser meeting belong to other
 * applications, whose APIs are fetched on demand through one shared method that lets one run at a
 * time. Customers of bank 51 are also checked for private banking, which has its own contacts.
 */
import { ChangeDetectionStrategy, Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isBank51 } from '@tx-q7700/config';
import {
  ApiAcquisitionService,
  IfFeatureEnabledDirective,
  MicroFrontendDirective,
  OpsTogglingService,
  PhoneNumberPipe,
  PressService,
} from '@tx-q7700/corvelle-sdk';
import {
  BOOK_MEETING_API,
  type ContactFormOptions,
  CORRESPONDENCE_MODAL_API,
  PRIVATE_BANKING_API,
} from '@tx-q7700/corvelle-sdk/host-apis';
import {
  AdvisorAvatarComponent,
  KitCard,
  KitFailed,
  KitItem,
  KitLoadingOverlay,
  KitPage,
  KitPlaceholder,
  loadInView,
  Overlays,
} from '@tx-q7700/kit';
import { catchError, defer, firstValueFrom, map, type Observable, of, skipWhile, switchMap, takeWhile } from 'rxjs';
import { ContactService, RoutingFallbackService } from '../../core';
import { ENVIRONMENT, FeatureKeys, selectRouteDataKey } from '../../core/contract';
import { AdvisorComponent, AdvisorService } from '../../start-page';
import { AdvisorActions, selectAdvisor, selectIsAdvisorLoading } from '../../start-page/contract';
import {
  GetMSBookingsFeatureAvailability,
  openContactFailure,
  selectIsBookMeetingLoading,
  selectMSBookingsAvailable,
} from '../contract';
import { ArrangeMeetingCardComponent } from './arrange-meeting-card.component';
import { FeedbackSectionComponent } from './feedback-section.component';
import { MSBookingsCardComponent } from './ms-bookings-card.component';
import { SupportSectionComponent } from './support-section.component';

/** Shows whom the customer can contact, and how. */
@Component({
  selector: 'tmq-contact',
  imports: [
    AdvisorAvatarComponent,
    AdvisorComponent,
    ArrangeMeetingCardComponent,
    FeedbackSectionComponent,
    IfFeatureEnabledDirective,
    KitCard,
    KitFailed,
    KitItem,
    KitLoadingOverlay,
    KitPage,
    KitPlaceholder,
    MicroFrontendDirective,
    MSBookingsCardComponent,
    PhoneNumberPipe,
    SupportSectionComponent,
    TranslatePipe,
  ],
  // The template has an element of an application that only one bank has: its contacts for private banking.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './contact-page.component.html',
  styles: `
    .kit-two > :first-child {
      flex: 1 1 min(100%, 20rem);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactPageComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  /**
   * getIsPrivateBanking() runs while the fields are being initialised and reads the bank and the
   * APIs, so both must be declared before isPrivateBanking.
   */
  private readonly bank = inject(ENVIRONMENT).bank;
  private readonly fallbackBase = inject(RoutingFallbackService).fallbackBase;
  /**
   * May be undefined, in which case the fallback base is used.
   */
  private readonly routeBase = this.store.selectSignal(selectRouteDataKey<string>('basePath'));
  /**
   * Shared by the contact forms and the adviser meeting, so that one of them also holds back the
   * other.
   */
  private isOpening = false;

  protected readonly hotline = inject(ContactService);
  protected readonly supportName = this.bank.supportName;
  protected readonly supportPhone = this.bank.supportPhone;

  private readonly advisors = inject(AdvisorService);
  protected readonly advisor = this.store.selectSignal(selectAdvisor);
  protected readonly isAdvisorLoading = this.store.selectSignal(selectIsAdvisorLoading);
  /**
   * True if the last request for the adviser failed. The customer may have one, so the page doesn't say that he has
   * none.
   */
  protected readonly hasAdvisorFailed = toSignal(
    inject(Actions).pipe(
      ofType(AdvisorActions.getAdvisor, AdvisorActions.getAdvisorSuccess, AdvisorActions.getAdvisorFailure),
      map(({ type }) => type === AdvisorActions.getAdvisorFailure.type),
    ),
    { initialValue: false },
  );
  protected readonly isOrganization = computed(() => this.advisors.isOrganization(this.advisor()));
  protected readonly msBookingsAvailable = this.store.selectSignal(selectMSBookingsAvailable);
  /** True until the first answer. Later checks must not hide what is shown. */
  protected readonly isBookingLoading = toSignal(
    this.store.select(selectIsBookMeetingLoading).pipe(
      skipWhile((isLoading) => !isLoading),
      takeWhile(Boolean, true),
    ),
    { initialValue: true },
  );
  /** Undefined until it is loaded. */
  protected readonly isPrivateBanking = toSignal(this.getIsPrivateBanking());

  /**
   * The signals above have subscribed by now, so they don't miss the start or the outcome of these
   * first requests.
   */
  constructor() {
    loadInView(() => {
      this.loadAdvisor();
      this.store.dispatch(GetMSBookingsFeatureAvailability());
    });
  }

  /**
   * Also serves as the retry after a failure: the request action itself sets hasAdvisorFailed back
   * to false.
   */
  protected loadAdvisor(): void {
    this.store.dispatch(AdvisorActions.getAdvisor());
  }

  protected openContactForm(type: ContactFormOptions['type']): Promise<void> {
    return this.open(async () => {
      // The notice concerns feedback only, so the support form stays available. It is checked
      // first, and a blocking one ends the action before the application is loaded.
      if (type === 'FEEDBACK') {
        const { blocking } = await firstValueFrom(this.opsToggles.checkWithModal({ featureKey: FeatureKeys.Feedback }));
        if (blocking) return;
      }
      // Gives nothing if the customer has gone to another page while the application was loading,
      // and then no form opens there.
      const messages = await this.presses.unlessCustomerLeft(this.apis.getApi(CORRESPONDENCE_MODAL_API));
      await messages?.openContactFormModal({ type });
    });
  }

  /**
   * Follows the same path as the forms: a slow application doesn't open its modal on a page that
   * the customer has reached meanwhile.
   */
  protected openBookMeetingMicrofrontend(): Promise<void> {
    return this.open(async () => {
      const meetings = await this.presses.unlessCustomerLeft(this.apis.getApi(BOOK_MEETING_API));
      await meetings?.openModal({ id: '' });
    });
  }

  /**
   * Opens a route of the container itself, so there is no application to wait for and no need for
   * open().
   */
  protected routeToMSBookingsComponent(): void {
    void this.overlays.navigateToModal(`${this.routeBase() ?? this.fallbackBase}/book-meeting/intro`);
  }

  protected onPhoneClick(): void {
    this.hotline.openPhone();
  }

  protected onSupportClick(): void {
    this.hotline.openSupport();
  }

  /** Opens only one thing at a time, because loading its application may take a while. */
  private async open(action: () => Promise<unknown>): Promise<void> {
    // A press during a running action is dropped, not queued.
    if (this.isOpening) return;
    this.isOpening = true;
    try {
      await action();
    } catch (error) {
      // Errors end here as an action, so the callers in the template get no rejected promise.
      this.store.dispatch(openContactFailure({ error }));
    } finally {
      // Runs after a failure and after an early return as well. Without it, one failed attempt
      // would block all later presses.
      this.isOpening = false;
    }
  }

  /**
   * Other banks get false at once, without loading the application. For bank 51 the signal stays
   * undefined until the answer comes.
   */
  private getIsPrivateBanking(): Observable<boolean> {
    if (!isBank51(this.bank)) return of(false);
    // defer also turns an error thrown directly by getApi into an error of the stream, so
    // catchError handles it like a failed answer. A customer whose status can't be found out sees
    // the ordinary contacts.
    return defer(() => this.apis.getApi(PRIVATE_BANKING_API)).pipe(
      switchMap((privateBanking) => privateBanking.isPrivateBanking()),
      catchError(() => of(false)),
    );
  }
}
