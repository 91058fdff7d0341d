/*
 * Looks up the links and the phone number that the payment flow shows for a bank. The production
 * table is built once from `phoneNumbers`, and a second table differs from it in a single address.
 * `readBankConfig` picks the table by environment and the entry by bank id.
 */
import { inject } from '@angular/core';
import { ApiAcquisitionService, APP_INFO_API, BANK_INFO_API } from '@tx-q7700/corvelle-sdk';
import type { BankPaymentConfig } from '../contract';

const phoneNumbers = {
  brevikabank: '85231313',
  kelvorabank: '85715100',
  ulvanta: '85351500',
  fenhaven: '85442424',
  pellorabank: '85183000',
  tavosabank: '85195500',
  orvl: '85624200',
  mirenta: '85124000',
};

/**
 * The key of a phone number is also the bank id and part of both addresses, so renaming a key
 * changes all three.
 */
const production: Readonly<Record<string, BankPaymentConfig>> = Object.fromEntries(
  Object.entries(phoneNumbers).map(([bank, suspiciousPaymentBankPhoneNumber]) => [
    bank,
    {
      oldNetbankInternationalPaymentUrl: `https://portal.${bank}.example/frame?page=international-payment&bank=${bank}`,
      suspiciousPaymentInfoUrl: `https://www.${bank}.example/sikkerhed/tilbageholdte-betalinger`,
      suspiciousPaymentBankPhoneNumber,
      suspiciousPaymentBankPhoneNumberCountryCode: '+45',
    },
  ]),
);
/** This bank's web portal is behind its login service. */
const kelvorabankUrl = (host: string) => `https://${host}.example/redirect?page=international-payment&language=da`;
production['kelvorabank']!.oldNetbankInternationalPaymentUrl = kelvorabankUrl('auth.kelvorabank');

const otherEnvironments: typeof production = {
  ...production,
  kelvorabank: {
    ...production['kelvorabank'],
    oldNetbankInternationalPaymentUrl: kelvorabankUrl('auth.test.kelvorabank'),
  },
};

export function readBankConfig(): BankPaymentConfig {
  const apis = inject(ApiAcquisitionService);
  const isProduction = apis.getApiSync(APP_INFO_API).getEnvironmentName() === 'production';
  // A bank id without an entry gives an empty config, not an error. Must run in an injection
  // context.
  return (isProduction ? production : otherEnvironments)[apis.getApiSync(BANK_INFO_API).getBankId()] ?? {};
}
