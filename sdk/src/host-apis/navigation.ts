import { ApiIdentifier } from './api-identifier';

export interface NavigationApi {
  getUserPersonalId(): Promise<{ userPersonalId: string }>;
  /** Opens the start page. */
  navigateToForYou(): Promise<void>;
  /** Loads the whole app anew, at the start page. */
  reloadPageForYou(): Promise<void>;
}

export const NAVIGATION_API = new ApiIdentifier<NavigationApi>('navigation');
