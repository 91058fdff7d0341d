import type { Feature } from '../../core/contract';

/**
 * Where a feature application appears in the app: its pages (`featureRoute`), its row in the menu, and its navigation
 * ids (`featureAddress` makes their addresses). Left out if the release doesn't have the application.
 */
export interface ApplicationFeature extends Feature {
  /** The name of the application's package without the scope. */
  readonly application: string;
}
