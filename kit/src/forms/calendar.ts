import { ChangeDetectionStrategy, Component, input, model, signal } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import type { Day } from './days';

/** A month at a time, to choose a day from. */
@Component({
  selector: 'kit-calendar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: KitCalendar, multi: true }],
  template: `
    <input
      type="date"
      [value]="day() ?? ''"
      [min]="min() ?? ''"
      [max]="max() ?? ''"
      [disabled]="isDisabled()"
      (change)="choose($any($event.target).value)"
    />
  `,
})
export class KitCalendar implements ControlValueAccessor {
  readonly day = model<Day>();
  readonly min = input<Day>();
  readonly max = input<Day>();
  readonly dayEnabled = input<(day: Day) => boolean>(() => true);
  protected readonly isDisabled = signal(false);
  private changed: (day: Day) => void = () => {};
  private touched: () => void = () => {};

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

  protected choose(day: Day): void {
    if (!day || !this.dayEnabled()(day)) return;
    this.day.set(day);
    this.changed(day);
    this.touched();
  }
}
