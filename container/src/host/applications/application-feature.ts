import type { Feature } from '../../core/contract';

/**
 * The place of one feature application in the app: its pages by `featureRoute`, its row in the menu, and its navigation
 * ids, whose address inside the application is made by `featureAddress`. A release without the application leaves it out.
 */
export interface ApplicationFeature extends Feature {
  /** Name of its package without the scope. */
  readonly application: string;
}
