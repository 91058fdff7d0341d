/*
 * Turns a flat list of free times into what a calendar needs: the times by day and part of the
 * day, the selectable days and the limits of the range. Days and hours are those of Copenhagen,
 * wherever the browser is. One pass over the list fills everything, and the list itself is left as
 * it is.
 */
import { Injectable } from '@angular/core';
import type { TimeSlot } from '../gateway/contract';
import { formatMeetingTime } from '../gateway/meeting-time';

/** A part of the day. */
export enum TimeSlotGroup {
  MORNING = 'MORNING',
  AFTERNOON = 'AFTERNOON',
  EVENING = 'EVENING',
}

type GroupedTimeSlots = Partial<Record<TimeSlotGroup, TimeSlot[]>>;

export interface MeetingCalendar {
  /** The free times by day. `getDayKey` returns the key of a day. */
  readonly groupedTimeSlotsByDate: ReadonlyMap<string, GroupedTimeSlots>;
  /** The first free time of each day. */
  readonly enabledDates: readonly Date[];
  readonly selectedDate: Date;
  readonly selectedTimeSlot?: TimeSlot;
  readonly firstDate: Date;
  readonly lastDate: Date;
}

@Injectable({ providedIn: 'root' })
export class MeetingCalendarService {
  /**
   * The key follows the locale of the browser, so compare it just with other keys from `getDayKey`
   * and don't parse it. 23:30 UTC on 5 March has the key of 6 March.
   */
  private readonly days = new Intl.DateTimeFormat(undefined, { timeZone: 'Europe/Copenhagen' });

  /** Selects the day of the earliest free time. `slots` must not be empty. */
  getInitialCalendar(slots: readonly TimeSlot[]): MeetingCalendar {
    const groupedTimeSlotsByDate = new Map<string, GroupedTimeSlots>();
    const enabledDates: Date[] = [];
    let firstDate = slots[0].start;
    let lastDate = slots.at(-1)!.end;
    for (const slot of slots) {
      if (slot.start < firstDate) firstDate = slot.start;
      if (slot.end > lastDate) lastDate = slot.end;
      const key = this.getDayKey(slot.start);
      let groups = groupedTimeSlotsByDate.get(key);
      if (!groups) {
        groupedTimeSlotsByDate.set(key, (groups = {}));
        // The slot met first gives the date of its day, so the order of `slots` matters here,
        // unlike for `firstDate` and `lastDate`.
        enabledDates.push(slot.start);
      }
      (groups[this.getTimeSlotGroup(slot)] ??= []).push(slot);
    }
    return { groupedTimeSlotsByDate, enabledDates, selectedDate: firstDate, firstDate, lastDate };
  }

  getDayKey(date: Date): string {
    return this.days.format(date);
  }

  getTimeSlotGroup({ start }: TimeSlot): TimeSlotGroup {
    // The limits are Copenhagen hours: 10:30 UTC in March is 11:30 and so morning, 11:00 UTC is
    // 12:00 and so afternoon, and 17:00 UTC is 18:00 and so evening.
    const hour = Number(formatMeetingTime(start, 'H'));
    if (hour < 12) return TimeSlotGroup.MORNING;
    return hour < 18 ? TimeSlotGroup.AFTERNOON : TimeSlotGroup.EVENING;
  }
}
