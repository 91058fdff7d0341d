import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { KitButton } from '../display/button';
import { KitEmptyState, type StateSize } from '../display/empty-state';
import { KitFooter } from '../page/footer';
import { wording } from '../page/wording';
import type { ThemeColor } from '../theme';

/**
 * `done`: the bank has done it. `refused`: it was certainly not done. `unknown`: the bank's answer was lost, so it may
 * have been done.
 */
export type Outcome = 'done' | 'refused' | 'unknown';

const LOOKS: Readonly<Record<Outcome, { icon: string; color: ThemeColor }>> = {
  done: { icon: 'checkmark-selected', color: 'success' },
  refused: { icon: 'warning', color: 'danger' },
  unknown: { icon: 'clock', color: 'warning' },
};

/** Screen readers read a live region only if it was in the page before its text. */
const READ_AFTER_MS = 150;

/**
 * Shows the result of an order or a change, and screen readers read it aloud. `happened` is one sentence with the
 * amount, the receiver or the time. If the outcome is unknown, use `subtitle` to say where the customer can check
 * before he tries again. Further buttons and a receipt are its content.
 */
@Component({
  selector: 'kit-outcome',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitFooter],
  host: { class: 'kit-outcome', '[class.has-happened]': '!!happened()', '[attr.title]': 'null' },
  template: `
    <p class="kit-hidden" role="status">{{ spokenText() }}</p>
    <kit-empty-state
      [iconName]="look().icon"
      [themeColor]="look().color"
      [size]="size()"
      [title]="title()"
      [subtitle]="happened() || subtitle()"
    >
      @if (happened() && subtitle()) {
        <p>{{ subtitle() }}</p>
      }
      <ng-content />
    </kit-empty-state>
    @if (finishes.observed) {
      <kit-footer>
        <button kitButton size="lg" data-testid="finish" (click)="finishes.next()">{{ finishText }}</button>
      </kit-footer>
    }
  `,
})
export class KitOutcome {
  readonly outcome = input.required<Outcome>();
  readonly title = input.required<string>();
  readonly happened = input('');
  readonly subtitle = input('');
  readonly size = input<StateSize>('page');
  protected readonly finishText = wording('Færdig', 'Done');
  protected readonly finishes = new Subject<void>();
  /** The main button at the bottom of the page or modal. It is shown only if this output has a listener. */
  readonly finish = outputFromObservable(this.finishes);

  protected readonly look = computed(() => LOOKS[this.outcome()]);
  private readonly isRead = signal(false);
  protected readonly spokenText = computed(() =>
    this.isRead() ? [this.title(), this.happened(), this.subtitle()].filter(Boolean).join(' ') : '',
  );

  constructor() {
    const timer = setTimeout(() => this.isRead.set(true), READ_AFTER_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
