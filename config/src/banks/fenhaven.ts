/*
 * Supplies everything that sets this bank apart as plain data, without functions, so that code can
 * work with any `BankConfig` and need not know the bank. Three kinds of choice occur in it: by
 * environment (`staging` or `production`), by language (`da` or `en`) and by phone platform
 * (`android` or `ios`). The store addresses in `appUpdateUrl` vary by platform only, so a staging
 * app gets the same ones as a production app. Shared issuer keys are merged into `oauth` when the
 * module loads, separately for each environment.
 */
import type { BankConfig } from '../bank-config';
import { issuerKeys } from '../issuer-keys';

/**
 * `bankNumber` 24 has to stay equal to `BankNumber.FENHAVEN`, since tests such as `isBank1` look
 * at the number and not at `bankId`. `theme.mark` draws three SVG shapes with gaps of 2 units: a
 * bar from x 5 to 12, and to its right, from x 14, two arms with rounded lower corners. The upper
 * arm runs to x 28 and its arc of radius 11 ends at y 15; the lower starts at y 17. The id also
 * occurs inside other values, as the `bank` parameter of the international payment address and as
 * the script name for pensions info.
 */
export const bank: BankConfig = {
  bankNumber: 24,
  bankId: 'fenhaven',
  name: 'Fenhaven Bank',
  theme: {
    brand: { hue: 350, chroma: 0.13, lightness: 0.42 },
    ground: 40,
    sun: 68,
    mark: 'M5 4h7v24H5zM14 4h14a11 11 0 0 1-11 11h-3zM14 17h9a7 7 0 0 1-7 7h-2z',
  },

  appName: 'Fenhaven Mobilbank',
  hotlineName: 'Fenhaven Bank Hotline',
  hotlinePhone: '85442424',
  hotlineEmail: 'hotline@fenhaven.example',
  supportName: 'Fenhaven Bank Support',
  supportPhone: '85442430',
  feedbackEmail: 'feedback@fenhaven.example',
  mobilbankFaqUrl: 'https://www.fenhaven.example/mobilbank/hjaelp',
  bookMeetingUrl: 'https://booking.fenhaven.example/online-moede',
  digitalSignatureInfoUrl: {
    da: 'https://www.fenhaven.example/digital-underskrift',
    en: 'https://www.fenhaven.example/en/digital-signature',
  },
  resources: {
    appUpdateUrl: {
      android: 'https://play.google.com/store/apps/details?id=example.fenhaven.mobilbank',
      ios: 'https://apps.apple.com/dk/app/fenhaven-mobilbank/id0000000000',
    },
    paymentCards: {
      blockUnblockPhone: '85442480',
      mastercardLoginUrl: 'https://mastercard.fenhaven.example/login',
      mastercardBlockPhoneNumber: { countryCode: '+45', number: '85442481' },
    },
    suspiciousPayment: {
      infoUrl: 'https://www.fenhaven.example/sikkerhed/tilbageholdte-betalinger',
      bankPhoneNumber: { countryCode: '+45', number: '85442424' },
    },
  },

  baseUrl: { staging: 'https://api.test.fenhaven.example/', production: 'https://api.fenhaven.example/' },
  piBaseUrl: { staging: 'https://api-pi.test.fenhaven.example/', production: 'https://api-pi.fenhaven.example/' },
  piApiKey: {
    staging: 'pi-test-843a4138-92ac-4643-8f65-65278b222ff8',
    production: 'pi-prod-ef6740d0-db09-42bc-9d4c-ec02fa67cfc6',
  },
  healthUrl: {
    staging: 'https://api.test.fenhaven.example/cvx_health.json',
    production: 'https://api.fenhaven.example/cvx_health.json',
  },
  configUrl: { staging: 'https://config.test.fenhaven.example/', production: 'https://config.fenhaven.example/' },
  sign: {
    staging: { baseUrl: 'https://sign.test.fenhaven.example/' },
    production: { baseUrl: 'https://sign.fenhaven.example/' },
  },
  oauth: {
    staging: {
      ...issuerKeys.staging,
      baseUrl: 'https://auth.test.fenhaven.example/',
      challengeUrl: 'https://auth.test.fenhaven.example/challenge/',
      issuerNative: 'https://auth.test.fenhaven.example/native',
      issuerWeb: 'https://auth.test.fenhaven.example/web',
      domains: ['test.fenhaven.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.test.fenhaven.example/session/refresh' },
    },
    production: {
      ...issuerKeys.production,
      baseUrl: 'https://auth.fenhaven.example/',
      challengeUrl: 'https://auth.fenhaven.example/challenge/',
      issuerNative: 'https://auth.fenhaven.example/native',
      issuerWeb: 'https://auth.fenhaven.example/web',
      domains: ['fenhaven.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.fenhaven.example/session/refresh' },
    },
  },
  oldNetbankUrl: { staging: 'https://portal.test.fenhaven.example/', production: 'https://portal.fenhaven.example/' },
  oldNetbankInternationalPaymentUrl: {
    staging: 'https://portal.test.fenhaven.example/frame?page=international-payment&bank=fenhaven',
    production: 'https://portal.fenhaven.example/frame?page=international-payment&bank=fenhaven',
  },
  appLaunchUrlSchemes: { staging: 'app.test.fenhaven.example', production: 'app.fenhaven.example' },
  pensionsInfoWebSsoScriptUrl: {
    staging: 'https://test.pensionsinfo.example/sso/fenhaven.js',
    production: 'https://www.pensionsinfo.example/sso/fenhaven.js',
  },
  appInsightsInstrumentationKey: { staging: '', production: '' },
};
