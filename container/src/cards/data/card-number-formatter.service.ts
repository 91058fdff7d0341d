/*
 * Turns the masked card numbers in the bank's answers into groups of four, with dots for hidden
 * digits. The methods for whole answers hand each card to a method for one card, which replaces
 * its number with the result of formatCardNumber.
 */
import { Injectable } from '@angular/core';

interface MaskedCard {
  maskedPanNumber?: string;
}
interface MaskedPaymentCard extends MaskedCard {
  dualCardInfo?: MaskedCard | null;
}

/** Formats the masked numbers of cards for display. Changes the given objects and returns them. */
@Injectable({ providedIn: 'root' })
export class CardNumberFormatterService {
  private readonly length = 16;

  formatCardNumberForPaymentCardsResponse<T extends { paymentCards: readonly MaskedPaymentCard[] }>(answer: T): T {
    answer.paymentCards.forEach((card) => this.formatCardNumberForPaymentCardDto(card));
    return answer;
  }

  /** The answer may have no card. */
  formatCardNumberForPaymentCardResponse<T extends { paymentCard?: MaskedPaymentCard | null }>(answer: T): T {
    if (answer.paymentCard) this.formatCardNumberForPaymentCardDto(answer.paymentCard);
    return answer;
  }

  /**
   * The main number is required: a missing or empty one throws, so a single such card fails a
   * whole list. The second number is optional.
   */
  formatCardNumberForPaymentCardDto<T extends MaskedPaymentCard>(card: T): T {
    if (!card.maskedPanNumber)
      throw new Error('convertCreditCardMaskForPaymentCardDto - paymentCardDto has no maskedPanNumber');
    card.maskedPanNumber = this.formatCardNumber(card.maskedPanNumber);
    const second = card.dualCardInfo;
    if (second?.maskedPanNumber) second.maskedPanNumber = this.formatCardNumber(second.maskedPanNumber);
    return card;
  }

  formatCardNumberForApplePayEligibleCardsResponse<T extends { paymentCards: readonly { maskedPanNumber: string }[] }>(
    answer: T,
  ): T {
    answer.paymentCards.forEach((card) => this.formatCardNumberForApplePayEligibleCard(card));
    return answer;
  }

  formatCardNumberForApplePayEligibleCard<T extends { maskedPanNumber: string }>(card: T): T {
    card.maskedPanNumber = this.formatCardNumber(card.maskedPanNumber);
    return card;
  }

  /** "XXXXXXXXXXXX1118" becomes three groups of dots and "1118". If the length is wrong, all digits are hidden. */
  formatCardNumber(text: string): string {
    // Without its spaces a formatted number has 16 characters again, so formatting it twice
    // changes nothing.
    const digits = text.replace(/\s/g, '');
    const number = digits.length === this.length ? digits : 'X'.repeat(this.length);
    // "XXXXXXXXXXXX1118" first becomes "XXXX XXXX XXXX 1118 ", then trim drops the last space, and
    // each x becomes a dot.
    return number.replace(/.{4}/g, '$& ').trim().replace(/x/gi, '•');
  }
}
