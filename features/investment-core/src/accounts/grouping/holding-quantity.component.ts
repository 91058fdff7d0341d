/*
 * Writes out how much of a security is held, in nominal value for bonds and in pieces otherwise,
 * and in how many accounts if there is more than one. For 1200 of a bond in three accounts, the
 * Danish text is '1.200 nominelt i 3 depoter'. Nothing appears if the quantity or the type is
 * unknown, or if the number of accounts is 0.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { isBond } from '../../contract';
import type { SecurityInHolding } from '../../gateway';

/** The quantity of a security that the customer owns, and the number of custody accounts that it is in. */
@Component({
  selector: 'cx3-holding-quantity',
  imports: [FormatNumberPipe, TranslatePipe],
  template: `
    @let accountCount = security().containedInPortfolios;
    @let securitiesCount = security().amount | formatNumber: '1.0-3';
    @let unit = securityUnitKey() | translate;
    @if (!securitiesCount || !securityType()) {
      <!-- The quantity or the type is unknown: show nothing. -->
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
  /**
   * The amount is shown with up to three decimals, and without any if it is whole.
   */
  readonly security = input.required<SecurityInHolding>();
  /**
   * Comes separately from the security and may be unset. The template then shows nothing, so the
   * unit for pieces is never shown as a mere fallback.
   */
  readonly securityType = input<string>();
  protected readonly securityUnitKey = computed(() =>
    isBond(this.securityType())
      ? 'security-holding-list-item-descriptions.unit.nominal'
      : 'security-holding-list-item-descriptions.unit.pieces',
  );
}
