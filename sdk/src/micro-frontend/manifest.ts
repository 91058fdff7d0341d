/** The content of a feature application's `manifest.json`. */
export interface MicroFrontendManifest {
  $schema?: string;
  /** The name of the application's package. */
  name: string;
  moduleFederation?: boolean;
  /**
   * The elements that the application defines. Set `routing` if an element has its own router below a route of the
   * container.
   */
  elements?: { name: string; routing?: boolean }[];
  /** The APIs that it serves. */
  apis?: { id: string }[];
  /** The APIs that the application uses. Set `eager` if it needs them when it starts. */
  requiredApis?: { id: string; eager?: boolean; onlyForApps?: string[] }[];
  /** The elements of other applications that it shows. */
  requiredElements?: { name: string; eager?: boolean }[];
  featureToggles?: Record<string, FeatureToggleDeclaration>;
  opsToggles?: Record<string, OpsToggleDeclaration>;
}

interface FeatureToggleDeclaration {
  title: string;
  description: string;
  /** In the form "yyyy-mm-dd". */
  createdDate: string;
  /** The default for each environment. */
  enabled: { staging: boolean; production: boolean };
  overridableByUser: boolean;
  onlyForBanks?: string[];
}

export interface OpsToggleDeclaration {
  /** What customers read while the feature has problems. */
  message: { da: string; en: string };
}
