import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';

/** Stands in place of a consent that could not be loaded. */
@Component({
  selector: 'tmq-permission-load-error',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  host: { role: 'alert' },
  template: `
    <kit-empty-state
      size="page"
      iconName="warning"
      themeColor="warning"
      [title]="'enrollment.permissions.error.title' | translate"
    >
      <button kitButton size="lg" (click)="retry.emit()">
        {{ 'enrollment.permissions.error.button' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionLoadErrorComponent {
  readonly retry = output();
}
