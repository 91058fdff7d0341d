import type {
  BankConfig,
  BankResources,
  IssuerConfig,
  MarketingConfig,
  NavigationRule,
  SigningConfig,
} from './bank-config';

/** The whole configuration of one build: the bank, with its test systems, its live systems, or mock data. */
export interface Environment {
  /** "mock" turns on mock mode. */
  readonly name: 'staging' | 'prod' | 'mock';
  readonly production: boolean;
  readonly bank: BankConfig & {
    /** Pages that a customer may have to complete before he can use the app. */
    readonly navigationRules: readonly NavigationRule[];
  };
  readonly resources: EnvironmentResources;
  /** Feature toggles with a fixed value. They override the manifests and the gateway. */
  readonly featureOverrides: Readonly<Record<string, boolean>>;

  /** Gateways. Each address ends in "/". */
  readonly baseUrl: string;
  readonly apiKey: string;
  readonly piBaseUrl: string;
  readonly piApiKey: string;
  readonly healthUrl: string;
  readonly configUrl: string;
  readonly sign: SigningConfig;
  readonly oauth: EnvironmentIssuer;
  /** Which server certificates the native HTTP plugin accepts. */
  readonly serverTrustMode: 'default' | 'pinned';
  /** Host of the links that open the app on a phone. */
  readonly appLaunchUrlScheme: string;

  readonly oldNetbankUrl: string;
  readonly pensionsInfoUrl: string;
  /** The page where customers of the pension partner see their pension schemes. */
  readonly pensionPartnerUrl: string;
  readonly pensionsInfoWebSsoScriptUrl: string;
  readonly taxConsentSubmitUrl: string;
  readonly eConsentUrl: string;
  readonly pricelistUrl: string;
  readonly insuranceEnrollmentUrl?: string;
  readonly ci360?: MarketingConfig;

  /** Encrypts the transport key for the PIN of a card: modulus and exponent of an RSA key as DER, in hex. */
  readonly paymentCardsPinPublicKey: string;

  /** Mock data answers all requests. */
  readonly stubbedData: boolean;
  readonly stubbedLogin: boolean;
  /** Set while automated tests control the user interface. */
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
  /** Replaces `issuerWeb` on these hosts; the keys are host names of the web page. */
  readonly issuerWebOverride: Readonly<Record<string, string>>;
  readonly clientIdWeb: string;
  readonly clientIdNative: string;
  readonly apiKey: string;
}

interface EnvironmentResources extends BankResources {
  readonly paymentCards: BankResources['paymentCards'] & {
    /**
     * The fixed key for PINs when `stubbedLogin` is on: triple DES, in hex. The next field has the same key, encrypted.
     */
    readonly stubbedTransportKey?: string;
    readonly stubbedEncryptedTransportKey?: string;
  };
}
