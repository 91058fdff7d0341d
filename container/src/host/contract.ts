import { InjectionToken } from '@angular/core';
import type { I18nConfiguration, NavigateApi, RequestInterceptor } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { Feature } from '../core/contract';

/** The configuration of the SDK, for the container and for feature applications. */
export interface ContainerSdkConfig {
  /** The address of each application's folder, by the name in its manifest. */
  readonly microFrontends: Readonly<Record<string, string>>;
  /** The interceptors for all requests through the SDK. The first one is the outermost. */
  readonly httpInterceptors: readonly RequestInterceptor[];
  readonly i18n: I18nConfiguration;
  readonly opsToggling?: OpsTogglingConfig;
  readonly navigate: NavigateApi;
  readonly appInsights: { readonly enabled: boolean };
  /** Addresses to which telemetry gives their own names. */
  readonly backendApi: {
    readonly bffUrl: string;
    readonly piBffUrl?: string;
    readonly oauthBaseUrl: string;
    readonly healthUrl: string;
  };
}

/** Emits the configuration once and completes. */
export const CONTAINER_SDK_CONFIG = new InjectionToken<Observable<ContainerSdkConfig>>('ContainerSdkConfig');

export interface TextsByLanguage {
  readonly da: string;
  readonly en?: string;
}

/** The texts of operational notices that have none of their own. */
export interface OpsTogglingConfig {
  readonly defaultTitle: TextsByLanguage;
  /** The container's own notices. Feature applications declare theirs in their manifests. */
  readonly toggles: Readonly<Record<string, { readonly message: TextsByLanguage }>>;
}

/** Says which app of the bank this is. */
export interface AppConfig {
  readonly id: string;
  readonly version: string;
}
export const APP_CONFIG = new InjectionToken<AppConfig>('AppConfig');

/** The container's own feature toggles, collected from all folders. */
export const TOGGLE_DECLARATIONS = new InjectionToken<NonNullable<Feature['toggles']>>('toggle declarations');

/** Pages that applications open by an id, collected from all folders. */
export const NAVIGATION_IDS = new InjectionToken<NonNullable<Feature['navigationIds']>>('navigation ids');

/**
 * Returns the container's address for a page of a feature application. The application's own address becomes one
 * segment below the mount path.
 */
export function featureAddress(mountPath: string, url: string): string {
  if (url === '/') return mountPath;
  return `${mountPath}/${encodeURIComponent(url).replaceAll('(', '%28').replaceAll(')', '%29')}`;
}
