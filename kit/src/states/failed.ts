import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { KitButton } from '../display/button';
import { KitEmptyState, type StateSize } from '../display/empty-state';
import { KitIcon } from '../icons';
import { wording } from '../page/wording';

/**
 * Something could not be fetched. Says what (by `what`, or by a `title` of the page's own; one of them is required), and
 * offers to try again. What is known already stays on the page: with `kept` this is a notice above it, else it stands in
 * place of what is missing.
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
            [class.is-busy]="busy()"
            (click)="retry.emit()"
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
        <button kitButton data-testid="try-again" attentionLevel="3" [class.is-busy]="busy()" (click)="retry.emit()">
          <kit-icon name="update" />{{ retryText() }}
        </button>
        <ng-content />
      </kit-empty-state>
    }
  `,
})
export class KitFailed {
  /** What is missing, in the middle of a sentence: "dine konti". */
  readonly what = input('');
  readonly title = input('');
  /** What still holds, or what else helps. */
  readonly subtitle = input('');
  readonly size = input<StateSize>('part');
  readonly kept = input(false, { transform: booleanAttribute });
  /** True while it is being tried again. */
  readonly busy = input(false, { transform: booleanAttribute });
  readonly retryText = input(wording('Prøv igen', 'Try again'));
  readonly retry = output();

  private readonly start = wording('Vi kan ikke hente', 'We can’t load');
  protected readonly heading = computed(() => this.title() || `${this.start} ${this.what()}`);
  protected readonly keptText = wording('Du ser det, vi hentede sidst.', 'This is what we loaded last.');
}
