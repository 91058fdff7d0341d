import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import { Subject } from 'rxjs';
import type { GatewayError } from '../../gateway/contract';

/**
 * Stands in place of what could not be loaded; with a listener on `retrySelect` the customer can try again. A message for
 * which the app has no text is not shown.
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
  /** What could not be done, for an error that has no text. */
  readonly subtitle = input('');
  readonly iconName = input('warning');
  readonly buttonTextKey = input('error.general.retry');

  protected readonly retries = new Subject<void>();
  readonly retrySelect = outputFromObservable(this.retries);
}
