import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** In place of what could not be shown. */
@Component({
  selector: 'error-display',
  imports: [KitEmptyState, TranslatePipe],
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
      [iconName]="iconName()"
      [title]="errorTitle() | translate"
      [subtitle]="errorDescription() | translate"
    >
      <ng-content />
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorDisplayComponent {
  /** Tells pages apart for those who use the element; not shown. */
  readonly messageId = input('');
  readonly iconName = input('warning');
  readonly errorTitle = input('error.general.title');
  readonly errorDescription = input('error.general.failed-loading-content');
}
