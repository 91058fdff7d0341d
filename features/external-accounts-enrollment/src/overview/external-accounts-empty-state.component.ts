/*
 * Shows a message and a button that starts the enrollment of a bank. The click is only passed to
 * the parent, which decides whether consent is needed first.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';

@Component({
  selector: 'app-external-accounts-empty-state',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      size="page"
      iconName="add-bank"
      [title]="'external-accounts-overview.empty-state.title' | translate"
      [subtitle]="'external-accounts-overview.empty-state.subtitle' | translate"
    >
      <button kitButton (click)="beginEnrollmentClick.emit()">
        {{ 'external-accounts-overview.empty-state.enroll-btn' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalAccountsEmptyStateComponent {
  /**
   * Carries no value, so the consent flag that the overview emits with beginEnrollment can't come
   * from here.
   */
  readonly beginEnrollmentClick = output();
}
