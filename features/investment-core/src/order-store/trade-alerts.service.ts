/*
 * Puts together the translated texts of the alerts around an order and shows them. For a changed
 * price and for other warnings, one method makes the labels and another shows them and reports the
 * customer's answer. A rejection is built and shown in one step, and the question on leaving is
 * only returned as a configuration. The priceChanged mark of a message decides which of the two
 * warnings it belongs to.
 */
import { formatNumber } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, AmountService } from '@tx-q7700/corvelle-sdk';
import { type AlertConfig, Overlays } from '@tx-q7700/kit';
import { from, type Observable } from 'rxjs';
import { SecurityType, type TradeRejectionMessage } from '../contract';
import { getMarketValue } from './order-terms';

interface TradeAlertLabels {
  title: string;
  message: string;
  okBtn: string;
  cancelBtn: string;
}

/**
 * Starts the keys that the text method looks up. The question on leaving has a prefix of its own.
 */
const WARNINGS = 'investment.trading.warnings.';
/**
 * A blank line separates the messages: 'A' and 'B' become 'A\n\nB'. An empty list gives an empty
 * text.
 */
const inParagraphs = (messages: readonly TradeRejectionMessage[]) => messages.map(({ text }) => text).join('\n\n');

/** What the customer is asked and told while his order is on its way. */
@Injectable({ providedIn: 'root' })
export class TradeAlertsService {
  private readonly amounts = inject(AmountService);
  private readonly locale = inject(LOCALE_ID);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Asked when the customer closes an order that he hasn't sent. */
  getLeaveQuestion(): AlertConfig {
    const text = (key: string) => this.translate.instant(`investment.trading.modal-on-close-alert.${key}`) as string;
    return {
      title: text('title'),
      message: text('message'),
      okBtn: text('ok'),
      cancelBtn: text('cancel'),
      icon: { name: 'information', themeColor: 'warning' },
    };
  }

  /**
   * Prices get two to four decimals: in an English locale 12.5 becomes 12.50, and 0.12346 becomes
   * 0.1235. The total is worked out with the new price, since that is the one the customer is
   * asked to accept.
   */
  getPriceChangedLabels(
    oldPrice: Amount,
    newPrice: Amount,
    quantity: number,
    securityType: SecurityType,
  ): TradeAlertLabels {
    // Cheap shares change in their last decimals.
    const format = (price: Amount) => formatNumber(price.amount, this.locale, '1.2-4');
    const unit = securityType === SecurityType.Bond ? 'nom' : 'pcs';
    const total = getMarketValue(newPrice, quantity, securityType);
    // The quantity is a translated text itself, which is then inserted into the title and the
    // question.
    return this.getLabels('price-changed', {
      oldPrice: format(oldPrice),
      newPrice: format(newPrice),
      quantity: this.text(`price-changed.${unit}`, { count: quantity }),
      total: this.amounts.formatAmount(total, 'alwaysShowCurrency', 'postfix'),
    });
  }

  /** True when the customer goes on at the new price. */
  showPriceChangedAlert(labels: TradeAlertLabels): Observable<boolean> {
    // The overlay is called as soon as this method is, not on subscription.
    return from(this.overlays.showAlert(labels));
  }

  /**
   * False for an empty list and when every message is about the price. Ask this before making the
   * labels below, whose list of messages would then be empty.
   */
  containsMessagesOtherThanPriceChanged(messages: readonly TradeRejectionMessage[]): boolean {
    return messages.some(({ priceChanged }) => !priceChanged);
  }

  /** A new price has an alert of its own. */
  getWarningMessagesAlertLabels(messages: readonly TradeRejectionMessage[]): TradeAlertLabels {
    return this.getLabels('other', { messages: inParagraphs(messages.filter(({ priceChanged }) => !priceChanged)) });
  }

  /** True when the customer goes on all the same. */
  showWarningMessagesAlert(labels: TradeAlertLabels): Observable<boolean> {
    return from(this.overlays.showAlert(labels));
  }

  /** The bank's no; there is nothing to accept. */
  showRejectionAlert(messages: readonly TradeRejectionMessage[]): Observable<boolean> {
    // No cancel button is passed, unlike in the two warnings.
    return from(
      this.overlays.showAlert({
        title: this.text('rejected.title'),
        message: inParagraphs(messages),
        okBtn: this.text('rejected.ok-button'),
      }),
    );
  }

  /**
   * The kind selects title and question, while both kinds share the button texts. 'price-changed'
   * leads to the key investment.trading.warnings.price-changed.title.
   */
  private getLabels(kind: 'price-changed' | 'other', values: Record<string, string>): TradeAlertLabels {
    return {
      title: this.text(`${kind}.title`, values),
      message: this.text(`${kind}.question`, values),
      okBtn: this.text('ok-button', values),
      cancelBtn: this.text('cancel-button', values),
    };
  }

  /**
   * Looks the text up synchronously, so the translations must be loaded by then; otherwise
   * ngx-translate returns the key itself.
   */
  private text(key: string, values?: object): string {
    return this.translate.instant(WARNINGS + key, values) as string;
  }
}
