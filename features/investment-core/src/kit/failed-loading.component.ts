/*
 * Translates a title and a message, hands them to the kit's failure view and passes its retry
 * event on to the page. The host's `title` attribute is removed, because the browser would show
 * the raw translation key as a tooltip.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed, type StateSize } from '@tx-q7700/kit';

/** Shown in place of content that could not be loaded. */
@Component({
  selector: 'cx3-investment-failed-loading',
  imports: [KitFailed, TranslatePipe],
  host: { class: 'kit-contents', '[attr.title]': 'null' },
  template: `
    <kit-failed
      [size]="size()"
      [title]="title() || 'investment.default-empty-state-title' | translate"
      [subtitle]="message() || 'investment.default-empty-state-message' | translate"
      (retry)="retry.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FailedLoadingComponent {
  /** `title` and `message` are translation keys. */
  readonly title = input<string>();
  /**
   * An empty or missing key falls back to the general text.
   */
  readonly message = input<string>();
  readonly size = input<StateSize>('part');
  readonly retry = output();
}
