import type { BankConfig } from '../bank-config';
import { entryRules } from '../entry-rules';
import type { Environment } from '../environment';
import { stagingEnvironment } from './staging';

/** Configuration for the bank's live systems. */
export function productionEnvironment(bank: BankConfig): Environment {
  return {
    ...stagingEnvironment(bank),
    name: 'prod',
    production: true,
    bank: { ...bank, navigationRules: entryRules(bank.oldNetbankUrl.production) },
    featureOverrides: { 'for-you.show-support-on-advisor-card': true, 'bancassurance.insurance-menu': true },

    baseUrl: bank.baseUrl.production,
    apiKey: 'cvx-apps-prod-e3d81f06-9b2c-4f71-8e0a-52c7d9b1a4f3',
    piBaseUrl: bank.piBaseUrl.production,
    piApiKey: bank.piApiKey.production,
    healthUrl: bank.healthUrl.production,
    configUrl: bank.configUrl.production,
    sign: bank.sign.production,
    oauth: {
      ...bank.oauth.production,
      issuerWebOverride: {},
      clientIdWeb: 'corvelle',
      clientIdNative: 'corvelle_native_enroll',
      apiKey: 'Wc3Hk9TzVb6RqN1yLd8FsG0mJx4PaUe2',
    },
    serverTrustMode: 'pinned',
    appLaunchUrlScheme: bank.appLaunchUrlSchemes.production,

    oldNetbankUrl: bank.oldNetbankUrl.production,
    pensionsInfoUrl: 'https://www.pensionsinfo.example/',
    pensionPartnerUrl: 'https://minside.quillmar.example/',
    pensionsInfoWebSsoScriptUrl: bank.pensionsInfoWebSsoScriptUrl.production,
    taxConsentSubmitUrl: 'https://www.skat.example/samtykke',
    eConsentUrl: 'https://www.esamtykke.example/start',
    pricelistUrl: 'https://prisliste.corvelle.example',
    insuranceEnrollmentUrl: bank.insuranceEnrollmentUrl?.production,
    ci360: bank.ci360?.production,

    paymentCardsPinPublicKey:
      '3082010702820100671d3f2f63647f82163666869d2c2f1c639a27a572b3d54fd206b87dcc4e1ec54f24992ba5ae8e5800f12ef76f8d802e3531b4bdc6adb15302c6edd3b3b01ca465d7fc2839658b6dee3cbdc41f0a794ccefbc29c277cae92bfcdb608dc09fccf89bbe5fb6e7c9dc6ab2d489a46caa12fb4319a39b2dbf4e7f89bd7e9a6f60ed9000715102cb552f46171c69463caafcd29e0d79ca2ffc66385ec1ded563d92106c80448a2ed1738233df98b80b1e679e3a90cd854a56c7817109747169834088cf4325f2f13420498a659e26d6d327d4a002db5aeec2f8053cc3d6a62c85ef8c656058314b2b963916c76e6f332dfb4f92e0476862304e5e42caf18f803e5201020111',

    showVersionInfo: false,
    showVersionInfoBuildUrl: false,
    appInsightsInstrumentationKey: bank.appInsightsInstrumentationKey.production,
  };
}
