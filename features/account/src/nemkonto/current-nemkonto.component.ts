/*
 * Shows the name and balance of the current account, and below it a sentence that it is the only
 * possible one if the list of alternatives is empty. Without a current account it renders nothing.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { NemkontoAccount } from '../gateway';

@Component({
  selector: 'app-current-nemkonto',
  imports: [AmountPipe, KitCard, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    @if (currentNemkonto(); as account) {
      <kit-section-header [title]="'account-nemkonto.current-nemkonto-section-header' | translate" />
      <kit-card flat>
        <kit-item data-testid="current-nemkonto">
          <h3>{{ account.name }}</h3>
          <span slot="end" class="kit-amount">{{ account.balance | amount: 'showForeignCurrency' }}</span>
        </kit-item>
      </kit-card>
      @if (eligibleNemkontoAccounts()?.length === 0) {
        <p class="kit-center kit-text-sml" data-testid="only-possible">
          {{ 'account-nemkonto.only-possible-nemkonto' | translate: { accountName: account.name } }}
        </p>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrentNemkontoComponent {
  readonly currentNemkonto = input<NemkontoAccount>();
  /**
   * Undefined and empty differ here: the sentence about the only account needs a length of exactly
   * 0, so a missing list leaves it out.
   */
  readonly eligibleNemkontoAccounts = input<readonly NemkontoAccount[]>();
}
