/*
 * Puts a section heading, an amount with its currency code and the page's own content below each
 * other. The title is translated here, because the section header expects finished text. The
 * header's information event is passed on unchanged. The host drops its `title` attribute, so that
 * the translation key doesn't appear as a tooltip.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitBalance } from '@tx-q7700/kit';
import { InvestmentSectionHeaderComponent } from './investment-section-header.component';

/** The value of the customer's investments, with further details below it. */
@Component({
  selector: 'cx3-market-value-header',
  imports: [AmountPipe, InvestmentSectionHeaderComponent, KitBalance, TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    <cx3-investment-section-header
      titleSize="n"
      [title]="title() | translate"
      [modal]="modal()"
      (openInformationModal)="openInformationModal.emit($event)"
    />
    <p>
      <kit-balance [value]="value() | amount: { returnValueOnEmptyAmount: '-' }" />
      <span class="kit-muted">{{ value()?.currencyCode }}</span>
    </p>
    <div class="kit-muted"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 8px;
    }
    /* Inside a card the amount is smaller than the main amount of the page. */
    :host-context(.kit-card) kit-balance {
      font-size: var(--kit-font-size-xl);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketValueHeaderComponent {
  /** A translation key. */
  readonly title = input('market-value-header.title');
  /**
   * Without a value, the amount pipe is asked for "-" and the currency code stays blank.
   */
  readonly value = input<Amount | null>();
  /** The id of the text that explains the value. */
  readonly modal = input<string>();
  /**
   * Carries the id from `modal`. Without an id the section header doesn't listen for the event, so
   * nothing is emitted.
   */
  readonly openInformationModal = output<string>();
}
