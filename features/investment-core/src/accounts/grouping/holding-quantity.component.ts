import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { isBond } from '../../contract';
import type { SecurityInHolding } from '../../gateway';

/** How much the customer holds of a security, and in how many custody accounts. */
@Component({
  selector: 'cx3-holding-quantity',
  imports: [FormatNumberPipe, TranslatePipe],
  template: `
    @let accountCount = security().containedInPortfolios;
    @let securitiesCount = security().amount | formatNumber: '1.0-3';
    @let unit = securityUnitKey() | translate;
    @if (!securitiesCount || !securityType()) {
      <!-- The bank hasn't told how much it is, or of what. -->
    } @else if (accountCount > 1) {
      {{
        'security-holding-list-item-descriptions.count-multiple-accounts'
          | translate: { securitiesCount, accountCount, unit }
      }}
    } @else if (accountCount === 1) {
      {{ 'security-holding-list-item-descriptions.count-single-account' | translate: { securitiesCount, unit } }}
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingQuantityComponent {
  readonly security = input.required<SecurityInHolding>();
  readonly securityType = input<string>();
  protected readonly securityUnitKey = computed(() =>
    isBond(this.securityType())
      ? 'security-holding-list-item-descriptions.unit.nominal'
      : 'security-holding-list-item-descriptions.unit.pieces',
  );
}
