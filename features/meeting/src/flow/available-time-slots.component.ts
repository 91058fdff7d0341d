/*
 * Shows the days with free meeting times in a calendar, and the times of the selected day in
 * groups. The parent supplies the time slots and the selected slot as inputs. Choices go back to
 * it through outputs, so the slot itself is not stored here. The calendar is derived from the
 * slots of the current meeting form, the selected date from the slot or the calendar, and the
 * groups from that date.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { type Day, KitCalendar, KitCard, KitEmptyState, KitExpandable } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';
import { MeetingForm, type TimeSlot } from '../gateway/contract';
import { formatMeetingTime } from '../gateway/meeting-time';
import { MeetingTelemetryEvent } from '../meeting-telemetry-event';
import { type MeetingCalendar, MeetingCalendarService, TimeSlotGroup } from './meeting-calendar.service';
import { TimeSlotsComponent } from './time-slots.component';

const TITLES: Record<TimeSlotGroup, string> = {
  MORNING: 'group.MORNING',
  AFTERNOON: 'group.AFTERNOON',
  EVENING: 'group.EVENING',
};
const EMPTY_TITLES: Record<TimeSlotGroup, string> = {
  MORNING: 'empty-group.MORNING',
  AFTERNOON: 'empty-group.AFTERNOON',
  EVENING: 'empty-group.EVENING',
};

/**
 * Days are compared as text in this format, where the order of the characters is also the order of
 * time: '2030-04-09' comes before '2030-04-10'.
 */
const dayOf = (date: Date): Day => formatMeetingTime(date, 'yyyy-MM-dd');

/** Lets the customer choose a day, and a free time on it. */
@Component({
  selector: 'boo-available-time-slots',
  imports: [BooTextPipe, KitCalendar, KitCard, KitEmptyState, KitExpandable, TimeSlotsComponent, TranslatePipe],
  host: { class: 'kit-stack' },
  templateUrl: './available-time-slots.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvailableTimeSlotsComponent {
  private readonly calendars = inject(MeetingCalendarService);
  private readonly telemetry = inject(TelemetryService);

  readonly meetingForm = input.required<MeetingForm>();
  readonly webTimeSlots = input.required<readonly TimeSlot[]>();
  readonly phoneTimeSlots = input.required<readonly TimeSlot[]>();
  readonly selectedTimeSlot = input<TimeSlot>();
  /** Whether the customer can ask to be contacted instead of booking a meeting. */
  readonly canStartLeadFlow = input(false);
  /** Emits undefined when the customer chooses another day. */
  readonly selectedTimeSlotEmitter = output<TimeSlot | undefined>();
  readonly startLeadFlow = output();

  protected readonly isPhysical = computed(() => this.meetingForm() === MeetingForm.PHYSICAL);
  protected readonly calendar = computed(() => {
    // Every form other than WEB reads the phone times. Without slots there is no calendar, and no
    // day is enabled.
    const slots = this.meetingForm() === MeetingForm.WEB ? this.webTimeSlots() : this.phoneTimeSlots();
    return slots.length ? this.calendars.getInitialCalendar(slots) : undefined;
  });
  /**
   * Leads from the text of a day back to the calendar's own Date, which selectDate needs. It is
   * empty while there is no calendar.
   */
  private readonly enabledDays = computed(
    () => new Map(this.calendar()?.enabledDates.map((date) => [dayOf(date), date])),
  );
  protected readonly isEnabled = computed(() => {
    const [days, today] = [this.enabledDays(), dayOf(new Date())];
    return (day: Day) => days.has(day) && day >= today;
  });
  /**
   * A selected slot decides the date. Without one, the date is kept as long as the calendar is the
   * same object, and a new calendar brings its own. If the slot is on the 12th and the customer
   * picks the 14th, selectDate clears the slot and sets the 14th; when the input then becomes
   * undefined, the calendar is unchanged and the 14th stays.
   */
  private readonly selectedDate = linkedSignal<
    { slot: TimeSlot | undefined; calendar: MeetingCalendar | undefined },
    Date | undefined
  >({
    source: () => ({ slot: this.selectedTimeSlot(), calendar: this.calendar() }),
    computation: ({ slot, calendar }, previous) =>
      slot?.start ?? (previous?.source.calendar === calendar ? previous?.value : calendar?.selectedDate),
  });

  protected readonly days = computed(() => {
    const [calendar, selectedDate] = [this.calendar(), this.selectedDate()];
    if (!calendar || !selectedDate) return undefined;
    return { selected: dayOf(selectedDate), first: dayOf(calendar.firstDate), last: dayOf(calendar.lastDate) };
  });
  /**
   * The groups that the customer has opened or closed himself. By default, only the first group with free times is
   * open.
   */
  private readonly openedGroups = signal<Partial<Record<TimeSlotGroup, boolean>>>({});
  /**
   * An empty group stays closed even if the customer opened it earlier. With no morning times but
   * some in the afternoon and evening, the afternoon opens by itself. If the customer closes it,
   * his false wins over the default, and the evening does not open in its place.
   */
  protected readonly groups = computed(() => {
    const selectedDate = this.selectedDate();
    const day = selectedDate && this.calendar()?.groupedTimeSlotsByDate.get(this.calendars.getDayKey(selectedDate));
    const groups = Object.values(TimeSlotGroup).map((id) => ({ id, slots: day?.[id] ?? [] }));
    const first = groups.find(({ slots }) => slots.length);
    return groups.map((group) => ({
      ...group,
      title: (group.slots.length ? TITLES : EMPTY_TITLES)[group.id],
      isExpanded: group.slots.length > 0 && (this.openedGroups()[group.id] ?? group === first),
    }));
  });

  protected selectDate(day: Day | undefined): void {
    const date = day && this.enabledDays().get(day);
    if (!date) return;
    this.selectedTimeSlotEmitter.emit(undefined);
    this.selectedDate.set(date);
  }

  protected openGroup(group: TimeSlotGroup, isOpen: boolean): void {
    this.openedGroups.update((opened) => ({ ...opened, [group]: isOpen }));
  }

  protected selectTimeSlot(slot: TimeSlot): void {
    this.selectedTimeSlotEmitter.emit(slot);
  }

  protected askForContact(): void {
    this.telemetry.trackUserAction({ type: MeetingTelemetryEvent.START_LEAD_FLOW_FROM_AVAILABLE_TIME_SLOTS_TEXT });
    this.startLeadFlow.emit();
  }
}
