import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitFailed } from '@tx-q7700/kit';

/** An error message with a retry button. With `kept` it is shown above older data, otherwise instead of the page. */
@Component({
  selector: 'tmq-oip-error-component',
  imports: [KitButton, KitEmptyState, KitFailed, TranslatePipe],
  template: `
    @if (kept()) {
      <kit-failed kept [title]="'error.title' | translate" (retry)="reload.emit()" />
    } @else {
      <kit-empty-state iconName="warning" themeColor="warning" size="page" [title]="'error.title' | translate">
        <button kitButton id="error-reload-btn" attentionLevel="1" (click)="reload.emit()">
          {{ 'error.buttonText' | translate }}
        </button>
      </kit-empty-state>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorComponent {
  readonly kept = input(false, { transform: booleanAttribute });
  readonly reload = output();
}
