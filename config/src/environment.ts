import type {
  BankConfig,
  BankResources,
  IssuerConfig,
  MarketingConfig,
  NavigationRule,
  SigningConfig,
} from './bank-config';

/** All configuration of one build: the bank that it serves, on its test systems, its live ones, or on mock data. */
export interface Environment {
  /** "mock" starts mock mode. */
  readonly name: 'staging' | 'prod' | 'mock';
  readonly production: boolean;
  readonly bank: BankConfig & {
    /** The pages that the customer has to see before he uses the app. */
    readonly navigationRules: readonly NavigationRule[];
  };
  readonly resources: EnvironmentResources;
  /** Feature toggles that are settled, whatever manifests and gateway say. */
  readonly featureOverrides: Readonly<Record<string, boolean>>;

  /** Gateways; each address ends in "/". */
  readonly baseUrl: string;
  readonly apiKey: string;
  readonly piBaseUrl: string;
  readonly piApiKey: string;
  readonly healthUrl: string;
  readonly configUrl: string;
  readonly sign: SigningConfig;
  readonly oauth: EnvironmentIssuer;
  /** Trust mode of the native HTTP transport. */
  readonly serverTrustMode: 'default' | 'pinned';
  /** Host of the links that open the app on a phone. */
  readonly appLaunchUrlScheme: string;

  readonly oldNetbankUrl: string;
  readonly pensionsInfoUrl: string;
  /** The address where customers of the pension partner see their schemes. */
  readonly pensionPartnerUrl: string;
  readonly pensionsInfoWebSsoScriptUrl: string;
  readonly taxConsentSubmitUrl: string;
  readonly eConsentUrl: string;
  readonly pricelistUrl: string;
  readonly insuranceEnrollmentUrl?: string;
  readonly ci360?: MarketingConfig;

  /** Seals the transport key of a card's PIN: DER of the RSA key's modulus and exponent, in hex. */
  readonly paymentCardsPinPublicKey: string;

  /** Answers come from local mock data. */
  readonly stubbedData: boolean;
  readonly stubbedLogin: boolean;
  /** An automated run of the user interface. */
  readonly automationMode: boolean;
  readonly requiredOsVersion: { readonly android: string; readonly ios: string };
  readonly inactiveTimeoutMs: number;
  readonly logoutCooldownTimeMs: number;

  readonly showVersionInfo: boolean;
  readonly showVersionInfoBuildUrl: boolean;
  readonly branchName: string;
  readonly logError: boolean;
  readonly debugLogRequests: boolean;
  readonly logThreshold: number;
  readonly appInsightsInstrumentationKey: string;
}

interface EnvironmentIssuer extends IssuerConfig {
  /** The issuer that takes the place of `issuerWeb`, by the host name of the web page. */
  readonly issuerWebOverride: Readonly<Record<string, string>>;
  readonly clientIdWeb: string;
  readonly clientIdNative: string;
  readonly apiKey: string;
}

interface EnvironmentResources extends BankResources {
  readonly paymentCards: BankResources['paymentCards'] & {
    /** Takes the place of a key exchange when `stubbedLogin` is on: a triple-DES key in hex, plain and sealed. */
    readonly stubbedTransportKey?: string;
    readonly stubbedEncryptedTransportKey?: string;
  };
}
