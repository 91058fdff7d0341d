import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';

/** Stands in place of a page that could not be loaded. */
@Component({
  selector: 'tmq-oip-error-component',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state iconName="warning" themeColor="warning" size="page" [title]="'error.title' | translate">
      <button kitButton id="error-reload-btn" attentionLevel="1" (click)="reload.emit()">
        {{ 'error.buttonText' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorComponent {
  readonly reload = output();
}
