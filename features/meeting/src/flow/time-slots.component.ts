/*
 * Shows free times as buttons in a grid of two columns and emits the one that is clicked. The
 * parent keeps the selection and passes it back. A slot is recognized by identity, so
 * `selectedTimeSlot` must be the same object as in `timeSlots`; an equal copy would not be
 * highlighted.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KitButton } from '@tx-q7700/kit';
import type { TimeSlot } from '../gateway/contract';
import { formatMeetingTime } from '../gateway/meeting-time';

/** The free times in a part of the day: full hours on the left, half hours on the right. */
@Component({
  selector: 'boo-time-slots',
  imports: [KitButton],
  template: `
    @for (place of places(); track place.slot) {
      <button
        kitButton
        [attentionLevel]="place.slot === selectedTimeSlot() ? 1 : 3"
        [themeColor]="place.slot === selectedTimeSlot() ? 'dark' : undefined"
        [attr.aria-pressed]="place.slot === selectedTimeSlot()"
        [style.grid-area]="place.row + ' / ' + place.column"
        (click)="selectedTimeSlotEvent.emit(place.slot)"
      >
        {{ place.text }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 8px;
    }
    .kit-button {
      padding-inline: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeSlotsComponent {
  readonly timeSlots = input.required<readonly TimeSlot[]>();
  readonly selectedTimeSlot = input<TimeSlot>();
  readonly selectedTimeSlotEvent = output<TimeSlot>();

  protected readonly places = computed(() => {
    const slots = this.timeSlots().map((slot) => {
      // The hour and the column are taken from the formatted text, so they follow Copenhagen time
      // like the label. "9:30" gives hour 9 and column 2.
      const [start, end] = [slot.start, slot.end].map((time) => formatMeetingTime(time, 'H:mm'));
      return { slot, text: `${start} - ${end}`, hour: parseInt(start), column: start.endsWith(':00') ? 1 : 2 };
    });
    // Rows count from the earliest hour: 9:00, 9:30 and 11:00 get the cells 1 / 1, 1 / 2 and 3 /
    // 1, which leaves row 2 empty. Without slots the minimum is Infinity, but then no row is
    // calculated from it.
    const firstHour = Math.min(...slots.map(({ hour }) => hour));
    return slots.map(({ hour, ...place }) => ({ ...place, row: hour - firstHour + 1 }));
  });
}
