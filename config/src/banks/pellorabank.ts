/*
 * Collects the values by which the app becomes this bank's app: its name and look, whom customers
 * can call, and which servers it talks to. The object is built once, when the module is first
 * imported, and importers share that one instance, so a change made to it at run time would be
 * seen by all of them. Only the issuer keys come from elsewhere; the remaining values are
 * literals. Staging hosts carry an extra `test` label, which makes it easy to see whether an
 * address stands on the right side of its pair.
 */
import type { BankConfig } from '../bank-config';
import { issuerKeys } from '../issuer-keys';

/**
 * `bankNumber` 8 matches `BankNumber.PELLORABANK`. In `theme.mark`, an SVG path, a bar covers x 5
 * to 12 and y 4 to 28; the bow beside it goes from x 14 to 19 and then along a half circle of
 * radius 9, so it reaches x 28 and ends at y 22, which is 4 plus twice the radius.
 * `blockUnblockPhone` and `mastercardBlockPhoneNumber` are different numbers, so one can't stand
 * in for the other. `issuerNative` and `issuerWeb` have no final slash, unlike `baseUrl`: OAuth
 * compares issuers as exact strings, and a slash would make another issuer.
 */
export const bank: BankConfig = {
  bankNumber: 8,
  bankId: 'pellorabank',
  name: 'Pellora Bank',
  theme: {
    brand: { hue: 37, chroma: 0.14, lightness: 0.47 },
    ground: 50,
    sun: 82,
    mark: 'M5 4h7v24H5zM14 4h5a9 9 0 0 1 0 18h-5z',
  },

  appName: 'Pellora Mobilbank',
  hotlineName: 'Pellora Bank Hotline',
  hotlinePhone: '85183000',
  hotlineEmail: 'hotline@pellorabank.example',
  supportName: 'Pellora Bank Support',
  supportPhone: '85183012',
  feedbackEmail: 'feedback@pellorabank.example',
  mobilbankFaqUrl: 'https://www.pellorabank.example/mobilbank/hjaelp',
  bookMeetingUrl: 'https://booking.pellorabank.example/online-moede',
  digitalSignatureInfoUrl: {
    da: 'https://www.pellorabank.example/digital-underskrift',
    en: 'https://www.pellorabank.example/en/digital-signature',
  },
  resources: {
    appUpdateUrl: {
      android: 'https://play.google.com/store/apps/details?id=example.pellorabank.mobilbank',
      ios: 'https://apps.apple.com/dk/app/pellorabank-mobilbank/id0000000000',
    },
    paymentCards: {
      blockUnblockPhone: '85183024',
      mastercardLoginUrl: 'https://mastercard.pellorabank.example/login',
      mastercardBlockPhoneNumber: { countryCode: '+45', number: '85183021' },
    },
    suspiciousPayment: {
      infoUrl: 'https://www.pellorabank.example/sikkerhed/tilbageholdte-betalinger',
      bankPhoneNumber: { countryCode: '+45', number: '85183000' },
    },
  },

  baseUrl: { staging: 'https://api.test.pellorabank.example/', production: 'https://api.pellorabank.example/' },
  piBaseUrl: { staging: 'https://api-pi.test.pellorabank.example/', production: 'https://api-pi.pellorabank.example/' },
  piApiKey: {
    staging: 'pi-test-0ed24698-f355-4dcf-aed4-79edd196a221',
    production: 'pi-prod-d0fbb3b7-4e56-471b-af23-8533fc201bff',
  },
  healthUrl: {
    staging: 'https://api.test.pellorabank.example/cvx_health.json',
    production: 'https://api.pellorabank.example/cvx_health.json',
  },
  configUrl: { staging: 'https://config.test.pellorabank.example/', production: 'https://config.pellorabank.example/' },
  sign: {
    staging: { baseUrl: 'https://sign.test.pellorabank.example/' },
    production: { baseUrl: 'https://sign.pellorabank.example/' },
  },
  oauth: {
    staging: {
      ...issuerKeys.staging,
      baseUrl: 'https://auth.test.pellorabank.example/',
      challengeUrl: 'https://auth.test.pellorabank.example/challenge/',
      issuerNative: 'https://auth.test.pellorabank.example/native',
      issuerWeb: 'https://auth.test.pellorabank.example/web',
      domains: ['test.pellorabank.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.test.pellorabank.example/session/refresh' },
    },
    production: {
      ...issuerKeys.production,
      baseUrl: 'https://auth.pellorabank.example/',
      challengeUrl: 'https://auth.pellorabank.example/challenge/',
      issuerNative: 'https://auth.pellorabank.example/native',
      issuerWeb: 'https://auth.pellorabank.example/web',
      domains: ['pellorabank.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.pellorabank.example/session/refresh' },
    },
  },
  oldNetbankUrl: {
    staging: 'https://portal.test.pellorabank.example/',
    production: 'https://portal.pellorabank.example/',
  },
  oldNetbankInternationalPaymentUrl: {
    staging: 'https://portal.test.pellorabank.example/frame?page=international-payment&bank=pellorabank',
    production: 'https://portal.pellorabank.example/frame?page=international-payment&bank=pellorabank',
  },
  appLaunchUrlSchemes: { staging: 'app.test.pellorabank.example', production: 'app.pellorabank.example' },
  pensionsInfoWebSsoScriptUrl: {
    staging: 'https://test.pensionsinfo.example/sso/pellorabank.js',
    production: 'https://www.pensionsinfo.example/sso/pellorabank.js',
  },
  appInsightsInstrumentationKey: { staging: '', production: '' },
};
