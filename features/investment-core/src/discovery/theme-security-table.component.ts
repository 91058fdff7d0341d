/*
 * Lists securities in a table with name, quote, time and today's change, and optionally a column
 * for analyses. Selecting a row and clicking its analysis button are two separate events, each of
 * which passes the security to the parent. The component itself neither navigates nor opens links.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type AmountOptions, AmountPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { AmountFormats } from '../shell';
import { InvestmentReturnComponent, MISSING, TableRowDirective } from '../kit';
import type { ThemeSecurity } from '../gateway';

/** The securities of a theme as a table, for wide screens. */
@Component({
  selector: 'cx3-theme-security-table',
  imports: [AmountPipe, InvestmentReturnComponent, KitCard, TableRowDirective, TimeOrDatePipe, TranslatePipe],
  template: `
    <kit-card>
      <table class="kit-table">
        <thead>
          <tr>
            <th>{{ 'investment.table.name' | translate }}</th>
            <th class="end">{{ 'investment.table.quote' | translate }}</th>
            <th class="end">{{ 'investment.table.updated' | translate }}</th>
            <th class="end">{{ 'investment.table.change-today' | translate }}</th>
            @if (showAnalysisLink()) {
              <th class="end">{{ 'investment.themes.security.analysis' | translate }}</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (security of securities(); track security.id) {
            <tr cx3TableRow (rowSelect)="securityClicked(security)">
              <td class="lead">
                <button type="button">{{ security.name || missing }}</button>
              </td>
              <td class="end kit-amount">{{ security.quote | amount: format }}</td>
              <td class="end">{{ security.quoteTimestamp | timeOrDate }}</td>
              <td class="end"><cx3-investment-return size="n" [percentage]="security.deltaQuotePercent ?? null" /></td>
              @if (showAnalysisLink()) {
                <td class="end">
                  @if (security.analysisLink) {
                    <button
                      class="kit-link"
                      type="button"
                      data-testid="analysis"
                      (click)="analysisClicked(security, $event)"
                    >
                      {{ 'investment.themes.security.buttons.analysis' | translate }}
                    </button>
                  }
                </td>
              }
            </tr>
          }
        </tbody>
      </table>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeSecurityTableComponent {
  /**
   * Rows are tracked by `id`, so the ids have to be unique within the list.
   */
  readonly securities = input.required<readonly ThemeSecurity[]>();
  /**
   * Controls the header and the cells together, which keeps the columns aligned. A security
   * without a link still gets an empty cell. Because of the transform, the bare attribute is
   * enough to turn the column on.
   */
  readonly showAnalysisLink = input(false, { transform: booleanAttribute });
  readonly securityDetailsClicked = output<ThemeSecurity>();
  readonly securityAnalysisClicked = output<ThemeSecurity>();

  /**
   * The later property wins, so this replaces any `digitsInfo` of the shared format without
   * changing that object. In Angular's notation, it means at least one digit before the decimal
   * point and two to four after it: 12.5 is shown as 12.50, and 1.23456 as 1.2346.
   */
  protected readonly format: AmountOptions = { ...AmountFormats[0], digitsInfo: '1.2-4' };
  /**
   * Stands in for a missing name, and for an empty one, as the template uses `||`.
   */
  protected readonly missing = MISSING;

  /**
   * Called through the row's `rowSelect`. The button around the name has no handler of its own, so
   * it relies on the row.
   */
  protected securityClicked(security: ThemeSecurity): void {
    this.securityDetailsClicked.emit(security);
  }

  /** Stops the click, because the row around the button would open the security. */
  protected analysisClicked(security: ThemeSecurity, event: Event): void {
    event.stopPropagation();
    this.securityAnalysisClicked.emit(security);
  }
}
