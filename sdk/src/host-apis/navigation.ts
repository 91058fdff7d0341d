import { ApiIdentifier } from './api-identifier';

export interface NavigationApi {
  getUserPersonalId(): Promise<{ userPersonalId: string }>;
  /** Opens the start page. */
  navigateToForYou(): Promise<void>;
  /** Reloads the whole app and opens the start page. */
  reloadPageForYou(): Promise<void>;
}

export const NAVIGATION_API = new ApiIdentifier<NavigationApi>('navigation');
