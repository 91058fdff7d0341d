/*
 * Shows exchange rates in one of two layouts, chosen by `cx3NgVisible`. At the breakpoints `sm`,
 * `md` and `lg` the rates are rows in a card, drawn by the list item component; otherwise the
 * section draws a table itself. Both layouts show the same fields and use the same number format,
 * so a change to one usually has to be made in the other too.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { flagOf, FormatNumberPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitItem } from '@tx-q7700/kit';
import { VisibleDirective } from '../../kit';
import type { ExchangeRate } from '../../gateway';

/**
 * Angular's digits format: at least one digit before the decimal separator and two to four after
 * it. A rate of 7.4612 therefore keeps its four decimals and is shown as `7,4612` in the test.
 */
const digits = '1.2-4';

@Component({
  selector: 'cx3-currencies-list-item',
  imports: [FormatNumberPipe, KitAvatar, KitItem, TimeOrDatePipe],
  template: `
    <kit-item>
      <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(item().countryCode)" />
      <h3>{{ item().country }}</h3>
      <p>{{ item().rateEffectiveAt | timeOrDate }}</p>
      <div slot="end">
        <span class="kit-amount">{{ item().currency.amount | formatNumber: digits }}</span>
        <p>{{ item().currency.currencyCode }}</p>
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrenciesListItemComponent {
  readonly item = input.required<ExchangeRate>();

  /**
   * A template can reach only members of its class, so the module constant and the imported
   * function are made available as fields.
   */
  protected readonly digits = digits;
  protected readonly flagOf = flagOf;
}

/** The exchange rates of foreign currencies. */
@Component({
  selector: 'cx3-currencies-section',
  imports: [
    CurrenciesListItemComponent,
    FormatNumberPipe,
    KitAvatar,
    KitCard,
    TimeOrDatePipe,
    TranslatePipe,
    VisibleDirective,
  ],
  template: `
    <kit-card *cx3NgVisible="{ breakpoints: ['sm', 'md', 'lg'] }; else table">
      @for (rate of currencies(); track rate.countryCode) {
        <cx3-currencies-list-item [item]="rate" />
      }
    </kit-card>
    <ng-template #table>
      <kit-card>
        <table class="kit-table">
          <thead>
            <tr>
              <th class="kit-bold">{{ 'home.market.currencies.country' | translate }}</th>
              <th>{{ 'home.market.currencies.currency' | translate }}</th>
              <th class="end">{{ 'home.market.currencies.time' | translate }}</th>
              <th class="end">{{ 'home.market.currencies.rate' | translate }}</th>
            </tr>
          </thead>
          <tbody>
            @for (rate of currencies(); track rate.countryCode) {
              <tr>
                <td class="lead">
                  <span class="country">
                    <kit-avatar size="sm" stroke [imageSrc]="flagOf(rate.countryCode)" />{{ rate.country }}
                  </span>
                </td>
                <td>{{ rate.currency.currencyCode }}</td>
                <td class="end">{{ rate.rateEffectiveAt | timeOrDate }}</td>
                <td class="end kit-amount">{{ rate.currency.amount | formatNumber: digits }}</td>
              </tr>
            }
          </tbody>
        </table>
      </kit-card>
    </ng-template>
  `,
  styles: `
    td {
      vertical-align: middle;
    }
    .country {
      display: flex;
      align-items: center;
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrenciesSectionComponent {
  /**
   * Rows are tracked by `countryCode`, so a code should occur only once in the list. With the
   * empty default the table layout still shows its heading row; whoever uses the section has to
   * leave it out if there are no rates.
   */
  readonly currencies = input<readonly ExchangeRate[]>([]);

  /**
   * The same constant as in the list item, which keeps the decimals equal in both layouts.
   */
  protected readonly digits = digits;
  protected readonly flagOf = flagOf;
}
