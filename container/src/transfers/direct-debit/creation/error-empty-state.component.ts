import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitTitle, ModalRef } from '@tx-q7700/kit';

/** Shown if something went wrong with a recurring payment and the reason is unknown. */
@Component({
  selector: 'tmq-error-empty-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'recurring-payments.header-action-bar.recurring-payments' | translate }}</kit-title>
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="'recurring-payments.error-empty-state.message' | translate"
    >
      <button kitButton attentionLevel="3" (click)="modal.close()">
        {{ 'recurring-payments.error-empty-state.button-text' | translate }}
      </button>
    </kit-empty-state>
  `,
})
export class ErrorEmptyStateComponent {
  protected readonly modal = inject(ModalRef);
}
