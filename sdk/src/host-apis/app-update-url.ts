import { ApiIdentifier } from './api-identifier';

export interface AppUpdateUrlApi {
  /** The app's page in the phone's store; null in a browser. */
  getAppUpdateUrl(): string | null;
  /** Whether the app runs on a phone. */
  isNativePlatform(): boolean;
}

export const APP_UPDATE_URL_API = new ApiIdentifier<AppUpdateUrlApi>('app-update-url');
