/*
 * Renders one list of securities with a heading, either the winners or the losers of an index. The
 * type changes just the icon and the title, while the rows come out in the order in which the
 * parent passes them. A click on a row emits its security, and the parent decides what to open.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, flagOf, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import { AmountFormats } from '../../shell';
import { InvestmentReturnComponent, MISSING } from '../../kit';
import type { SecuritySummary } from '../../gateway';

/** The securities of an index that have risen or fallen most today. */
@Component({
  selector: 'cx3-winner-loser-list',
  imports: [AmountPipe, InvestmentReturnComponent, KitAvatar, KitIcon, KitItem, TimeOrDatePipe, TranslatePipe],
  template: `
    <div class="head">
      <kit-avatar size="sm">
        <kit-icon [customName]="type() === 'winner' ? 'graph-up' : 'graph-down'" />
      </kit-avatar>
      <img [src]="flagOf(exchangeCountry())" [alt]="exchangeCountry()" />
      <h3>
        {{
          (type() === 'winner'
            ? 'home.market.winners-losers.winners-list-title'
            : 'home.market.winners-losers.losers-list-title'
          ) | translate
        }}
      </h3>
    </div>
    @for (security of items(); track security.id) {
      @let quote = security.quote | amount: format;
      <kit-item selectable disclosure="arrow-more" (click)="securityClicked.emit(security)">
        <h4>{{ security.name || missing }}</h4>
        <p>{{ security.quoteTimestamp | timeOrDate }}</p>
        <div slot="end">
          <cx3-investment-return size="xs" [percentage]="security.deltaQuotePercent" />
          <p class="kit-amount kit-text-xs" aria-hidden="true">{{ quote }}</p>
          <p class="kit-hidden">{{ 'investment.security-row.todays-price-aria' | translate: { amount: quote } }}</p>
        </div>
      </kit-item>
    }
  `,
  styles: `
    .head {
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 12px var(--kit-inset) 4px;
    }
    img {
      width: 20px;
      height: 20px;
      border-radius: 50%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WinnerLoserListComponent {
  /**
   * Does not filter or sort the items. The parent must pass the list that fits the type, or the
   * heading will contradict the rows.
   */
  readonly type = input.required<'winner' | 'loser'>();
  /**
   * Serves both as the source of the flag and as its alternative text.
   */
  readonly exchangeCountry = input.required<string>();
  /**
   * There is no empty state here: without items, the heading stands alone.
   */
  readonly items = input<readonly SecuritySummary[]>([]);
  readonly securityClicked = output<SecuritySummary>();

  /**
   * A template can reach members of its class but not imports, hence these three fields.
   */
  protected readonly flagOf = flagOf;
  protected readonly format = AmountFormats[0];
  /**
   * Stands in for a name that is undefined or an empty string, since the template tests it with
   * ||.
   */
  protected readonly missing = MISSING;
}
