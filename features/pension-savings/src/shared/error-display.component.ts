/*
 * Shows a general warning that fills the page and passes a click on retry to the parent. It loads
 * nothing itself, so a parent that doesn't listen to `retry` leaves the button without effect.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

/** Shown instead of a page that could not be loaded. */
@Component({
  selector: 'error-display',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      id="empty-state"
      size="page"
      iconName="warning"
      themeColor="warning"
      [title]="'error.general.title' | translate"
      [subtitle]="'error.general.try-again-later' | translate"
      (retry)="retry.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorDisplayComponent {
  readonly retry = output();
}
