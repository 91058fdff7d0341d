/*
 * Holds the settings of one bank as a constant object: names, contact details, theme and the
 * addresses of its services. Settings that depend on the environment are pairs of `staging` and
 * `production`, and a reader must take the same side of every pair, because the API, login and
 * portal hosts of one environment belong together. Other settings, such as phone numbers and help
 * pages, have one value for both environments. The keys of the token issuers are not written here
 * but come from `issuerKeys`, spread into the matching side of `oauth`.
 */
import type { BankConfig } from '../bank-config';
import { issuerKeys } from '../issuer-keys';

/**
 * `bankNumber` 13 equals `BankNumber.BREVIKABANK`, so `isBank1` and `isBank51` are both false
 * here. `theme.mark` is SVG path data for two bars with round right ends: the upper goes from x 5
 * to 17.5, then an arc of radius 5.5 leads from y 4 down to 15 and reaches x 23; the lower spans y
 * 17 to 28 and reaches x 28. The hotline's number is stored twice, in `hotlinePhone` and, with a
 * country code, in `suspiciousPayment.bankPhoneNumber`, so change both together. In `oauth`,
 * fields written after the spread win over shared ones of the same name.
 */
export const bank: BankConfig = {
  bankNumber: 13,
  bankId: 'brevikabank',
  name: 'Brevika Bank',
  theme: {
    brand: { hue: 297, chroma: 0.19, lightness: 0.43 },
    ground: 285,
    sun: 76,
    mark: 'M5 4h12.500a5.500 5.500 0 0 1 0 11H5zM5 17h17.500a5.500 5.500 0 0 1 0 11H5z',
  },

  appName: 'Brevika Mobilbank',
  hotlineName: 'Brevika Bank Hotline',
  hotlinePhone: '85231313',
  hotlineEmail: 'hotline@brevikabank.example',
  supportName: 'Brevika Bank Support',
  supportPhone: '85231320',
  feedbackEmail: 'feedback@brevikabank.example',
  mobilbankFaqUrl: 'https://www.brevikabank.example/mobilbank/hjaelp',
  bookMeetingUrl: 'https://booking.brevikabank.example/online-moede',
  digitalSignatureInfoUrl: {
    da: 'https://www.brevikabank.example/digital-underskrift',
    en: 'https://www.brevikabank.example/en/digital-signature',
  },
  resources: {
    appUpdateUrl: {
      android: 'https://play.google.com/store/apps/details?id=example.brevikabank.mobilbank',
      ios: 'https://apps.apple.com/dk/app/brevikabank-mobilbank/id0000000000',
    },
    paymentCards: {
      blockUnblockPhone: '85231399',
      mastercardLoginUrl: 'https://mastercard.brevikabank.example/login',
      mastercardBlockPhoneNumber: { countryCode: '+45', number: '85231391' },
    },
    suspiciousPayment: {
      infoUrl: 'https://www.brevikabank.example/sikkerhed/tilbageholdte-betalinger',
      bankPhoneNumber: { countryCode: '+45', number: '85231313' },
    },
  },

  baseUrl: { staging: 'https://api.test.brevikabank.example/', production: 'https://api.brevikabank.example/' },
  piBaseUrl: { staging: 'https://api-pi.test.brevikabank.example/', production: 'https://api-pi.brevikabank.example/' },
  piApiKey: {
    staging: 'pi-test-e3668fbb-e8df-40f3-ac83-4633ef41c631',
    production: 'pi-prod-35134a69-8ac3-4015-8454-aeeb310c150d',
  },
  healthUrl: {
    staging: 'https://api.test.brevikabank.example/cvx_health.json',
    production: 'https://api.brevikabank.example/cvx_health.json',
  },
  configUrl: { staging: 'https://config.test.brevikabank.example/', production: 'https://config.brevikabank.example/' },
  sign: {
    staging: { baseUrl: 'https://sign.test.brevikabank.example/' },
    production: { baseUrl: 'https://sign.brevikabank.example/' },
  },
  oauth: {
    staging: {
      ...issuerKeys.staging,
      baseUrl: 'https://auth.test.brevikabank.example/',
      challengeUrl: 'https://auth.test.brevikabank.example/challenge/',
      issuerNative: 'https://auth.test.brevikabank.example/native',
      issuerWeb: 'https://auth.test.brevikabank.example/web',
      domains: ['test.brevikabank.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.test.brevikabank.example/session/refresh' },
    },
    production: {
      ...issuerKeys.production,
      baseUrl: 'https://auth.brevikabank.example/',
      challengeUrl: 'https://auth.brevikabank.example/challenge/',
      issuerNative: 'https://auth.brevikabank.example/native',
      issuerWeb: 'https://auth.brevikabank.example/web',
      domains: ['brevikabank.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.brevikabank.example/session/refresh' },
    },
  },
  oldNetbankUrl: {
    staging: 'https://portal.test.brevikabank.example/',
    production: 'https://portal.brevikabank.example/',
  },
  oldNetbankInternationalPaymentUrl: {
    staging: 'https://portal.test.brevikabank.example/frame?page=international-payment&bank=brevikabank',
    production: 'https://portal.brevikabank.example/frame?page=international-payment&bank=brevikabank',
  },
  appLaunchUrlSchemes: { staging: 'app.test.brevikabank.example', production: 'app.brevikabank.example' },
  pensionsInfoWebSsoScriptUrl: {
    staging: 'https://test.pensionsinfo.example/sso/brevikabank.js',
    production: 'https://www.pensionsinfo.example/sso/brevikabank.js',
  },
  appInsightsInstrumentationKey: { staging: '', production: '' },
};
