/*
 * Shows the name, quantity, average purchase price, market value and return of one account, either
 * as an option with a check box or as a plain item. Both variants place the same two templates, so
 * a change to the content reaches both. The component keeps no selection of its own: the check
 * mark follows the account's selected flag, and a change is only reported to the parent, which has
 * to supply the updated account.
 */
import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitItem, KitOption } from '@tx-q7700/kit';
import { AccountModelService, AmountFormats } from '../../shell';
import { InvestmentReturnComponent } from '../../kit';
import type { CustodyAccountReturn } from '../../gateway';
import { QUANTITY_TEXTS, type QuantityUnit } from './quantity-unit';

/** The holding in one custody account. With the check box, the customer decides whether the totals include it. */
@Component({
  selector: 'cx3-custody-account-return-details-item',
  imports: [AmountPipe, DecimalPipe, InvestmentReturnComponent, KitItem, KitOption, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (showCheckbox()) {
      <kit-option [checked]="custodyAccount().selected" (checkedChange)="checkChange.emit()">
        <ng-container [ngTemplateOutlet]="holding" />
        <div slot="end"><ng-container [ngTemplateOutlet]="figures" /></div>
      </kit-option>
    } @else {
      <kit-item>
        <ng-container [ngTemplateOutlet]="holding" />
        <div slot="end"><ng-container [ngTemplateOutlet]="figures" /></div>
      </kit-item>
    }
    <ng-template #holding>
      @let account = custodyAccount();
      <h3>{{ name() }}</h3>
      @if (securityQuantityUnit(); as unit) {
        <p>{{ texts[unit] | translate: { amount: (account.quantity | number: '1.0-3') ?? '-' } }}</p>
      }
      @if (account.averagePurchasePrice; as price) {
        <p>
          {{
            'investment.securities.security-details.holding.avg-purchase-price'
              | translate: { price: price | amount: format }
          }}
        </p>
      }
    </ng-template>
    <ng-template #figures>
      @let account = custodyAccount();
      <div class="kit-amount">{{ account.marketValue | amount: { returnValueOnEmptyAmount: '-' } }}</div>
      <cx3-investment-return size="sm" [amount]="account.returnSinceBought?.amount" />
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountReturnDetailsItemComponent {
  private readonly accounts = inject(AccountModelService);

  readonly custodyAccount = input.required<CustodyAccountReturn>();
  readonly showCheckbox = input(false, { transform: booleanAttribute });
  /**
   * The default applies only if the parent leaves the input unbound. A parent that binds undefined
   * hides the line with the quantity.
   */
  readonly securityQuantityUnit = input<QuantityUnit | undefined>('pcs');
  /**
   * Carries no value, because the parent knows which account it gave to this row.
   */
  readonly checkChange = output();

  /**
   * Maps the unit to a text key that receives the quantity with up to three decimals, or a dash if
   * there is none.
   */
  protected readonly texts = QUANTITY_TEXTS;
  /**
   * Used for the average purchase price only; the market value passes its own option, which shows
   * a dash for an empty amount.
   */
  protected readonly format = AmountFormats[0];
  protected readonly name = computed(() => this.accounts.getName(this.custodyAccount()));
}
