/*
 * Shows a card with the market value, the returns and the custody accounts of a security. The
 * optional selectedHolding input switches both the figures and the list between one account and
 * the whole security, so the two stay in step. The card doesn't navigate by itself: clicks on an
 * account, on the history button and on the calculation link go to the parent as outputs.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitSectionHeader } from '@tx-q7700/kit';
import { AmountAndReturnComponent, InvestmentReturnComponent } from '../../kit';
import { getHoldingFigures, type SecurityDetails, type SecurityHolding } from '../../gateway';
import { HoldingItemComponent } from './holding-item.component';

/** The holding of the security, in one custody account or in all. */
@Component({
  selector: 'cx3-security-details-holding',
  imports: [
    AmountAndReturnComponent,
    HoldingItemComponent,
    InvestmentReturnComponent,
    KitButton,
    KitCard,
    KitSectionHeader,
    TranslatePipe,
  ],
  template: `
    @let figures = this.figures();
    <kit-section-header [title]="'investment.securities.security-details.holding.label' | translate" />
    <kit-card>
      <div class="kit-card-body figures">
        <cx3-investment-amount-and-return
          alwaysShowCurrency
          [amount]="figures.marketValue"
          [returnSinceBought]="figures.returnSinceBought"
          [returnThisYear]="figures.returnThisYear"
        />
        @if (returnsByYear().length > 0) {
          <dl class="kit-facts">
            @for (each of returnsByYear(); track each.year) {
              <div>
                <dt>{{ each.year }}</dt>
                <dd><cx3-investment-return size="n" [amount]="each.amount" /></dd>
              </div>
            }
          </dl>
        }
        <button class="kit-link" type="button" (click)="showCalculationInfoClicked.emit()">
          {{ 'investment.calculation-info-drawer.title' | translate }}
        </button>
      </div>
      <hr class="kit-divider" />
      @if (!selectedHolding() && holdings().length > 1) {
        <h3>
          {{
            'investment.securities.security-details.holding.custody-accounts' | translate: { count: holdings().length }
          }}
        </h3>
      }
      @for (holding of holdings(); track holding.accountNumber.publicId) {
        <cx3-security-details-holding-item
          [securityType]="security().type"
          [securityHolding]="holding"
          (securityHoldingSelected)="securityHoldingSelected.emit($event)"
        />
      }
      <div slot="footer">
        <button kitButton attentionLevel="4" data-testid="history" (click)="historicButtonClicked.emit()">
          {{ 'investment.securities.security-details.history' | translate }}
        </button>
      </div>
    </kit-card>
  `,
  styles: `
    .figures {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
    .kit-link {
      justify-self: start;
    }
    .kit-divider {
      margin: 0 var(--kit-inset);
    }
    [slot='footer'] button {
      margin-inline-start: -1.25rem;
    }
    h3 {
      padding: 16px var(--kit-inset) 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingComponent {
  /**
   * Besides the holdings, the rows need this object's type, from which they derive the unit of the
   * quantity.
   */
  readonly security = input.required<SecurityDetails>();
  /** Undefined means all custody accounts. */
  readonly selectedHolding = input<SecurityHolding>();
  /**
   * Passes on the event of a row unchanged, so the parent receives the same object that is in the
   * list.
   */
  readonly securityHoldingSelected = output<SecurityHolding>();
  readonly historicButtonClicked = output();
  readonly showCalculationInfoClicked = output();

  /**
   * A selected holding is evaluated by itself, otherwise the object that covers all accounts is.
   * The returns by year come from this result too: JavaScript lists integer keys in ascending
   * order, so 2022, 2023, 2024 has to be reversed to start with 2024. If there are no yearly
   * returns, the list is empty and the template leaves it out.
   */
  protected readonly figures = computed(() =>
    getHoldingFigures(this.selectedHolding() ?? this.security().securityHoldings),
  );
  /** The latest year is first. */
  protected readonly returnsByYear = computed(() =>
    Object.entries(this.figures().returnsByYear ?? {})
      .map(([year, { amount }]) => ({ year, amount }))
      .reverse(),
  );
  /**
   * A selected holding becomes a list of one, so the template needs a single loop for both cases.
   * The heading with the count needs two or more accounts and no selection: three accounts give a
   * count of 3, a single one gives no heading. The loop tracks rows by publicId, which must
   * therefore be unique in this list.
   */
  protected readonly holdings = computed(() => {
    const selected = this.selectedHolding();
    return selected ? [selected] : this.security().securityHoldings.byCustodyAccount;
  });
}
