import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonRange } from '@ionic/angular';
import type { AnswerChange } from '../contract';

/** A slider between two ends. */
@Component({
  selector: 'tmq-oip-range',
  imports: [IonRange],
  template: `
    <ion-range
      id="range-slider"
      snaps
      [attr.aria-label]="label()"
      [min]="minValue()"
      [max]="maxValue()"
      [ticks]="ticks()"
      [value]="initialValue()"
      (ionInput)="move($event.detail.value)"
      (ionKnobMoveEnd)="letGo($event.detail.value)"
    />
    <div class="ends kit-text-sm kit-muted">
      <span>{{ minLabel() }}</span>
      <span>{{ maxLabel() }}</span>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    :host(.has-padding) {
      padding: 0 var(--kit-space-xs) var(--kit-space-xs);
    }
    .ends {
      display: flex;
      justify-content: space-between;
      gap: var(--kit-space-s);
    }
    .ends > :last-child {
      text-align: end;
    }
  `,
  host: { '[class.has-padding]': 'hasPadding()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeComponent {
  readonly minValue = input.required<number>();
  readonly maxValue = input.required<number>();
  /** Below `minValue` before there is an answer. */
  readonly initialValue = input.required<number>();
  readonly minLabel = input('');
  readonly maxLabel = input('');
  readonly ticks = input(false, { transform: booleanAttribute });
  readonly hasPadding = input(false, { transform: booleanAttribute });
  readonly controlName = input<string>();
  /** Screen readers call the field so. */
  readonly label = input('');
  /** The bare position without a `controlName`. */
  readonly rangeChange = output<AnswerChange | number>();

  private reported?: number;

  /** The slider also tells of positions that the page sets. */
  protected move(position: unknown): void {
    if (typeof position === 'number' && position !== this.initialValue()) this.report(position);
  }

  /** Who takes the knob and leaves it where it was has answered too. */
  protected letGo(position: unknown): void {
    if (typeof position === 'number' && position !== this.reported) this.report(position);
  }

  private report(position: number): void {
    this.reported = position;
    const controlName = this.controlName();
    this.rangeChange.emit(controlName ? { controlName, value: position } : position);
  }
}
