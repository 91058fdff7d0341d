import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonRange } from '@ionic/angular';
import type { AnswerChange } from '../contract';

/** A slider with a label at both ends. */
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
  /** Less than `minValue` if there is no answer yet. */
  readonly initialValue = input.required<number>();
  readonly minLabel = input('');
  readonly maxLabel = input('');
  readonly ticks = input(false, { transform: booleanAttribute });
  readonly hasPadding = input(false, { transform: booleanAttribute });
  readonly controlName = input<string>();
  /** The slider's name for screen readers. */
  readonly label = input('');
  /** Without a `controlName`, emits only the position. */
  readonly rangeChange = output<AnswerChange | number>();

  private reported?: number;

  /** Ignores positions that the page has set: `ion-range` fires `ionInput` for those, too. */
  protected move(position: unknown): void {
    if (typeof position === 'number' && position !== this.initialValue()) this.report(position);
  }

  /** If the customer touches the knob but doesn't move it, the current position is his answer. */
  protected letGo(position: unknown): void {
    if (typeof position === 'number' && position !== this.reported) this.report(position);
  }

  private report(position: number): void {
    this.reported = position;
    const controlName = this.controlName();
    this.rangeChange.emit(controlName ? { controlName, value: position } : position);
  }
}
