/*
 * Tells the customer that the bank is closed. It has no button: `AppStatusEffects` leads back to
 * the login when the status is checked again.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitEmptyState } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-closed-bank',
  imports: [KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      size="blocking"
      [title]="'closed-bank.headline' | translate"
      [subtitle]="'closed-bank.body' | translate"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClosedBankComponent {}
