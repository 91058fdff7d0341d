import { formatNumber } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, AmountService } from '@tx-q7700/corvelle-sdk';
import { type AlertConfig, Overlays } from '@tx-q7700/kit';
import { isBond, type TradeRejection, type TradeRejectionMessage } from '../contract';
import { getMarketValue } from './order-terms';

interface TradeAlertLabels {
  title: string;
  message: string;
  okBtn: string;
  cancelBtn: string;
}

const PRICE_CHANGED = {
  title: 'investment.trading.warnings.price-changed.title',
  question: 'investment.trading.warnings.price-changed.question',
};
const OTHER = {
  title: 'investment.trading.warnings.other.title',
  question: 'investment.trading.warnings.other.question',
};
const inParagraphs = (messages: readonly TradeRejectionMessage[]) =>
  messages.flatMap(({ text }) => text || []).join('\n\n');

/** True if the message contains the old and the new price. Otherwise it is shown like other warnings. */
export const isNewPrice = (
  message: TradeRejectionMessage,
): message is TradeRejectionMessage & Required<Pick<TradeRejectionMessage, 'oldPrice' | 'price'>> =>
  !!message.priceChanged && !!message.oldPrice?.amount && !!message.price?.amount;

/** The customer can accept only warnings, and only if all of them have a text or a new price. */
export const canBeAccepted = ({ severity, messages }: TradeRejection): boolean =>
  severity === 'WARN' && messages.length > 0 && messages.every((message) => !!message.text || isNewPrice(message));

/** The messages and questions that are shown during an order. */
@Injectable({ providedIn: 'root' })
export class TradeAlertsService {
  private readonly amounts = inject(AmountService);
  private readonly locale = inject(LOCALE_ID);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Shown if the customer closes the screen before he has sent the order. */
  getLeaveQuestion(): AlertConfig {
    return {
      title: this.text('investment.trading.modal-on-close-alert.title'),
      message: this.text('investment.trading.modal-on-close-alert.message'),
      okBtn: this.text('investment.trading.modal-on-close-alert.ok'),
      cancelBtn: this.text('investment.trading.modal-on-close-alert.cancel'),
      icon: { name: 'information', themeColor: 'warning' },
    };
  }

  getPriceChangedLabels(oldPrice: Amount, newPrice: Amount, quantity: number, securityType: string): TradeAlertLabels {
    // The prices of cheap shares may differ only in the last decimals.
    const format = (price: Amount) => formatNumber(price.amount, this.locale, '1.2-4');
    const unit = isBond(securityType)
      ? 'investment.trading.warnings.price-changed.nom'
      : 'investment.trading.warnings.price-changed.pcs';
    const total = getMarketValue(newPrice, quantity, securityType);
    return this.getLabels(PRICE_CHANGED, {
      oldPrice: format(oldPrice),
      newPrice: format(newPrice),
      quantity: this.text(unit, { count: formatNumber(quantity, this.locale, '1.0-4') }),
      total: this.amounts.formatAmount(total, 'alwaysShowCurrency', 'postfix'),
    });
  }

  /** Resolves to true if the customer accepts the new price. */
  showPriceChangedAlert(labels: TradeAlertLabels): Promise<boolean> {
    return this.overlays.showAlert(labels);
  }

  containsMessagesOtherThanPriceChanged(messages: readonly TradeRejectionMessage[]): boolean {
    return messages.some((message) => !isNewPrice(message));
  }

  /** Leaves out new prices, because they have their own alert. */
  getWarningMessagesAlertLabels(messages: readonly TradeRejectionMessage[]): TradeAlertLabels {
    return this.getLabels(OTHER, { messages: inParagraphs(messages.filter((message) => !isNewPrice(message))) });
  }

  /** Resolves to true if the customer wants to continue. */
  showWarningMessagesAlert(labels: TradeAlertLabels): Promise<boolean> {
    return this.overlays.showAlert(labels);
  }

  /** Shows why the bank rejects the order. The customer can't continue. */
  showRejectionAlert(messages: readonly TradeRejectionMessage[]): Promise<boolean> {
    return this.overlays.showAlert({
      title: this.text('investment.trading.warnings.rejected.title'),
      message: inParagraphs(messages),
      okBtn: this.text('investment.trading.warnings.rejected.ok-button'),
    });
  }

  private getLabels({ title, question }: typeof OTHER, values: Record<string, string>): TradeAlertLabels {
    return {
      title: this.text(title, values),
      message: this.text(question, values),
      okBtn: this.text('investment.trading.warnings.ok-button', values),
      cancelBtn: this.text('investment.trading.warnings.cancel-button', values),
    };
  }

  private text(key: string, values?: object): string {
    return this.translate.instant(key, values) as string;
  }
}
