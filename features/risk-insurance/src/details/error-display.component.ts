import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** In place of a page that could not be shown. */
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
  /** Tells pages apart for those who use the element; not shown. */
  readonly messageId = input('');
  readonly iconName = input('warning');
  readonly errorTitle = input('error.general.title');
  readonly errorDescription = input('error.general.failed-loading-content');
  readonly retry = output();
}
