/*
 * Loads the free times and the texts of the flow, and books a meeting. Times cross this border in
 * two shapes: answers become `Date` objects, and a booking is written as Copenhagen time without a
 * zone. The two loads are repeated after temporary failures; a booking is sent once, because a
 * repeat could book twice. A time that is already taken is a normal answer, `TIME_TAKEN`, not an
 * error.
 */
import { inject, Injectable } from '@angular/core';
import {
  date,
  HttpHeaderService,
  instant,
  list,
  needed,
  ParameterizedBffClient,
  type Read,
  record,
  TelemetryService,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { catchError, map, type Observable, of, throwError } from 'rxjs';
import { MeetingTelemetryEvent } from '../meeting-telemetry-event';
import {
  type BookMeetingRequest,
  MEETING_PATH,
  type MeetingForm,
  MeetingType,
  type TextTree,
  type TimeSlot,
  type TimeSlotRecord,
} from './contract';
import { readMeetingTime, writeMeetingTime } from './meeting-time';
import { repeatAndReport, report } from './repeat-and-report';

/** A text without a time zone is in the bank's time, so it must stay as it is. */
const time: Read<string> = (value, place) =>
  typeof value === 'string' ? date(value, place) : new Date(instant(value, place)).toISOString();
/**
 * Checks the answer while the times are still texts. `getTimeSlots` turns them into dates
 * afterwards.
 */
const timeSlots = record<{ timeSlots: TimeSlotRecord[] }>({
  timeSlots: needed(list(record<TimeSlotRecord>({ start: time, end: time }))),
});

/** The answer if the chosen time has already been booked. */
export const TIME_TAKEN = 'time-taken';

@Injectable({ providedIn: 'root' })
export class MeetingService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly telemetry = inject(TelemetryService);

  getTimeSlots(meetingForm: MeetingForm): Observable<{ timeSlots: TimeSlot[] }> {
    const request = { meetingForm, meetingType: MeetingType.INSURANCE_MEETING, end: '', start: '' };
    // Reading and converting come before `repeatAndReport`, so an error in either is handled like
    // a failed request.
    return this.gateway.post(`${MEETING_PATH}/meetings/time-slots`, request, this.version1()).pipe(
      understand(timeSlots),
      map(({ timeSlots }) => ({
        timeSlots: timeSlots.map(({ start, end }) => ({ start: readMeetingTime(start), end: readMeetingTime(end) })),
      })),
      repeatAndReport(this.telemetry, MeetingTelemetryEvent.GET_TIME_SLOTS_CRITICAL_ERROR),
    );
  }

  /** Changes the times in `request` itself to Copenhagen time. */
  sendBookMeetingRequest(request: BookMeetingRequest): Observable<unknown> {
    // 17:00 UTC on 7 March becomes `2024-03-07T18:00:00.000`. A time that has no zone is already
    // Copenhagen time and keeps its clock time, so the same object can be sent again after a
    // failure.
    request.start = this.formatDateStyle(request.start);
    request.end = this.formatDateStyle(request.end);
    // `report` comes before `catchError`, so a taken time is reported as well, although the caller
    // gets it as a value.
    return this.gateway.post(`${MEETING_PATH}/meetings/book`, request, this.version1()).pipe(
      report(this.telemetry, MeetingTelemetryEvent.SEND_BOOK_MEETING_REQUEST_CRITICAL_ERROR),
      catchError((failure: unknown) => (isTimeTaken(failure) ? of(TIME_TAKEN) : throwError(() => failure))),
    );
  }

  getBookMeetingText(): Observable<TextTree> {
    return this.gateway
      .get<TextTree>(`${MEETING_PATH}/texts`, this.version1())
      .pipe(repeatAndReport(this.telemetry, MeetingTelemetryEvent.GET_TEXTS_CRITICAL_ERROR));
  }

  formatDateStyle(text: string): string {
    return writeMeetingTime(readMeetingTime(text));
  }

  private version1() {
    return { headers: this.headers.getVersionHeader('1') };
  }
}

/** A conflict without a message may be caused by the customer's own booking, if the browser has sent it twice. */
const isTimeTaken = (failure: unknown): boolean => {
  const { status, error } = failure as { status?: number; error?: { message?: string } | null };
  // A 409 with a message becomes `TIME_TAKEN`. A 409 with an empty body stays an error, because
  // the booking may exist.
  return status === 409 && !!error?.message;
};
