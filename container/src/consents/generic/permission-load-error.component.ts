/*
 * Shows a translated error with a retry button. It loads nothing itself: the parent has to listen
 * to `retry` and request the consent again, as the page content does with `load`.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFailed } from '@tx-q7700/kit';

/** Shown instead of a consent that could not be loaded. */
@Component({
  selector: 'tmq-permission-load-error',
  imports: [KitFailed, TranslatePipe],
  template: `
    <kit-failed
      size="page"
      [title]="'enrollment.permissions.error.title' | translate"
      [retryText]="'enrollment.permissions.error.button' | translate"
      (retry)="retry.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionLoadErrorComponent {
  readonly retry = output();
}
