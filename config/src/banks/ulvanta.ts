/*
 * Gives the app this bank's identity, contact details and service addresses, including one for
 * enrolling in an insurance. Code that reads `insuranceEnrollmentUrl` must cope with its absence,
 * because the configuration of bank 42, for one, has the same type and no such field. As with the
 * other server addresses, the environment selects between its two values. Login settings are
 * assembled from two sources: keys from `issuerKeys` and this bank's own hosts, which are combined
 * per environment, so that neither block of `oauth` needs anything from the other.
 */
import type { BankConfig } from '../bank-config';
import { issuerKeys } from '../issuer-keys';

/**
 * `bankNumber` 15 equals `BankNumber.ULVANTA`. `theme.mark` is an SVG path: a U whose outer arc
 * has radius 12 and whose inner arc has radius 5, so its stroke is 7 wide, like its arms from x 4
 * to 11 and from 21 to 28. The dot inside has its centre at 16, 16 and a radius of 3, which leaves
 * a gap of 2. It takes two half arcs, because an SVG arc that ends where it starts draws nothing.
 * `appLaunchUrlSchemes` holds bare schemes without a colon, different for each environment, which
 * keeps links to the two apps apart.
 */
export const bank: BankConfig = {
  bankNumber: 15,
  bankId: 'ulvanta',
  name: 'Ulvanta',
  theme: {
    brand: { hue: 126, chroma: 0.1, lightness: 0.44 },
    ground: 130,
    sun: 104,
    mark: 'M4 4h7v12a5 5 0 0 0 10 0V4h7v12a12 12 0 0 1-24 0zM16 13a3 3 0 0 1 0 6 3 3 0 0 1 0-6z',
  },

  appName: 'Ulvanta Mobilbank',
  hotlineName: 'Ulvanta Hotline',
  hotlinePhone: '85351500',
  hotlineEmail: 'hotline@ulvanta.example',
  supportName: 'Ulvanta Support',
  supportPhone: '85351515',
  feedbackEmail: 'feedback@ulvanta.example',
  mobilbankFaqUrl: 'https://www.ulvanta.example/mobilbank/hjaelp',
  bookMeetingUrl: 'https://booking.ulvanta.example/online-moede',
  digitalSignatureInfoUrl: {
    da: 'https://www.ulvanta.example/digital-underskrift',
    en: 'https://www.ulvanta.example/en/digital-signature',
  },
  resources: {
    appUpdateUrl: {
      android: 'https://play.google.com/store/apps/details?id=example.ulvanta.mobilbank',
      ios: 'https://apps.apple.com/dk/app/ulvanta-mobilbank/id0000000000',
    },
    paymentCards: {
      blockUnblockPhone: '85351545',
      mastercardLoginUrl: 'https://mastercard.ulvanta.example/login',
      mastercardBlockPhoneNumber: { countryCode: '+45', number: '85351541' },
    },
    suspiciousPayment: {
      infoUrl: 'https://www.ulvanta.example/sikkerhed/tilbageholdte-betalinger',
      bankPhoneNumber: { countryCode: '+45', number: '85351500' },
    },
  },

  baseUrl: { staging: 'https://api.test.ulvanta.example/', production: 'https://api.ulvanta.example/' },
  piBaseUrl: { staging: 'https://api-pi.test.ulvanta.example/', production: 'https://api-pi.ulvanta.example/' },
  piApiKey: {
    staging: 'pi-test-c531d8d3-33b8-4efd-bf51-d35f1e82bb5e',
    production: 'pi-prod-129719f1-3ecf-405a-b36c-cacfc7d18289',
  },
  healthUrl: {
    staging: 'https://api.test.ulvanta.example/cvx_health.json',
    production: 'https://api.ulvanta.example/cvx_health.json',
  },
  configUrl: { staging: 'https://config.test.ulvanta.example/', production: 'https://config.ulvanta.example/' },
  sign: {
    staging: { baseUrl: 'https://sign.test.ulvanta.example/' },
    production: { baseUrl: 'https://sign.ulvanta.example/' },
  },
  oauth: {
    staging: {
      ...issuerKeys.staging,
      baseUrl: 'https://auth.test.ulvanta.example/',
      challengeUrl: 'https://auth.test.ulvanta.example/challenge/',
      issuerNative: 'https://auth.test.ulvanta.example/native',
      issuerWeb: 'https://auth.test.ulvanta.example/web',
      domains: ['test.ulvanta.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.test.ulvanta.example/session/refresh' },
    },
    production: {
      ...issuerKeys.production,
      baseUrl: 'https://auth.ulvanta.example/',
      challengeUrl: 'https://auth.ulvanta.example/challenge/',
      issuerNative: 'https://auth.ulvanta.example/native',
      issuerWeb: 'https://auth.ulvanta.example/web',
      domains: ['ulvanta.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.ulvanta.example/session/refresh' },
    },
  },
  oldNetbankUrl: { staging: 'https://portal.test.ulvanta.example/', production: 'https://portal.ulvanta.example/' },
  oldNetbankInternationalPaymentUrl: {
    staging: 'https://portal.test.ulvanta.example/frame?page=international-payment&bank=ulvanta',
    production: 'https://portal.ulvanta.example/frame?page=international-payment&bank=ulvanta',
  },
  appLaunchUrlSchemes: { staging: 'app.test.ulvanta.example', production: 'app.ulvanta.example' },
  pensionsInfoWebSsoScriptUrl: {
    staging: 'https://test.pensionsinfo.example/sso/ulvanta.js',
    production: 'https://www.pensionsinfo.example/sso/ulvanta.js',
  },
  appInsightsInstrumentationKey: { staging: '', production: '' },
  insuranceEnrollmentUrl: {
    staging: 'https://forsikring.test.ulvanta.example/tilmeld',
    production: 'https://forsikring.ulvanta.example/tilmeld',
  },
};
