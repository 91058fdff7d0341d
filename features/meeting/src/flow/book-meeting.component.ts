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
import { ApiAcquisitionService, isRefused, TelemetryService } from '@tx-q7700/corvelle-sdk';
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
import { catchError, firstValueFrom, forkJoin, type Observable, tap } from 'rxjs';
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
import { MeetingService } from '../gateway/meeting.service';
import { MeetingTelemetryEvent } from '../meeting-telemetry-event';
import { AvailableTimeSlotsComponent } from './available-time-slots.component';
import { ConsentComponent } from './consent.component';
import { ContactInformationComponent } from './contact-information.component';
import { IntroductionComponent } from './introduction.component';
import { MeetingFormSegmentedControlComponent } from './meeting-form-segmented-control.component';
import { NoAvailableTimeSlotsComponent } from './no-available-time-slots.component';
import { ReceiptComponent } from './receipt.component';
import { SummaryComponent } from './summary.component';

const pages = ['INTRO', 'AVAILABLE_TIME_SLOTS', 'CONTACT_INFORMATION', 'CONSENT', 'SUMMARY', 'RECEIPT'] as const;
type MeetingPage = (typeof pages)[number];

const titles: Partial<Record<MeetingPage, string>> = {
  AVAILABLE_TIME_SLOTS: 'title.AVAILABLE_TIME_SLOTS',
  CONTACT_INFORMATION: 'title.CONTACT_INFORMATION',
  CONSENT: 'title.CONSENT',
  SUMMARY: 'title.SUMMARY',
  RECEIPT: 'title.RECEIPT',
};

/** What could not be done. */
type FlowError = 'loading' | 'consent' | 'time-taken' | 'booking' | 'unknown-booking';

/** The texts in place of a page. */
const errors: Partial<Record<FlowError, { title: string; subtitle: string }>> = {
  consent: { title: 'error.consent.title', subtitle: 'error.consent.subtitle' },
  booking: { title: 'error.booking.title', subtitle: 'error.booking.subtitle' },
  'unknown-booking': { title: 'error.unknown-booking.title', subtitle: 'error.unknown-booking.subtitle' },
};

/** Where on a page the customer answers; without an answer the next button leads him there. */
const answers: Partial<Record<MeetingPage, string>> = {
  AVAILABLE_TIME_SLOTS: 'boo-times',
  CONTACT_INFORMATION: 'boo-contact',
  CONSENT: 'boo-consent-answer',
};

/** Leads the customer from the introduction to the receipt of a meeting about insurance. */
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
  private readonly state = inject(MeetingState);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');

  private readonly permissions = this.apis.getApiSync(PERMISSIONS_API);
  protected readonly portal = this.findPortal();

  protected readonly titles = titles;
  protected readonly errors = errors;
  protected readonly currentPage = signal<MeetingPage>('INTRO');
  protected readonly isLoading = signal(true);
  protected readonly error = signal<FlowError | undefined>(undefined);
  protected readonly webTimeSlots = signal<readonly TimeSlot[]>([]);
  protected readonly phoneTimeSlots = signal<readonly TimeSlot[]>([]);
  protected readonly meetingForm = signal(MeetingForm.WEB);
  protected readonly selectedTimeSlot = signal<TimeSlot | undefined>(undefined);
  /** Somebody else has booked the time that the customer had chosen. */
  protected readonly isTimeTaken = signal(false);
  protected readonly customer = signal<MeetingCustomer | undefined>(undefined);
  protected readonly consent = signal<ConsentRecord | undefined>(undefined);
  protected readonly isConsentGiven = signal(false);

  /** When the meeting begins of which nobody knows whether the customer has booked it. */
  private unansweredStart?: number;

  protected readonly isPhysical = computed(() => this.meetingForm() === MeetingForm.PHYSICAL);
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

  protected load(): Promise<boolean> {
    const answers = forkJoin({
      texts: this.meetings.getBookMeetingText(),
      customer: this.customers.getCustomer(),
      consent: this.consents.getConsent(MEETING_CONSENT),
      timeSlots: this.loadTimeSlots(),
    }).pipe(
      tap(({ texts, customer, consent }) => {
        this.state.bookMeetingText.set(texts);
        this.customer.set(customer);
        this.consent.set(consent);
        this.isConsentGiven.set(!!consent.answer?.answer);
      }),
    );
    return this.attempt(answers, () => 'loading');
  }

  /** From the free times as they are now. */
  protected async chooseAgain(): Promise<void> {
    this.selectedTimeSlot.set(undefined);
    this.currentPage.set('AVAILABLE_TIME_SLOTS');
    if (await this.attempt(this.loadTimeSlots(), () => 'loading')) this.show('AVAILABLE_TIME_SLOTS');
  }

  protected async nextPage(): Promise<void> {
    if (this.isLoading()) return;
    const page = this.currentPage();
    if (page === 'CONSENT' && !(await this.giveConsent())) return;
    if (page === 'SUMMARY' && !(await this.book())) return;
    this.show(pages[pages.indexOf(page) + 1]);
  }

  /** From an error back to the page that it came from. */
  protected previousPage(): void {
    if (this.isLoading()) return;
    if (this.error()) this.error.set(undefined);
    else this.show(pages[pages.indexOf(this.currentPage()) - 1]);
  }

  protected selectMeetingForm(form: MeetingForm): void {
    this.meetingForm.set(form);
    this.selectedTimeSlot.set(undefined);
  }

  protected handleChosenTimeSlot(slot: TimeSlot | undefined): void {
    this.selectedTimeSlot.set(slot);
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
    return forkJoin([this.meetings.getTimeSlots(MeetingForm.WEB), this.meetings.getTimeSlots(MeetingForm.PHONE)]).pipe(
      tap(([web, phone]) => {
        this.webTimeSlots.set(web.timeSlots);
        this.phoneTimeSlots.set(phone.timeSlots);
      }),
    );
  }

  /** A consent that the customer gave earlier still holds. */
  private async giveConsent(): Promise<boolean> {
    const consent = this.consent()!;
    if (consent.answer?.answer) return true;
    const giving = this.consents.updateConsent(MEETING_CONSENT, consent).pipe(
      catchError((failure: unknown) => {
        if (isRefused(failure)) throw failure;
        // The bank may have it all the same.
        return this.consents.getConsent(MEETING_CONSENT).pipe(
          tap(({ answer }) => {
            if (!answer?.answer) throw failure;
          }),
        );
      }),
    );
    const isGiven = await this.attempt(giving, () => 'consent');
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
    const isBooked = await this.attempt(request, (failure) => {
      // The customer himself may have taken the time, with his first try.
      if (start.getTime() === this.unansweredStart || !isRefused(failure)) return 'unknown-booking';
      return (failure as { status: number }).status === 409 ? 'time-taken' : 'booking';
    });
    if (this.error() === 'unknown-booking') this.unansweredStart = start.getTime();
    if (this.error() === 'time-taken') {
      this.isTimeTaken.set(true);
      await this.chooseAgain();
    }
    return isBooked;
  }

  /** Whoever closed it over a request would not learn what became of it. */
  private canDismiss(): DismissAnswer {
    const page = this.currentPage();
    if (this.isLoading() && (page === 'CONSENT' || page === 'SUMMARY')) return false;
    if (!this.selectedTimeSlot() || page === 'RECEIPT' || this.error() === 'unknown-booking') return true;
    const text = (key: string) => this.translate.instant(key) as string;
    return {
      title: text('leave.title'),
      message: text('leave.message'),
      okBtn: text('leave.ok'),
      cancelBtn: text('leave.cancel'),
    };
  }

  /** Whether it worked; else the error stands in place of the page. */
  private async attempt(request: Observable<unknown>, errorOf: (failure: unknown) => FlowError): Promise<boolean> {
    this.error.set(undefined);
    this.isLoading.set(true);
    try {
      await firstValueFrom(request);
      return true;
    } catch (failure) {
      this.error.set(errorOf(failure));
      return false;
    } finally {
      this.isLoading.set(false);
    }
  }

  /** From its top, also for who hears it. */
  private show(page: MeetingPage): void {
    this.currentPage.set(page);
    afterNextRender(
      () => {
        const { nativeElement } = this.body();
        nativeElement.focus({ preventScroll: true });
        nativeElement.scrollIntoView();
      },
      { injector: this.injector },
    );
  }

  /** There once the customer has been in the insurance portal. */
  private findPortal(): BancassuranceApi | undefined {
    try {
      return this.apis.getApiSync(BANCASSURANCE_API);
    } catch {
      return undefined;
    }
  }
}
