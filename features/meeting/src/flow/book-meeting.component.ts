/*
 * Leads the customer through a fixed row of pages to a booked meeting, keeping the choices in
 * signals. nextPage sends the consent or the booking where the page calls for it, opens the
 * following page and loads its data if that is still missing. Requests for data run through
 * attempt, orders through Orders.place; both are framed by begin and end, which set the shared
 * loading and error state. A booking whose outcome is unknown is remembered, so that a later
 * refusal of the same time is not taken for another customer's booking.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, Orders, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { BANCASSURANCE_API, type BancassuranceApi, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  type DismissAnswer,
  KitButton,
  KitFailed,
  KitFooter,
  KitIcon,
  KitNext,
  KitLoading,
  KitOutcome,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { firstValueFrom, forkJoin, map, type Observable, tap } from 'rxjs';
import { BooTextPipe, MeetingState } from '../gateway/boo-text.pipe';
import {
  type ConsentRecord,
  MEETING_CONSENT,
  type MeetingCustomer,
  MeetingForm,
  MeetingType,
  type TimeSlot,
} from '../gateway/contract';
import { MeetingConsentService } from '../gateway/meeting-consent.service';
import { MeetingCustomerService } from '../gateway/meeting-customer.service';
import { MeetingService, TIME_TAKEN } from '../gateway/meeting.service';
import { MeetingTelemetryEvent } from '../meeting-telemetry-event';
import { AvailableTimeSlotsComponent } from './available-time-slots.component';
import { ConsentComponent } from './consent.component';
import { ContactInformationComponent } from './contact-information.component';
import { IntroductionComponent } from './introduction.component';
import { MeetingFormSegmentedControlComponent } from './meeting-form-segmented-control.component';
import { NoAvailableTimeSlotsComponent } from './no-available-time-slots.component';
import { ReceiptComponent } from './receipt.component';
import { SummaryComponent } from './summary.component';

/**
 * The order is the route: nextPage and previousPage move one index up or down, so a page inserted
 * here becomes part of the flow at that position.
 */
const pages = ['INTRO', 'AVAILABLE_TIME_SLOTS', 'CONTACT_INFORMATION', 'CONSENT', 'SUMMARY', 'RECEIPT'] as const;
type MeetingPage = (typeof pages)[number];

const titles: Partial<Record<MeetingPage, string>> = {
  AVAILABLE_TIME_SLOTS: 'title.AVAILABLE_TIME_SLOTS',
  CONTACT_INFORMATION: 'title.CONTACT_INFORMATION',
  CONSENT: 'title.CONSENT',
  SUMMARY: 'title.SUMMARY',
  RECEIPT: 'title.RECEIPT',
};

type FlowError = 'loading' | 'consent' | 'unknown-consent' | 'booking' | 'unknown-booking';

/** Titles for data that could not be loaded. On all other pages, the free times are missing. */
const missingParts: Partial<Record<MeetingPage, string>> = {
  CONTACT_INFORMATION: 'error.loading.title-customer',
  CONSENT: 'error.loading.title-consent',
};

/**
 * There is no entry for 'loading', whose title depends on the page and comes from missingPart.
 */
const errors: Partial<Record<FlowError, { title: string; subtitle: string }>> = {
  consent: { title: 'error.consent.title', subtitle: 'error.consent.subtitle' },
  'unknown-consent': { title: 'error.unknown-consent.title', subtitle: 'error.unknown-consent.subtitle' },
  booking: { title: 'error.booking.title', subtitle: 'error.booking.subtitle' },
  'unknown-booking': { title: 'error.unknown-booking.title', subtitle: 'error.unknown-booking.subtitle' },
};

/** The ids of the elements that the customer must fill in. Until then, the next button leads to them. */
const answers: Partial<Record<MeetingPage, string>> = {
  AVAILABLE_TIME_SLOTS: 'boo-times',
  CONTACT_INFORMATION: 'boo-contact',
  CONSENT: 'boo-consent-answer',
};

/** Lets the customer book a meeting about insurance, from the introduction to the receipt. */
@Component({
  selector: 'boo-book-meeting',
  imports: [
    AvailableTimeSlotsComponent,
    BooTextPipe,
    ConsentComponent,
    ContactInformationComponent,
    IntroductionComponent,
    KitButton,
    KitFailed,
    KitFooter,
    KitIcon,
    KitNext,
    KitLoading,
    KitOutcome,
    KitTitle,
    MeetingFormSegmentedControlComponent,
    NgTemplateOutlet,
    NoAvailableTimeSlotsComponent,
    ReceiptComponent,
    SummaryComponent,
    TranslatePipe,
  ],
  templateUrl: './book-meeting.component.html',
  styles: `
    [tabindex] {
      outline: none;
      scroll-margin-top: 24px;
    }
    boo-receipt boo-summary {
      margin-top: var(--kit-space-s);
      width: 100%;
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookMeetingComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly consents = inject(MeetingConsentService);
  private readonly customers = inject(MeetingCustomerService);
  private readonly injector = inject(Injector);
  private readonly meetings = inject(MeetingService);
  private readonly modal = inject(ModalRef);
  private readonly orders = inject(Orders);
  private readonly state = inject(MeetingState);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');

  /**
   * Must stay below apis, since fields are initialized in order. An exception here is not caught,
   * unlike in findPortal, and would stop the component from being created.
   */
  private readonly permissions = this.apis.getApiSync(PERMISSIONS_API);
  protected readonly portal = this.findPortal();

  protected readonly titles = titles;
  protected readonly errors = errors;
  /**
   * May read currentPage although it is declared further down, because a computed runs only when
   * it is read.
   */
  protected readonly missingPart = computed(() => missingParts[this.currentPage()] ?? 'error.loading.title');
  protected readonly currentPage = signal<MeetingPage>('INTRO');
  protected readonly isLoading = signal(true);
  protected readonly error = signal<FlowError | undefined>(undefined);
  protected readonly webTimeSlots = signal<readonly TimeSlot[]>([]);
  protected readonly phoneTimeSlots = signal<readonly TimeSlot[]>([]);
  protected readonly meetingForm = signal(MeetingForm.WEB);
  protected readonly selectedTimeSlot = signal<TimeSlot | undefined>(undefined);
  /** Another customer has booked the chosen time. */
  protected readonly isTimeTaken = signal(false);
  protected readonly customer = signal<MeetingCustomer | undefined>(undefined);
  protected readonly consent = signal<ConsentRecord | undefined>(undefined);
  protected readonly isConsentGiven = signal(false);

  /** The start of a meeting that may have been booked: the bank's answer was lost. */
  private unansweredStart?: number;

  protected readonly isPhysical = computed(() => this.meetingForm() === MeetingForm.PHYSICAL);
  /**
   * The long pages get 'content' unless the meeting is physical: AVAILABLE_TIME_SLOTS gives
   * 'content' for WEB and 'bar' for PHYSICAL, while SUMMARY gives 'bar' for both.
   */
  protected readonly footer = computed((): 'content' | 'bar' | undefined => {
    const page = this.currentPage();
    if (page === 'INTRO' || page === 'RECEIPT') return undefined;
    const isLong = page === 'AVAILABLE_TIME_SLOTS' || page === 'CONSENT';
    return isLong && !this.isPhysical() ? 'content' : 'bar';
  });
  protected readonly nextButtonText = computed(() => (this.currentPage() === 'SUMMARY' ? 'book' : 'continue'));
  protected readonly disableContinueButton = computed(() => {
    switch (this.currentPage()) {
      case 'AVAILABLE_TIME_SLOTS':
        return !this.selectedTimeSlot();
      case 'CONTACT_INFORMATION':
        // An empty text counts as missing, and that is what ContactInformationComponent emits for
        // an invalid value.
        return !(this.meetingForm() === MeetingForm.WEB ? this.customer()?.email : this.customer()?.phoneNumber);
      case 'CONSENT':
        return !this.isConsentGiven();
      default:
        return false;
    }
  });
  protected readonly missing = computed(() => this.disableContinueButton() && answers[this.currentPage()]);

  constructor() {
    void this.load();
    this.modal.canDismiss = () => this.canDismiss();
    void this.modal.closed.then((isIntended) => {
      if (isIntended || this.currentPage() === 'RECEIPT') return;
      this.telemetry.trackUserAction({ type: MeetingTelemetryEvent.MEETING_FLOW_INTERRUPTED_BY_USER });
    });
  }

  /** Loads the data of the current page. */
  protected load(): Promise<boolean> {
    switch (this.currentPage()) {
      case 'AVAILABLE_TIME_SLOTS':
        return this.attempt(this.loadTimeSlots());
      case 'CONTACT_INFORMATION':
        return this.attempt(this.customers.getCustomer().pipe(tap((customer) => this.customer.set(customer))));
      case 'CONSENT':
        return this.attempt(
          this.consents.getConsent(MEETING_CONSENT).pipe(
            tap((consent) => {
              this.consent.set(consent);
              this.isConsentGiven.set(!!consent.answer?.answer);
            }),
          ),
        );
      default:
        // forkJoin needs both requests: if either fails, attempt reports the failure and the whole
        // page counts as not loaded.
        return this.attempt(
          forkJoin([
            this.meetings.getBookMeetingText().pipe(tap((texts) => this.state.bookMeetingText.set(texts))),
            this.loadTimeSlots().pipe(
              tap(() => {
                // Runs after loadTimeSlots has filled both lists. With 0 web times and 4 phone
                // times the form becomes PHONE; with none of either it is WEB.
                const hasOnlyPhone = !this.webTimeSlots().length && this.phoneTimeSlots().length > 0;
                this.meetingForm.set(hasOnlyPhone ? MeetingForm.PHONE : MeetingForm.WEB);
              }),
            ),
          ]),
        );
    }
  }

  /** Reloads the free times, and lets the customer choose again. */
  protected async chooseAgain(): Promise<void> {
    this.selectedTimeSlot.set(undefined);
    // load picks its request by the current page, so the page must change first. show comes after
    // a successful load, to move the focus once the new times are there.
    this.currentPage.set('AVAILABLE_TIME_SLOTS');
    if (await this.load()) this.show('AVAILABLE_TIME_SLOTS');
  }

  protected async nextPage(): Promise<void> {
    // Ignores a second click while a request is running, which could otherwise place the same
    // order twice.
    if (this.isLoading()) return;
    const page = this.currentPage();
    if (page === 'CONSENT' && !(await this.giveConsent())) return;
    if (page === 'SUMMARY' && !(await this.book())) return;
    const next = pages[pages.indexOf(page) + 1];
    // The page is opened before loading because load goes by currentPage. Data that is already
    // there is not fetched again, so a changed email address survives going back and forth. The
    // free times came with INTRO.
    this.show(next);
    if ((next === 'CONTACT_INFORMATION' && !this.customer()) || (next === 'CONSENT' && !this.consent()))
      await this.load();
  }

  /** Goes back to the previous page, or from a failed order to the page where the customer placed it. */
  protected previousPage(): void {
    if (this.isLoading()) return;
    // Read before it is cleared, as the kind of error decides what happens: after 'booking' on
    // SUMMARY the summary appears again, after 'loading' on CONTACT_INFORMATION the flow goes back
    // to AVAILABLE_TIME_SLOTS.
    const error = this.error();
    this.error.set(undefined);
    if (!error || error === 'loading') this.show(pages[pages.indexOf(this.currentPage()) - 1]);
  }

  protected selectMeetingForm(form: MeetingForm): void {
    this.meetingForm.set(form);
    this.selectedTimeSlot.set(undefined);
  }

  protected handleChosenTimeSlot(slot: TimeSlot | undefined): void {
    this.selectedTimeSlot.set(slot);
    // Choosing another day passes undefined and leaves the flag as it is; only a new time clears
    // it.
    if (slot) this.isTimeTaken.set(false);
  }

  protected handleUpdatedCustomer(customer: MeetingCustomer): void {
    this.customer.set(customer);
  }

  protected updateConsentStatus(isTicked: boolean): void {
    this.isConsentGiven.set(isTicked);
  }

  protected contactMe(): void {
    this.telemetry.trackUserAction({ type: MeetingTelemetryEvent.START_LEAD_FLOW });
    void this.startLeadFlow();
  }

  protected async startLeadFlow(): Promise<void> {
    await this.modal.close(true);
    this.portal?.startLeadFlow();
  }

  private loadTimeSlots(): Observable<unknown> {
    // forkJoin emits once, after both requests have completed, so the two lists change together
    // and a failure of one leaves both as they were.
    return forkJoin([this.meetings.getTimeSlots(MeetingForm.WEB), this.meetings.getTimeSlots(MeetingForm.PHONE)]).pipe(
      tap(([web, phone]) => {
        this.webTimeSlots.set(web.timeSlots);
        this.phoneTimeSlots.set(phone.timeSlots);
      }),
    );
  }

  /** Returns whether the bank has the consent. If the customer gave it earlier, it is not sent again. */
  private async giveConsent(): Promise<boolean> {
    const consent = this.consent()!;
    // After a success, the stored record is updated below, so a customer who goes back and
    // continues again also leaves here.
    if (consent.answer?.answer) return true;
    this.begin();
    const { outcome } = await this.orders.place(
      {
        name: this.text('order.consent'),
        about: `consent ${MEETING_CONSENT}`,
        // Lets Orders ask the bank whether the consent has been given, without sending the update
        // again.
        checkIfDone: () => this.consents.getConsent(MEETING_CONSENT).pipe(map(({ answer }) => !!answer?.answer)),
      },
      ({ send }) => send(this.consents.updateConsent(MEETING_CONSENT, consent)),
    );
    const isGiven = outcome === 'done';
    this.end(isGiven ? undefined : outcome === 'unknown' ? 'unknown-consent' : 'consent');
    if (isGiven) {
      this.consent.set({ ...consent, answer: { ...consent.answer, answer: true } });
      this.permissions.checkPermission(MEETING_CONSENT);
    } else {
      this.telemetry.trackUserAction({ type: MeetingTelemetryEvent.ACCEPT_CONSENT_CRITICAL_ERROR });
    }
    return isGiven;
  }

  private async book(): Promise<boolean> {
    const { start, end } = this.selectedTimeSlot()!;
    const { email, phoneNumber } = this.customer()!;
    const meetingForm = this.meetingForm();
    const request = this.meetings.sendBookMeetingRequest({
      meetingForm,
      meetingType: MeetingType.INSURANCE_MEETING,
      start: start.toISOString(),
      end: end.toISOString(),
      ...(meetingForm === MeetingForm.WEB ? { email } : { phoneNumber }),
    });
    this.begin();
    // A taken time arrives as an ordinary answer, not as an error, so it has to be turned into
    // 'refused' here. Any other answer counts as 'done'.
    const { outcome, answer } = await this.orders.place(
      { name: this.text('order.booking'), about: 'meeting', change: start },
      ({ send }) => send(request, (answer) => (answer === TIME_TAKEN ? 'refused' : 'done')),
    );
    // If the answer to the first attempt was lost, the time may be taken by the customer's own booking.
    const isUnknown = outcome === 'unknown' || (outcome === 'refused' && start.getTime() === this.unansweredStart);
    // Suppose the answer for 10:00 is lost: its start is stored. If a second try for 10:00 is
    // refused, the result is still unknown and the customer is not sent to choose again. A refusal
    // of 11:00 differs from the stored start and counts as a plain refusal. The times are compared
    // as numbers because two separate Date objects are never equal.
    if (isUnknown) this.unansweredStart = start.getTime();
    this.end(outcome === 'done' ? undefined : isUnknown ? 'unknown-booking' : 'booking');
    if (answer === TIME_TAKEN && !isUnknown) {
      this.isTimeTaken.set(true);
      // Reloading goes through begin, which clears the 'booking' error set above. The customer
      // then gets the list of times, with isTimeTaken telling why.
      await this.chooseAgain();
    }
    return outcome === 'done';
  }

  private canDismiss(): DismissAnswer {
    // No question is asked if nothing is chosen yet, if the meeting is booked, or if it may have
    // been booked.
    if (!this.selectedTimeSlot() || this.currentPage() === 'RECEIPT' || this.error() === 'unknown-booking') return true;
    return {
      title: this.text('leave.title'),
      message: this.text('leave.message'),
      okBtn: this.text('leave.ok'),
      cancelBtn: this.text('leave.cancel'),
    };
  }

  /** Returns whether the request succeeded. After a failure, an error is shown instead of the page. */
  private async attempt(request: Observable<unknown>): Promise<boolean> {
    this.begin();
    // The rejection becomes false here, so callers need no catch for a failed request. A request
    // that completes without a value also rejects in firstValueFrom and counts as failed.
    const hasCome = await firstValueFrom(request).then(
      () => true,
      () => false,
    );
    this.end(hasCome ? undefined : 'loading');
    return hasCome;
  }

  /**
   * Until end runs, nextPage and previousPage return at once.
   */
  private begin(): void {
    this.error.set(undefined);
    this.isLoading.set(true);
  }

  private end(error?: FlowError): void {
    this.error.set(error);
    this.isLoading.set(false);
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }

  /** Opens a page, scrolls to its top and moves the focus there. */
  private show(page: MeetingPage): void {
    this.currentPage.set(page);
    // The elements of the new page exist only after the next render. The injector is passed
    // because this can run outside an injection context, where afterNextRender would throw without
    // it.
    afterNextRender(
      () => {
        const { nativeElement } = this.body();
        // Focusing could scroll by itself, so that is turned off and scrollIntoView alone sets the
        // position.
        nativeElement.focus({ preventScroll: true });
        nativeElement.scrollIntoView();
      },
      { injector: this.injector },
    );
  }

  /** The API of the insurance portal exists only if the customer has opened the portal. */
  private findPortal(): BancassuranceApi | undefined {
    try {
      return this.apis.getApiSync(BANCASSURANCE_API);
    } catch {
      return undefined;
    }
  }
}
