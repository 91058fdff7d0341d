import { PaymentCardType } from '../contract';

const path = 'assets/images/micro/payment-cards/';

/** The small logo of each card type. The file of the wide logo has the same name without "-icon". */
const CARD_TYPE_LOGOS: Readonly<Record<PaymentCardType, { readonly iconPath: string }>> = {
  [PaymentCardType.VISA_DEBIT]: { iconPath: `${path}visa-icon.svg` },
  [PaymentCardType.VISA_CREDIT]: { iconPath: `${path}visa-icon.svg` },
  [PaymentCardType.VISA_MOBIL]: { iconPath: `${path}visa-icon.svg` },
  [PaymentCardType.VISA_DANKORT]: { iconPath: `${path}visa-dankort-icon.svg` },
  [PaymentCardType.DANKORT]: { iconPath: `${path}dankort-icon.svg` },
  [PaymentCardType.MASTERCARD]: { iconPath: `${path}mastercard-icon.svg` },
  [PaymentCardType.MASTERCARD_DEBIT]: { iconPath: `${path}mastercard-icon.svg` },
  [PaymentCardType.MASTERCARD_QZ]: { iconPath: `${path}mastercard-icon.svg` },
  [PaymentCardType.MASTERCARD_DANKORT]: { iconPath: `${path}mastercard-dankort-icon.svg` },
  [PaymentCardType.INTERNAL_DEBITCARD]: { iconPath: `${path}logo-light-icon.svg` },
};

/** Returns undefined for an unknown card type. */
export function cardLogo(cardType: string | null | undefined): string | undefined {
  const name = cardType?.toUpperCase() ?? '';
  return name in PaymentCardType ? CARD_TYPE_LOGOS[name as PaymentCardType].iconPath : undefined;
}

export const wideCardLogo = (cardType: string | null | undefined): string | undefined =>
  cardLogo(cardType)?.replace('-icon', '');
