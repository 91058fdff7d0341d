/*
 * Shows one security as a card, in one of two layouts. The short one puts the time and the quote
 * into the row; the long one moves them to a list below, next to the bid and offer prices. The
 * card and its analysis button raise separate events, and the parent decides what to open.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { AmountFormats } from '../shell';
import { InvestmentReturnComponent, MISSING } from '../kit';
import type { ThemeSecurity } from '../gateway';

/** A security of a theme with its prices, and a button to an external analysis. */
@Component({
  selector: 'cx3-investment-themes-security',
  imports: [AmountPipe, InvestmentReturnComponent, KitButton, KitCard, KitIcon, KitItem, TimeOrDatePipe, TranslatePipe],
  template: `
    @let security = this.security();
    @let time = security.quoteTimestamp | timeOrDate;
    <kit-card (click)="securityDetailsClicked.emit()">
      <kit-item selectable disclosure="arrow-more">
        <h3>{{ security.name || missing }}</h3>
        @if (!showBidAndOffer()) {
          <p>{{ time }}</p>
        }
        <div slot="end">
          <cx3-investment-return size="xs" [percentage]="security.deltaQuotePercent ?? null" />
          @if (!showBidAndOffer()) {
            <p class="kit-amount">{{ security.quote | amount: format }}</p>
          }
        </div>
      </kit-item>
      @if (showBidAndOffer()) {
        <dl>
          <div>
            <dt>{{ 'investment.themes.security.labels.quote' | translate: { time } }}</dt>
            <dd class="kit-amount">{{ security.quote | amount: format }}</dd>
          </div>
          <div>
            <dt>{{ 'investment.themes.security.labels.bid' | translate }}</dt>
            <dd class="kit-amount">{{ security.bidPrice | amount: format }}</dd>
          </div>
          <div>
            <dt>{{ 'investment.themes.security.labels.offer' | translate }}</dt>
            <dd class="kit-amount">{{ security.offerPrice | amount: format }}</dd>
          </div>
        </dl>
      }
      @if (security.analysisLink) {
        <div slot="footer" class="footer">
          <button
            kitButton
            type="button"
            attentionLevel="4"
            size="sm"
            data-testid="analysis"
            (click)="openAnalysis($event)"
          >
            {{ 'investment.themes.security.buttons.analysis' | translate }}<kit-icon name="external-link" />
          </button>
        </div>
      }
    </kit-card>
  `,
  styleUrl: './theme-security.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemeSecurityComponent {
  readonly security = input.required<ThemeSecurity>();
  /** Also shows the prices for a purchase and a sale. */
  readonly showBidAndOffer = input(false, { transform: booleanAttribute });
  /**
   * Carries no value, since the parent passed in the one security it can refer to. The handler
   * sits on the whole card, so a click on the price list counts as well.
   */
  readonly securityDetailsClicked = output();
  /**
   * Can be raised only for a security with an `analysisLink`, because the button isn't rendered
   * without one.
   */
  readonly securityAnalysisClicked = output();

  /**
   * The shared object itself, used for the quote, bid and offer alike, so it must not be modified
   * here. The table for wide screens makes a copy with other digits instead.
   */
  protected readonly format = AmountFormats[0];
  protected readonly missing = MISSING;

  /** Stops the click, because the card around the button would open the security. */
  protected openAnalysis(event: Event): void {
    // Has to happen while the event is still on its way up to the card. Otherwise one click would
    // raise both outputs.
    event.stopPropagation();
    this.securityAnalysisClicked.emit();
  }
}
