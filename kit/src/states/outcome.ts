import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { KitEmptyState, type StateSize } from '../display/empty-state';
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
 * What has become of something that the customer ordered or changed, seen and heard. Where it is unknown, the subtitle says
 * where to look before trying again. Buttons and a receipt are its content.
 */
@Component({
  selector: 'kit-outcome',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitEmptyState],
  host: { class: 'kit-outcome', '[attr.title]': 'null' },
  template: `
    <p class="kit-hidden" role="status">{{ said() }}</p>
    <kit-empty-state
      [iconName]="look().icon"
      [themeColor]="look().color"
      [size]="size()"
      [title]="title()"
      [subtitle]="subtitle()"
    >
      <ng-content />
    </kit-empty-state>
  `,
})
export class KitOutcome {
  readonly outcome = input.required<Outcome>();
  readonly title = input.required<string>();
  readonly subtitle = input('');
  readonly size = input<StateSize>('page');

  protected readonly look = computed(() => LOOKS[this.outcome()]);
  private readonly isHeard = signal(false);
  protected readonly said = computed(() => (this.isHeard() ? `${this.title()} ${this.subtitle()}`.trim() : ''));

  constructor() {
    const timer = setTimeout(() => this.isHeard.set(true), SAID_AFTER_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
