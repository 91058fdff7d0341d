/*
 * Lets the customer page through months or years and choose a day, alone through `day` or as a
 * form control. `firstOfMonth` decides which page is open: it follows the chosen day, but turning,
 * opening a month and the arrow keys overwrite it until `day`, `min` or `max` changes. The
 * heading, the days, the months and the tab stop are all computed from it. Days are "yyyy-MM-dd"
 * strings, so comparing them as text compares them as dates.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  LOCALE_ID,
  model,
  signal,
  untracked,
} from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { KitButton } from '../display';
import { KitIcon } from '../icons';
import { addDays, addMonths, type Day, toDate, today } from './days';

/**
 * Must be a Monday: the weekday names count up from it, and `days` numbers its columns from Monday
 * as 1.
 */
const MONDAY = '2024-01-01';
/**
 * `onKey` looks up the pressed key here. `findNearest` also uses the left and right steps to
 * search day by day.
 */
const STEPS: Readonly<Record<string, (day: Day) => Day>> = {
  ArrowLeft: (day) => addDays(day, -1),
  ArrowRight: (day) => addDays(day, 1),
  ArrowUp: (day) => addDays(day, -7),
  ArrowDown: (day) => addDays(day, 7),
  PageUp: (day) => addMonths(day, -1),
  PageDown: (day) => addMonths(day, 1),
};

/** Shows one month to choose a day from. A press on the heading shows the months of the year. */
@Component({
  selector: 'kit-calendar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitIcon],
  host: { class: 'kit-calendar', role: 'group' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: KitCalendar, multi: true }],
  template: `
    <div class="kit-calendar-nav">
      <button
        kitButton
        iconOnly
        class="plain"
        [attr.aria-label]="words.previous"
        [attr.aria-disabled]="!canTurn(-1)"
        (click)="turn(-1)"
      >
        <kit-icon class="back" name="arrow-more" />
      </button>
      <button
        kitButton
        class="plain"
        aria-live="polite"
        [attr.aria-expanded]="showsMonths()"
        (click)="showsMonths.set(!showsMonths())"
      >
        {{ heading() }} <kit-icon class="down" name="arrow-more" size="xs" />
      </button>
      <button
        kitButton
        iconOnly
        class="plain"
        [attr.aria-label]="words.next"
        [attr.aria-disabled]="!canTurn(1)"
        (click)="turn(1)"
      >
        <kit-icon name="arrow-more" />
      </button>
    </div>
    @if (showsMonths()) {
      <div class="kit-calendar-months">
        @for (month of months(); track month.first) {
          <button
            type="button"
            [attr.aria-pressed]="month.first === firstOfMonth()"
            [disabled]="month.isDisabled"
            (click)="openMonth(month.first)"
          >
            {{ month.name }}
          </button>
        }
      </div>
    } @else {
      <div class="kit-calendar-grid">
        @for (weekday of weekdays; track weekday.name) {
          <abbr [title]="weekday.name">{{ weekday.short }}</abbr>
        }
        @for (each of days(); track each.day) {
          <button
            type="button"
            [style.grid-column-start]="$first ? each.weekday : null"
            [attr.data-day]="each.day"
            [attr.aria-label]="each.name"
            [attr.aria-pressed]="each.day === day()"
            [tabIndex]="each.day === tabStop() ? 0 : -1"
            [disabled]="each.isDisabled"
            (click)="choose(each.day)"
            (keydown)="onKey($event)"
          >
            {{ each.number }}
          </button>
        }
      </div>
    }
  `,
})
export class KitCalendar implements ControlValueAccessor {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly locale = inject(LOCALE_ID);

  readonly day = model<Day>();
  readonly min = input<Day>();
  readonly max = input<Day>();
  /**
   * Asked only about days from `min` to `max`, and not while the whole control is disabled.
   */
  readonly dayEnabled = input<(day: Day) => boolean>(() => true);

  protected readonly words = this.locale.startsWith('da')
    ? { previous: 'Forrige', next: 'Næste' }
    : { previous: 'Previous', next: 'Next' };
  /**
   * Calls `write`, which needs `locale`, so that field must be initialized before this one.
   */
  protected readonly weekdays = Array.from({ length: 7 }, (_, index) => {
    const name = capitalize(this.write(addDays(MONDAY, index), { weekday: 'long' }));
    return { name, short: name.slice(0, 2) };
  });

  /**
   * Disables every day, but the customer can still turn the pages.
   */
  protected readonly isDisabled = signal(false);
  protected readonly showsMonths = signal(false);
  /** The month of the chosen day. If no day is chosen, the month of the enabled day nearest to today. */
  protected readonly firstOfMonth = linkedSignal(() => {
    // Read outside `untracked`, so a change of `min` or `max` does open the matching month again.
    const start = this.clamp(today());
    // `untracked`: if the enabled days change, the calendar must stay on the month that the customer opened.
    return monthOf(this.day() ?? untracked(() => this.findNearest(start)));
  });

  protected readonly heading = computed(() =>
    this.showsMonths()
      ? this.firstOfMonth().slice(0, 4)
      : capitalize(this.write(this.firstOfMonth(), { month: 'long', year: 'numeric' })),
  );
  /**
   * The weekday formula moves Sunday from 0 to 7. 2024-02-01 is a Thursday: (4 + 6) % 7 + 1 = 4,
   * so it starts in the fourth column. Only the first day gets a column; the others flow after it.
   */
  protected readonly days = computed(() => {
    const [first, next] = [this.firstOfMonth(), addMonths(this.firstOfMonth(), 1)];
    const days = [];
    for (let day = first; day < next; day = addDays(day, 1))
      days.push({
        day,
        number: Number(day.slice(8)),
        weekday: ((toDate(day, 'utc').getUTCDay() + 6) % 7) + 1,
        name: this.write(day, { weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' }),
        isDisabled: !this.isEnabled(day),
      });
    return days;
  });
  protected readonly months = computed(() =>
    Array.from({ length: 12 }, (_, index) => {
      // Keeps the year and its hyphen: "2024-" with index 2 becomes "2024-03-01".
      const first = `${this.firstOfMonth().slice(0, 5)}${`${index + 1}`.padStart(2, '0')}-01`;
      return {
        first,
        name: capitalize(this.write(first, { month: 'short' })),
        isDisabled: !this.isWithinBounds(first, 'month'),
      };
    }),
  );
  /** The day that the Tab key focuses; the arrow keys move from there. */
  protected readonly tabStop = computed(() => {
    const enabled = this.days().filter(({ isDisabled }) => !isDisabled);
    // The chosen day may be disabled or on another page; then the first enabled day takes its
    // place. If no day is enabled, Tab skips the grid.
    return (enabled.find(({ day }) => day === this.day()) ?? enabled[0])?.day;
  });

  /**
   * Does nothing until a form registers its callbacks, so `choose` also works without a form.
   */
  private changed: (day: Day) => void = () => {};
  private touched: () => void = () => {};

  /**
   * Does not call `changed`, because the value comes from the form itself.
   */
  writeValue(day: Day | null | undefined): void {
    this.day.set(day ?? undefined);
  }

  registerOnChange(changed: (day: Day) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  /** Chooses the day as a press on it does. Ignores a disabled day. */
  choose(day: Day): void {
    if (!this.isEnabled(day)) return;
    this.day.set(day);
    this.changed(day);
    this.touched();
  }

  /**
   * While months are shown, only the years are compared. With a `min` of 2024-11-15, the customer
   * can go back from 2025 to 2024 although January 2024 lies before `min`.
   */
  protected canTurn(direction: 1 | -1): boolean {
    return this.isWithinBounds(this.turned(direction), this.showsMonths() ? 'year' : 'month');
  }

  /** At the last page the buttons only look disabled: a disabled button would lose the focus. */
  protected turn(direction: 1 | -1): void {
    // `aria-disabled` does not stop clicks, so the check must be here as well.
    if (!this.canTurn(direction)) return;
    // Clamping keeps the page in range: going back to 2024 with a `min` of 2024-11-15 opens
    // November, not January.
    this.firstOfMonth.set(monthOf(this.clamp(this.turned(direction))));
  }

  protected openMonth(first: Day): void {
    this.firstOfMonth.set(first);
    this.showsMonths.set(false);
    // If the month has no enabled day, the heading button gets the focus instead.
    this.focusWhenShown('.kit-calendar-grid [tabindex="0"], [aria-expanded]');
  }

  /**
   * Moves the focus without choosing the day. Other keys keep their normal effect, so Enter and
   * Space still press the button.
   */
  protected onKey(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    const from = (event.target as HTMLElement).dataset['day'];
    if (!step || !from) return;
    event.preventDefault();
    // Repeats the same step over disabled days: with weekends disabled, the right arrow goes from
    // Friday to Monday. If nothing is found, the focus stays.
    const day = this.findEnabled(step(from), step);
    if (!day) return;
    this.firstOfMonth.set(monthOf(day));
    this.focusWhenShown(`[data-day="${day}"]`);
  }

  /** The pressed button may have been replaced, so this waits until the new content is rendered and focuses that. */
  private focusWhenShown(selector: string): void {
    // Takes the last match, because the heading button also matches in `openMonth` and stands
    // before the grid.
    setTimeout(() => [...this.host.querySelectorAll<HTMLElement>(selector)].at(-1)?.focus());
  }

  /** The first day of the next or previous page. A page is a month, or a year while the customer chooses a month. */
  private turned(direction: 1 | -1): Day {
    return addMonths(this.firstOfMonth(), this.showsMonths() ? 12 * direction : direction);
  }

  private findNearest(start: Day): Day {
    // Looks ahead first, so a later day wins even if an earlier one is closer: from a disabled
    // Saturday it takes Monday, not Friday. Without any enabled day it returns `start`.
    return this.findEnabled(start, STEPS['ArrowRight']!) ?? this.findEnabled(start, STEPS['ArrowLeft']!) ?? start;
  }

  private findEnabled(day: Day, step: (day: Day) => Day): Day | undefined {
    // Stops at the first day outside the range. The limit of 366 tries ends the search when there
    // is no bound in that direction.
    for (let tries = 0; tries < 366 && day === this.clamp(day); tries++) {
      if (this.isEnabled(day)) return day;
      day = step(day);
    }
    return undefined;
  }

  private isEnabled(day: Day): boolean {
    return !this.isDisabled() && day === this.clamp(day) && this.dayEnabled()(day);
  }

  /** Whether the month or year overlaps the range from `min` to `max`. */
  private isWithinBounds(first: Day, period: 'month' | 'year'): boolean {
    // Compares only the year or the year and month, so a month counts even if just one of its days
    // is in range.
    const length = period === 'year' ? 4 : 7;
    const [min, max] = [this.min() ?? '', this.max() ?? '9999-12-31'];
    return first.slice(0, length) >= min.slice(0, length) && first.slice(0, length) <= max.slice(0, length);
  }

  private clamp(day: Day): Day {
    const [min, max] = [this.min(), this.max()];
    if (min && day < min) return min;
    return max && day > max ? max : day;
  }

  private write(day: Day, format: Intl.DateTimeFormatOptions): string {
    // Reads and writes the day in UTC; otherwise the device's time zone could shift it to a
    // neighbouring day.
    return toDate(day, 'utc').toLocaleDateString(this.locale, { ...format, timeZone: 'UTC' });
  }
}

const monthOf = (day: Day): Day => `${day.slice(0, 8)}01`;
/**
 * Danish writes the names of months and weekdays in lower case, also where they stand alone as
 * here.
 */
const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);
