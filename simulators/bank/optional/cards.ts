/*
 * Names the fields that may be missing from answers about payment cards and disputes over card
 * transactions. Fields that several answers share are kept in lists without a prefix, and `at`
 * puts them where the answer in question has its card. The result is plain paths, worked out once
 * when the module loads.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);

const card = [
  'cardArtKey',
  'cardHolderName',
  'cardTypeText',
  'dualCardInfo',
  'expiryDate',
  'panId',
  'paymentNetwork',
  'productNumber',
];
/**
 * Stands at the top of the answer about provisioned devices, but below `paymentCard` in that of a
 * single card.
 */
const devices = ['appleProvisionedDevices', 'applePrimaryAccountIdentifier'];

/**
 * In the list of cards `account` stays and loses two names; a single card may lose the whole
 * `account`.
 */
export const optional: Optional = {
  'GET …/paymentcards': at('paymentCards[]', [...card, 'account.name', 'account.shadowAccountName']),
  'GET …/paymentcards/…': at('paymentCard', [
    ...card,
    ...devices,
    'account',
    'bankName',
    'canBlockCard',
    'canUnblockCard',
    'cardNetworkGoogle',
    'googleProvisionedDevices',
    'hardBlockDate',
    'isActivationPossible',
    'isShowPinAllowed',
    'mobilePaymentEligibility',
    'showCardSecrets',
    'tokenServiceProviderGoogle',
  ]),
  'GET …/paymentcards/provisioneddevices/…': devices,
  'GET …/paymentcards/cardart/…': ['cardArt', 'textColor'],
  'GET …/paymentcards/apple-pay-eligible-cards': at('paymentCards[]', [
    'account',
    'cardArtKey',
    'isCardArtAvailable',
    'primaryAccountIdentifier',
  ]),

  'GET …/card-dispute/accounts/…': ['transactionDetails.cardTransactionDetails'],
  'GET …/card-dispute/…/initialdestination': ['initialDestinationInformative'],
  'GET …/card-dispute/…/transactionsview': ['description', 'heading', 'moreTransactionsAvailable', 'smallText'],
  'GET …/card-dispute/…/transactions': ['description', 'heading', 'moreTransactionsAvailable', 'smallText'],
  'POST …/card-dispute/…/answers': ['nextDestination'],
};
