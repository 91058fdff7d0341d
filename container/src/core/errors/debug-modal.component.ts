/*
 * Shown as a modal by `GeneralErrorHandlerService`, which imports it only when debug mode is on
 * and passes both inputs as component props.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle } from '@tx-q7700/kit';

/** Shows developers everything that is known about an error. */
@Component({
  selector: 'tmq-debug-modal',
  imports: [KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'error.debug.title' | translate }}</kit-title>
    <p class="kit-muted">{{ 'error.debug.replay-id' | translate }}: {{ replayId() }}</p>
    <pre>{{ errorMessage() }}</pre>
  `,
  styles: `
    pre {
      font-size: var(--kit-font-size-sm);
      overflow-wrap: anywhere;
      white-space: pre-wrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebugModalComponent {
  /**
   * Must already be text, because the template prints it as it is. The service makes it with
   * `stringifyError`, which also handles circular objects.
   */
  readonly errorMessage = input.required<string>();
  readonly replayId = input.required<string>();
}
