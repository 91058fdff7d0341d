/*
 * Shows a fixed translated title above a warning with one button. The subtitle and the button text
 * appear exactly as handed in, without translation, and are empty by default. The button closes
 * whichever overlay is topmost when it is pressed, since no particular modal is referenced.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitTitle, Overlays } from '@tx-q7700/kit';

/** Shown instead of the accounts if they could not be loaded. */
@Component({
  selector: 'tmq-bs-account-picker-empty-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'recurring-payments.bs-details.error-change-account-title' | translate }}</kit-title>
    <kit-empty-state iconName="warning" themeColor="warning" [subtitle]="subtitle()">
      <button kitButton attentionLevel="3" (click)="overlays.closeTopmost()">{{ buttonText() }}</button>
    </kit-empty-state>
  `,
})
export class BsAccountPickerEmptyStateComponent {
  protected readonly overlays = inject(Overlays);
  readonly subtitle = input('');
  readonly buttonText = input('');
}
