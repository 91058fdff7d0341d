/*
 * Provides one bank's `BankConfig`, a literal object whose nested parts follow the features that
 * read them, such as payment cards, signing and login. There are no defaults here: apart from the
 * issuer keys, a value shared with another bank is simply written out again, so a change here
 * affects this bank alone. A change in `issuerKeys`, however, reaches each bank that spreads it.
 * Server addresses exist for staging and production, and mixing the two would, for example, pair
 * production issuer keys with a staging issuer.
 */
import type { BankConfig } from '../bank-config';
import { issuerKeys } from '../issuer-keys';

/**
 * `bankNumber` 9 is the value of `BankNumber.TAVOSABANK`. `theme.mark` is an SVG path that is
 * symmetric about x 16: the stem covers x 12.5 to 19.5, and the quarter discs start at x 2.5 and
 * 29.5, which add up to 32. The right one mirrors the left, so its horizontal steps change sign
 * and its sweep flag is 0 instead of 1; with the same flag its arc would curve inwards. The
 * international payment address already contains a query, so a further parameter has to be added
 * with `&`, not with a second `?`.
 */
export const bank: BankConfig = {
  bankNumber: 9,
  bankId: 'tavosabank',
  name: 'Tavosa Bank',
  theme: {
    brand: { hue: 218, chroma: 0.09, lightness: 0.44 },
    ground: 215,
    sun: 92,
    mark: 'M12.500 4h7v24h-7zM2.500 4h8v8a8 8 0 0 1-8-8zM29.500 4h-8v8a8 8 0 0 0 8-8z',
  },

  appName: 'Tavosa Mobilbank',
  hotlineName: 'Tavosa Bank Hotline',
  hotlinePhone: '85195500',
  hotlineEmail: 'hotline@tavosabank.example',
  supportName: 'Tavosa Bank Support',
  supportPhone: '85195510',
  feedbackEmail: 'feedback@tavosabank.example',
  mobilbankFaqUrl: 'https://www.tavosabank.example/mobilbank/hjaelp',
  bookMeetingUrl: 'https://booking.tavosabank.example/online-moede',
  digitalSignatureInfoUrl: {
    da: 'https://www.tavosabank.example/digital-underskrift',
    en: 'https://www.tavosabank.example/en/digital-signature',
  },
  resources: {
    appUpdateUrl: {
      android: 'https://play.google.com/store/apps/details?id=example.tavosabank.mobilbank',
      ios: 'https://apps.apple.com/dk/app/tavosabank-mobilbank/id0000000000',
    },
    paymentCards: {
      blockUnblockPhone: '85195590',
      mastercardLoginUrl: 'https://mastercard.tavosabank.example/login',
      mastercardBlockPhoneNumber: { countryCode: '+45', number: '85195591' },
    },
    suspiciousPayment: {
      infoUrl: 'https://www.tavosabank.example/sikkerhed/tilbageholdte-betalinger',
      bankPhoneNumber: { countryCode: '+45', number: '85195500' },
    },
  },

  baseUrl: { staging: 'https://api.test.tavosabank.example/', production: 'https://api.tavosabank.example/' },
  piBaseUrl: { staging: 'https://api-pi.test.tavosabank.example/', production: 'https://api-pi.tavosabank.example/' },
  piApiKey: {
    staging: 'pi-test-523aa91f-f262-42de-9800-8479690d1c64',
    production: 'pi-prod-b86e2ae7-6287-444a-8e2b-4047a3004db6',
  },
  healthUrl: {
    staging: 'https://api.test.tavosabank.example/cvx_health.json',
    production: 'https://api.tavosabank.example/cvx_health.json',
  },
  configUrl: { staging: 'https://config.test.tavosabank.example/', production: 'https://config.tavosabank.example/' },
  sign: {
    staging: { baseUrl: 'https://sign.test.tavosabank.example/' },
    production: { baseUrl: 'https://sign.tavosabank.example/' },
  },
  oauth: {
    staging: {
      ...issuerKeys.staging,
      baseUrl: 'https://auth.test.tavosabank.example/',
      challengeUrl: 'https://auth.test.tavosabank.example/challenge/',
      issuerNative: 'https://auth.test.tavosabank.example/native',
      issuerWeb: 'https://auth.test.tavosabank.example/web',
      domains: ['test.tavosabank.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.test.tavosabank.example/session/refresh' },
    },
    production: {
      ...issuerKeys.production,
      baseUrl: 'https://auth.tavosabank.example/',
      challengeUrl: 'https://auth.tavosabank.example/challenge/',
      issuerNative: 'https://auth.tavosabank.example/native',
      issuerWeb: 'https://auth.tavosabank.example/web',
      domains: ['tavosabank.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.tavosabank.example/session/refresh' },
    },
  },
  oldNetbankUrl: {
    staging: 'https://portal.test.tavosabank.example/',
    production: 'https://portal.tavosabank.example/',
  },
  oldNetbankInternationalPaymentUrl: {
    staging: 'https://portal.test.tavosabank.example/frame?page=international-payment&bank=tavosabank',
    production: 'https://portal.tavosabank.example/frame?page=international-payment&bank=tavosabank',
  },
  appLaunchUrlSchemes: { staging: 'app.test.tavosabank.example', production: 'app.tavosabank.example' },
  pensionsInfoWebSsoScriptUrl: {
    staging: 'https://test.pensionsinfo.example/sso/tavosabank.js',
    production: 'https://www.pensionsinfo.example/sso/tavosabank.js',
  },
  appInsightsInstrumentationKey: { staging: '', production: '' },
};
