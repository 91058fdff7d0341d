/*
 * Shows the total value and return of a holding, its returns by year if there are any, and one row
 * for each custody account. Figures only flow down: they are displayed as received and nothing is
 * added up here. A change of a check box goes up to the parent, and the totals move only when the
 * parent passes in a new holding.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitLoadingOverlay } from '@tx-q7700/kit';
import { ReturnChartSectionComponent } from '../../charts';
import { FormatAmountPipe, MarketValueHeaderComponent } from '../../kit';
import type { CustodyAccountReturn, SecurityHoldingReturn } from '../../gateway';
import { CustodyAccountReturnDetailsItemComponent } from './custody-account-return-details-item.component';
import { quantityUnitOf } from './quantity-unit';

/** The value and the returns of the customer's holding: in total, by year and by custody account. */
@Component({
  selector: 'cx3-security-details-return-on-investment',
  imports: [
    CustodyAccountReturnDetailsItemComponent,
    FormatAmountPipe,
    KitCard,
    KitLoadingOverlay,
    MarketValueHeaderComponent,
    ReturnChartSectionComponent,
    TranslatePipe,
  ],
  template: `
    @let holding = this.holding();
    <kit-loading-overlay [isLoading]="loading()">
      <kit-card>
        <div class="kit-card-body">
          <cx3-market-value-header title="market-value-header.title" [value]="holding.marketValue">
            {{ 'investment.return-since-bought' | translate }}:
            {{ holding.returnSinceBought | formatAmount: 'showCurrencySuffix' }}
          </cx3-market-value-header>
        </div>
        <hr class="kit-divider" />
        <div class="kit-card-body returns">
          @if (holding.returnsByYear; as returnsByYear) {
            <cx3-investment-return-chart-section [data]="returnsByYear" />
          }
          <button class="kit-link" type="button" (click)="showCalculationInfoClicked.emit()">
            {{ 'investment.calculation-info-drawer.title' | translate }}
          </button>
        </div>
        <hr class="kit-divider" />
        @if (hasSeveral()) {
          <h3 class="accounts">
            {{
              'investment.securities.security-details.holding.custody-accounts'
                | translate: { count: holding.custodyAccounts.length }
            }}
          </h3>
        }
        @for (account of holding.custodyAccounts; track account.accountNumber.publicId) {
          <cx3-custody-account-return-details-item
            [custodyAccount]="account"
            [showCheckbox]="hasSeveral()"
            [securityQuantityUnit]="unit()"
            (checkChange)="custodyAccountSelect.emit(account)"
          />
        }
      </kit-card>
    </kit-loading-overlay>
  `,
  styles: `
    .kit-divider {
      margin: 0 var(--kit-inset);
    }
    .returns {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: start;
      gap: var(--kit-space-s);
    }
    cx3-investment-return-chart-section {
      width: 100%;
    }
    .accounts {
      padding: 16px var(--kit-inset) 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnOnInvestmentComponent {
  /**
   * The rows are tracked by the public id of the account number, which therefore has to be unique
   * within a holding. A new holding then updates the existing rows.
   */
  readonly holding = input.required<SecurityHoldingReturn>();
  /**
   * Only switches the overlay. The template reads the holding regardless, so one has to be present
   * even during loading.
   */
  readonly loading = input(false, { transform: booleanAttribute });
  /** Without the type, the unit of the quantities is unknown. */
  readonly securityType = input<string>();
  /**
   * Passes on the account just as the holding contains it, so its selected flag is not yet the
   * state the customer asked for.
   */
  readonly custodyAccountSelect = output<CustodyAccountReturn>();
  readonly showCalculationInfoClicked = output();

  /**
   * With a single account there is nothing to choose, so both the heading with the count and the
   * check boxes are left out. They appear from two accounts on.
   */
  protected readonly hasSeveral = computed(() => this.holding().custodyAccounts.length > 1);
  /**
   * A bond gives nominal value and any other type gives pieces. An undefined unit is bound to the
   * rows as such, which overrides their default of pieces and hides the quantity.
   */
  protected readonly unit = computed(() => quantityUnitOf(this.securityType()));
}
