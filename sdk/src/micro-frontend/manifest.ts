/** What a feature application tells of itself: its manifest.json. */
export interface MicroFrontendManifest {
  $schema?: string;
  /** The name of its package. */
  name: string;
  moduleFederation?: boolean;
  /** The elements that it defines; `routing` when the element runs its own router under a route of the container. */
  elements?: { name: string; routing?: boolean }[];
  /** The APIs that it serves. */
  apis?: { id: string }[];
  /** The APIs that it uses; `eager` when it needs them as soon as it starts. */
  requiredApis?: { id: string; eager?: boolean; onlyForApps?: string[] }[];
  /** The elements of others that it shows. */
  requiredElements?: { name: string; eager?: boolean }[];
  featureToggles?: Record<string, FeatureToggleDeclaration>;
  opsToggles?: Record<string, OpsToggleDeclaration>;
}

interface FeatureToggleDeclaration {
  title: string;
  description: string;
  /** Year-month-day. */
  createdDate: string;
  /** What it is by default, by environment. */
  enabled: { staging: boolean; production: boolean };
  overridableByUser: boolean;
  onlyForBanks?: string[];
}

export interface OpsToggleDeclaration {
  /** What customers read while the feature is disturbed. */
  message: { da: string; en: string };
}
