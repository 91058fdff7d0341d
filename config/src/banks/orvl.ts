/*
 * Defines one bank's constants for both environments in one object; the reader picks the
 * environment field by field. Within `oauth` a whole block is picked instead, so its issuers,
 * domains and refresh address stay consistent with the issuer keys spread into it. The old netbank
 * is a separate host from the login server: `legacyWebAuth.refreshUrl` points to the same host as
 * `oldNetbankUrl`, although it stands among the login settings. If that host moves, these two and
 * the international payment address must all follow.
 */
import type { BankConfig } from '../bank-config';
import { issuerKeys } from '../issuer-keys';

/**
 * The display name and `bankId` differ here: customers see `name`, while addresses and the
 * pensions info script use the id, so neither can be derived from the other. `theme.mark` is an
 * SVG path of two half discs of radius 12, the upper from y 3 to 15 and the lower from y 17 to 29.
 * Its last part is a half disc of radius 5 inside the lower one. Its sweep flag is 0, so it is
 * drawn in the opposite direction and leaves a hole; with flag 1 it would bulge upwards across the
 * gap instead.
 */
export const bank: BankConfig = {
  bankNumber: 42,
  bankId: 'orvl',
  name: 'Orvella',
  theme: {
    brand: { hue: 80, chroma: 0.105, lightness: 0.46 },
    ground: 90,
    sun: 94,
    mark: 'M4 15a12 12 0 0 1 24 0zM4 17h24a12 12 0 0 1-24 0zM11 17a5 5 0 0 0 10 0z',
  },

  appName: 'Orvella Mobilbank',
  hotlineName: 'Orvella Hotline',
  hotlinePhone: '85624200',
  hotlineEmail: 'hotline@orvl.example',
  supportName: 'Orvella Support',
  supportPhone: '85624210',
  feedbackEmail: 'feedback@orvl.example',
  mobilbankFaqUrl: 'https://www.orvl.example/mobilbank/hjaelp',
  bookMeetingUrl: 'https://booking.orvl.example/online-moede',
  digitalSignatureInfoUrl: {
    da: 'https://www.orvl.example/digital-underskrift',
    en: 'https://www.orvl.example/en/digital-signature',
  },
  resources: {
    appUpdateUrl: {
      android: 'https://play.google.com/store/apps/details?id=example.orvl.mobilbank',
      ios: 'https://apps.apple.com/dk/app/orvl-mobilbank/id0000000000',
    },
    paymentCards: {
      blockUnblockPhone: '85624270',
      mastercardLoginUrl: 'https://mastercard.orvl.example/login',
      mastercardBlockPhoneNumber: { countryCode: '+45', number: '85624271' },
    },
    suspiciousPayment: {
      infoUrl: 'https://www.orvl.example/sikkerhed/tilbageholdte-betalinger',
      bankPhoneNumber: { countryCode: '+45', number: '85624200' },
    },
  },

  baseUrl: { staging: 'https://api.test.orvl.example/', production: 'https://api.orvl.example/' },
  piBaseUrl: { staging: 'https://api-pi.test.orvl.example/', production: 'https://api-pi.orvl.example/' },
  piApiKey: {
    staging: 'pi-test-90f7fd02-e23c-448c-816c-0373c4ba9c62',
    production: 'pi-prod-4a5beb9c-8261-491a-9d35-ff249392afc9',
  },
  healthUrl: {
    staging: 'https://api.test.orvl.example/cvx_health.json',
    production: 'https://api.orvl.example/cvx_health.json',
  },
  configUrl: { staging: 'https://config.test.orvl.example/', production: 'https://config.orvl.example/' },
  sign: {
    staging: { baseUrl: 'https://sign.test.orvl.example/' },
    production: { baseUrl: 'https://sign.orvl.example/' },
  },
  oauth: {
    staging: {
      ...issuerKeys.staging,
      baseUrl: 'https://auth.test.orvl.example/',
      challengeUrl: 'https://auth.test.orvl.example/challenge/',
      issuerNative: 'https://auth.test.orvl.example/native',
      issuerWeb: 'https://auth.test.orvl.example/web',
      domains: ['test.orvl.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.test.orvl.example/session/refresh' },
    },
    production: {
      ...issuerKeys.production,
      baseUrl: 'https://auth.orvl.example/',
      challengeUrl: 'https://auth.orvl.example/challenge/',
      issuerNative: 'https://auth.orvl.example/native',
      issuerWeb: 'https://auth.orvl.example/web',
      domains: ['orvl.example'],
      legacyWebAuth: { refreshUrl: 'https://portal.orvl.example/session/refresh' },
    },
  },
  oldNetbankUrl: { staging: 'https://portal.test.orvl.example/', production: 'https://portal.orvl.example/' },
  oldNetbankInternationalPaymentUrl: {
    staging: 'https://portal.test.orvl.example/frame?page=international-payment&bank=orvl',
    production: 'https://portal.orvl.example/frame?page=international-payment&bank=orvl',
  },
  appLaunchUrlSchemes: { staging: 'app.test.orvl.example', production: 'app.orvl.example' },
  pensionsInfoWebSsoScriptUrl: {
    staging: 'https://test.pensionsinfo.example/sso/orvl.js',
    production: 'https://www.pensionsinfo.example/sso/orvl.js',
  },
  appInsightsInstrumentationKey: { staging: '', production: '' },
};
