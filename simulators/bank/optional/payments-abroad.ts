/*
 * Names the fields that may be missing from answers about payments abroad, and from some about
 * accounts, fees and consent. Parents are listed along with their own fields here, which makes the
 * order and the kept names decide how much of an answer is left.
 */
import type { Optional } from '.';

/**
 * `address` precedes its parts, so `address.city` and the like have an effect only while `address`
 * is a kept name. In the answer for a single payment, `foreignBank` goes before all of these, and
 * has to be kept as well for them to matter.
 */
const bank = [
  'bic',
  'address',
  'address.street1',
  'address.street2',
  'address.state',
  'address.zip',
  'address.city',
].map((field) => `foreignBank.${field}`);

/** Also has the settings of accounts, and accounts in other banks. */
export const optional: Optional = {
  'GET …/international-payment/setup': [
    'frequentCountries',
    'frequentCurrencies',
    'bankDays',
    'currencies[].rate',
    'currencies[].symbol',
    'debtorAccounts[].balance',
    'debtorAccounts[].balance.disposalAmount',
  ],
  'GET …/fees': ['fees'],
  'POST …/international-payment/foreign-bank': bank,
  'POST …/international-payment/payments': ['latestUpdate'],
  'GET …/international-payment/payments/…': [
    'paymentId',
    'createdDate',
    'transferType',
    'costDistribution',
    'fee',
    'debtorAccount.name',
    'creditorInformation.message',
    'creditorInformation.paymentPurpose',
    'creditorInformation.creditor.address',
    'foreignBank',
    ...bank,
  ],
  'GET …/accounts/nemkonto': ['currentNemkontoAccount', 'eligibleNemkontoAccounts[].balance'],
  'GET …/accounts/orderandvisibility': ['[].ownerName', '[].externalAccount', '[].shadowAccounts'],
  'GET …/external-accounts/providers': [
    'providers[].providerLogoUrl',
    'providers[].providerStatus',
    'providers[].externalAccounts',
  ],
  'GET …/eskat/consent/status': ['eskatDataReceived', 'latestUpdate'],
  'GET …/purpose-and-extent/escalation': [
    'level',
    'deadlineDate',
    'daysToGo',
    'pageElements[].cancelText',
    'pageElements[].hint',
  ],
};
