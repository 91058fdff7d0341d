import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  NgZone,
  output,
  signal,
} from '@angular/core';
import { KitButton } from '../display/button';
import { KitEmptyState, type StateSize } from '../display/empty-state';
import { KitIcon } from '../icons';
import { wording } from '../page/wording';

/** How long the button shows a press, even if the new attempt fails at once or `busy` isn't set. */
const SHOWN_MS = 1000;

/**
 * Tells the customer that something could not be loaded, and offers to try again. Set `what` or `title`. If older data
 * is still shown, set `kept`: the message is then a small notice above it. Otherwise it replaces the missing content.
 */
@Component({
  selector: 'kit-failed[what], kit-failed[title]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitIcon],
  host: { class: 'kit-failed', role: 'alert', '[attr.title]': 'null' },
  template: `
    @if (kept()) {
      <div class="kit-notice warning">
        <kit-icon name="warning" />
        <div class="kit-failed-kept">
          <div>
            <p class="kit-bold">{{ heading() }}</p>
            <p>{{ subtitle() || keptText }}</p>
          </div>
          <button
            kitButton
            data-testid="try-again"
            attentionLevel="3"
            size="sm"
            [class.is-busy]="busy() || isPressed()"
            (click)="tryAgain()"
          >
            {{ retryText() }}
          </button>
        </div>
      </div>
    } @else {
      <kit-empty-state
        iconName="warning"
        themeColor="warning"
        [size]="size()"
        [title]="heading()"
        [subtitle]="subtitle()"
      >
        <button
          kitButton
          data-testid="try-again"
          attentionLevel="3"
          [class.is-busy]="busy() || isPressed()"
          (click)="tryAgain()"
        >
          <kit-icon name="update" />{{ retryText() }}
        </button>
        <ng-content />
      </kit-empty-state>
    }
  `,
})
export class KitFailed {
  /** What is missing, in Danish or English, as it is written in the middle of a sentence: "dine konti". */
  readonly what = input('');
  readonly title = input('');
  /** Further information, for example what still works or what else helps. */
  readonly subtitle = input('');
  readonly size = input<StateSize>('part');
  readonly kept = input(false, { transform: booleanAttribute });
  /** Set it to true during the new attempt. */
  readonly busy = input(false, { transform: booleanAttribute });
  readonly retryText = input(wording('Prøv igen', 'Try again'));
  readonly retry = output();

  private readonly start = wording('Vi kan ikke hente', 'We can’t load');
  protected readonly heading = computed(() => this.title() || `${this.start} ${this.what()}`);
  protected readonly keptText = wording('Du ser det, vi hentede sidst.', 'This is what we loaded last.');
  protected readonly isPressed = signal(false);
  private readonly zone = inject(NgZone);

  protected tryAgain(): void {
    this.isPressed.set(true);
    // Outside the zone, so that the application doesn't count as busy meanwhile.
    this.zone.runOutsideAngular(() => setTimeout(() => this.isPressed.set(false), SHOWN_MS));
    this.retry.emit();
  }
}
