import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import type { Size } from '../display/size';
import { KitSpinner } from '../display/spinner';
import { wording } from '../page/wording';

/** What comes: rows of a list, cards, the name and large amount that lead a page, a chart, a text; for anything else a spinner. */
export type PlaceholderShape = 'rows' | 'cards' | 'amount' | 'chart' | 'text' | 'spinner';

const COUNTS: Readonly<Record<PlaceholderShape, number>> = {
  rows: 3,
  cards: 2,
  amount: 2,
  chart: 6,
  text: 4,
  spinner: 1,
};
/** Shorter waits are over before anybody sees them. */
const DELAY = 300;
/** Parts of a page that load at the same time are one wait. */
const ONE_WAIT = 3000;
let lastSaid = -ONE_WAIT;

/** Stands where something loads, in the shape of what comes: keeps its room at once and is seen after 0.3 s. */
@Component({
  selector: 'kit-placeholder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSpinner],
  host: { class: 'kit-placeholder', '[class]': 'shape()', role: 'status' },
  template: `
    <span class="kit-hidden">{{ said() }}</span>
    <div class="kit-placeholder-shape" aria-hidden="true">
      @switch (shape()) {
        @case ('spinner') {
          <kit-spinner [size]="size()" />
        }
        @case ('rows') {
          @for (part of parts(); track part) {
            <div class="kit-placeholder-row">
              @if (avatar()) {
                <span class="kit-skeleton round"></span>
              }
              <div><span class="kit-skeleton"></span><span class="kit-skeleton"></span></div>
              <span class="kit-skeleton"></span>
            </div>
          }
        }
        @case ('cards') {
          @for (part of parts(); track part) {
            <div class="kit-card padding">
              <span class="kit-skeleton"></span><span class="kit-skeleton"></span><span class="kit-skeleton"></span>
            </div>
          }
        }
        @default {
          @for (part of parts(); track part) {
            <span class="kit-skeleton"></span>
          }
        }
      }
    </div>
  `,
})
export class KitPlaceholder {
  readonly shape = input<PlaceholderShape>('rows');
  /** How many rows, cards, columns or lines; the usual number of that shape if not given. */
  readonly count = input<number>();
  /** The rows start with a picture or an icon. */
  readonly avatar = input(false, { transform: booleanAttribute });
  /** What comes, as in "dine konti": is read aloud, not shown. */
  readonly what = input('');
  /** How large the spinner is. */
  readonly size = input<Size>('md');

  protected readonly parts = computed(() => Array.from({ length: this.count() ?? COUNTS[this.shape()] }, (_, i) => i));
  private readonly isSaid = signal(false);
  private readonly loading = wording('Henter', 'Loading');
  protected readonly said = computed(() => (this.isSaid() ? `${this.loading} ${this.what()}`.trim() : ''));

  constructor() {
    const timer = setTimeout(() => {
      const now = performance.now();
      this.isSaid.set(now - lastSaid >= ONE_WAIT);
      if (this.isSaid()) lastSaid = now;
    }, DELAY);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
