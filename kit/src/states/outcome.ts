import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { KitButton } from '../display/button';
import { KitEmptyState, type StateSize } from '../display/empty-state';
import { KitFooter } from '../page/footer';
import { wording } from '../page/wording';
import type { ThemeColor } from '../theme';

/** Done; not done, for sure; or nobody can tell yet: the answer got lost, and it may have been done all the same. */
export type Outcome = 'done' | 'refused' | 'unknown';

const LOOKS: Readonly<Record<Outcome, { icon: string; color: ThemeColor }>> = {
  done: { icon: 'checkmark-selected', color: 'success' },
  refused: { icon: 'warning', color: 'danger' },
  unknown: { icon: 'clock', color: 'warning' },
};

/** A live region is heard only when it stood before its text came. */
const SAID_AFTER_MS = 150;

/**
 * What has become of something that the customer ordered or changed, seen and heard: `happened` tells it in one sentence
 * (how much, to whom, when). Where it is unknown, the subtitle says where to look before trying again. Further buttons and
 * a receipt are its content.
 */
@Component({
  selector: 'kit-outcome',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitFooter],
  host: { class: 'kit-outcome', '[class.has-happened]': '!!happened()', '[attr.title]': 'null' },
  template: `
    <p class="kit-hidden" role="status">{{ said() }}</p>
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
  /** The main button, at the bottom of page or modal, shows only where somebody listens to this. */
  readonly finish = outputFromObservable(this.finishes);

  protected readonly look = computed(() => LOOKS[this.outcome()]);
  private readonly isHeard = signal(false);
  protected readonly said = computed(() =>
    this.isHeard() ? [this.title(), this.happened(), this.subtitle()].filter(Boolean).join(' ') : '',
  );

  constructor() {
    const timer = setTimeout(() => this.isHeard.set(true), SAID_AFTER_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
