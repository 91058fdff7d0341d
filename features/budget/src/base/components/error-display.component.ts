/*
 * Fills the page with a translated warning and a retry button. It loads nothing itself: a click on
 * the button only emits `retrySelect`, and the parent has to start the loading again and remove
 * this component when it succeeds. The alert role lets screen readers announce the message.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Shown in place of the page's content if it could not be loaded. */
@Component({
  selector: 'app-error-display',
  imports: [KitEmptyState, TranslatePipe],
  host: { role: 'alert' },
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: center;
      min-height: 60vh;
    }
  `,
  template: `
    <kit-empty-state
      themeColor="warning"
      size="page"
      [iconName]="iconName()"
      [title]="'micro.budget.error-display.title' | translate"
      [subtitle]="'micro.budget.error-display.sub-title' | translate"
      [retryText]="'micro.budget.error-display.retry' | translate"
      (retry)="retrySelect.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorDisplayComponent {
  readonly iconName = input('warning');
  readonly retrySelect = output();
}
