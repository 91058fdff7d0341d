import { ApiIdentifier } from './api-identifier';

export interface AppSwitchRequest {
  /** The URL scheme of the other app on iOS, its package name on Android. */
  target: string;
}

export interface AppSwitchApi {
  /** Whether the other app is installed on this phone. */
  isAppAvailable(request: AppSwitchRequest): Promise<{ appIsAvailable: boolean }>;
  /** Opens the other app. */
  startAppSwitch(request: AppSwitchRequest): Promise<unknown>;
}

export const APP_SWITCH_API = new ApiIdentifier<AppSwitchApi>('app-switch');
