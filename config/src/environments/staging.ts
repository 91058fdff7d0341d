import type { BankConfig } from '../bank-config';
import { entryRules } from '../entry-rules';
import type { Environment } from '../environment';

/** Configuration for the bank's test systems. The other environments are based on it. */
export function stagingEnvironment(bank: BankConfig): Environment {
  return {
    name: 'staging',
    production: false,
    bank: { ...bank, navigationRules: entryRules(bank.oldNetbankUrl.staging) },
    resources: bank.resources,
    featureOverrides: { 'for-you.show-support-on-advisor-card': true },

    baseUrl: bank.baseUrl.staging,
    apiKey: 'cvx-apps-test-0b7e21c4-6a3f-4e09-9d58-7f1a2b3c4d6e',
    piBaseUrl: bank.piBaseUrl.staging,
    piApiKey: bank.piApiKey.staging,
    healthUrl: bank.healthUrl.staging,
    configUrl: bank.configUrl.staging,
    sign: bank.sign.staging,
    oauth: {
      ...bank.oauth.staging,
      issuerWebOverride: {},
      clientIdWeb: 'corvelle_longtimeout',
      clientIdNative: 'corvelle_native_enroll',
      apiKey: 'Rt8wYq2ZcN5vKmH0dXaP7sJ4uLbE9gTo',
    },
    serverTrustMode: 'default',
    appLaunchUrlScheme: bank.appLaunchUrlSchemes.staging,

    oldNetbankUrl: bank.oldNetbankUrl.staging,
    pensionsInfoUrl: 'https://test.pensionsinfo.example/',
    pensionPartnerUrl: 'https://test.minside.quillmar.example/',
    pensionsInfoWebSsoScriptUrl: bank.pensionsInfoWebSsoScriptUrl.staging,
    taxConsentSubmitUrl: 'https://demo.skat.example/samtykke',
    eConsentUrl: 'https://test.esamtykke.example/login',
    pricelistUrl: 'https://prisliste.corvelle.example/',
    insuranceEnrollmentUrl: bank.insuranceEnrollmentUrl?.staging,
    ci360: bank.ci360?.staging,

    paymentCardsPinPublicKey:
      '30820107028201005b7e12806062e607f4923e2758b7d283631eeb430e673f2ca8c9f9f208934781f2549b2709befc0c2c672c14a2a0520369f45e92f0cfe5f2f40cce8298409ca736b95d1b89d9f9031e202c610c7224e7d17926f7f2bbc82eaf7c3a70f4f7a6819846fd92d0e0df8017852ca1cedae5baaa1c47986956c1aee31dcbf90bc9e3bff465419ac360d48b5aea9102e7ab81e9a071f471e90b6312ad96f565ca341c2313c6b881aecab6e880b257555dfb49d6118c3f1fb1898ee29fb665ca9df911884003a1a1638b2a38560b919b6e86ea4b21b409b6fa9c12e344615a32debc66d2caf7dce757d742c09cc6b9fdc0bd762ac742e5ccf55ac15a58fe9c01c736f95d020111',

    stubbedData: false,
    stubbedLogin: false,
    automationMode: false,
    requiredOsVersion: { android: 'Android 10', ios: 'iOS 16' },
    inactiveTimeoutMs: 300_000,
    logoutCooldownTimeMs: 60_000,

    showVersionInfo: true,
    showVersionInfoBuildUrl: true,
    branchName: 'release_2023-12-05',
    logError: true,
    debugLogRequests: false,
    logThreshold: 10,
    appInsightsInstrumentationKey: bank.appInsightsInstrumentationKey.staging,
  };
}
