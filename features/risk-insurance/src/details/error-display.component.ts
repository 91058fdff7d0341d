import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Shown instead of a page that could not be loaded. */
@Component({
  selector: 'error-display',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      size="page"
      themeColor="warning"
      [iconName]="iconName()"
      [title]="errorTitle() | translate"
      [subtitle]="errorDescription() | translate"
      (retry)="retry.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorDisplayComponent {
  /** Identifies the message for the page that uses it. Never shown. */
  readonly messageId = input('');
  readonly iconName = input('warning');
  readonly errorTitle = input('error.general.title');
  readonly errorDescription = input('error.general.failed-loading-content');
  readonly retry = output();
}
