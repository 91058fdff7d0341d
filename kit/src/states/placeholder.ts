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

/** The shape of the content that is loading. `amount` is a name with a large amount, as at the top of a page. */
export type PlaceholderShape = 'rows' | 'cards' | 'amount' | 'chart' | 'text' | 'spinner';

const COUNTS: Readonly<Record<PlaceholderShape, number>> = {
  rows: 3,
  cards: 2,
  amount: 2,
  chart: 6,
  text: 4,
  spinner: 1,
};
/** In ms; the placeholder of a shorter wait stays invisible. */
const DELAY_MS = 300;
/** In ms: if several parts of a page load within this time, screen readers read only one message. */
const QUIET_MS = 3000;
let lastAnnounced = -QUIET_MS;

/**
 * Shown while content is loading, in the shape of that content. It takes up its space at once but becomes visible after
 * 0.3 s.
 */
@Component({
  selector: 'kit-placeholder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSpinner],
  host: { class: 'kit-placeholder', '[class]': 'shape()', role: 'status' },
  template: `
    <span class="kit-hidden">{{ announcement() }}</span>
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
  /** The number of rows, cards, columns or lines. Each shape has its own default. */
  readonly count = input<number>();
  /** Whether the rows start with a picture or an icon. */
  readonly avatar = input(false, { transform: booleanAttribute });
  /** What is loading, such as "dine konti". Only screen readers read it. */
  readonly what = input('');
  /** The size of the spinner. */
  readonly size = input<Size>('md');

  protected readonly parts = computed(() => Array.from({ length: this.count() ?? COUNTS[this.shape()] }, (_, i) => i));
  private readonly isAnnounced = signal(false);
  private readonly loading = wording('Henter', 'Loading');
  protected readonly announcement = computed(() => (this.isAnnounced() ? `${this.loading} ${this.what()}`.trim() : ''));

  constructor() {
    const timer = setTimeout(() => {
      const now = performance.now();
      this.isAnnounced.set(now - lastAnnounced >= QUIET_MS);
      if (this.isAnnounced()) lastAnnounced = now;
    }, DELAY_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
