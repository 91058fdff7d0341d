import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitTitle, ModalRef } from '@tx-q7700/kit';

/** The message after a failed setup of a direct debit agreement. The agreement may exist if the customer has signed. */
@Component({
  selector: 'tmq-error-empty-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'recurring-payments.header-action-bar.recurring-payments' | translate }}</kit-title>
    <kit-empty-state
      iconName="warning"
      themeColor="warning"
      [title]="
        (isUnknown()
          ? 'recurring-payments.error-empty-state.message'
          : 'recurring-payments.error-empty-state.not-created'
        ) | translate
      "
    >
      <button kitButton attentionLevel="3" (click)="modal.close()">
        {{ 'recurring-payments.error-empty-state.button-text' | translate }}
      </button>
    </kit-empty-state>
  `,
})
export class ErrorEmptyStateComponent {
  protected readonly modal = inject(ModalRef);
  /** False if the customer has not signed, so that there can't be an agreement. */
  readonly isUnknown = input(true);
}
