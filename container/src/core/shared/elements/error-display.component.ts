import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import { Subject } from 'rxjs';
import type { GatewayError } from '../../gateway/contract';

/**
 * Shown instead of content that could not be loaded. If the parent listens to `retrySelect`, the customer can try
 * again. If the app has no text for the message, only the title is shown.
 */
@Component({
  selector: 'tmq-error-display',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  host: { role: 'alert' },
  template: `
    @if (error(); as error) {
      @let message = error.messageId | translate;
      <kit-empty-state
        size="page"
        themeColor="warning"
        [iconName]="iconName()"
        [title]="'error.general.title' | translate"
        [subtitle]="message === error.messageId ? subtitle() : message"
      >
        @if (retries.observed) {
          <button kitButton attentionLevel="3" (click)="retries.next()">{{ buttonTextKey() | translate }}</button>
        }
      </kit-empty-state>
    }
  `,
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorDisplayComponent {
  readonly error = input<Pick<GatewayError, 'messageId'> | null>();
  /** Shown if the error has no text of its own. */
  readonly subtitle = input('');
  readonly iconName = input('warning');
  readonly buttonTextKey = input('error.general.retry');

  protected readonly retries = new Subject<void>();
  readonly retrySelect = outputFromObservable(this.retries);
}
