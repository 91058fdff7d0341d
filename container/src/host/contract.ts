import { InjectionToken } from '@angular/core';
import type { I18nConfiguration, NavigateApi, RequestInterceptor } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { Feature } from '../core/contract';

/** How the container sets the SDK up for itself and for feature applications. */
export interface ContainerSdkConfig {
  /** Name of the manifest to the address of the application's folder. */
  readonly microFrontends: Readonly<Record<string, string>>;
  /** What every request passes that is sent by way of the SDK; the first is outermost. */
  readonly httpInterceptors: readonly RequestInterceptor[];
  readonly i18n: I18nConfiguration;
  readonly opsToggling?: OpsTogglingConfig;
  readonly navigate: NavigateApi;
  readonly appInsights: { readonly enabled: boolean };
  /** The addresses that telemetry calls by a name of its own. */
  readonly backendApi: {
    readonly bffUrl: string;
    readonly piBffUrl?: string;
    readonly oauthBaseUrl: string;
    readonly healthUrl: string;
  };
}

/** Gives the record once and completes. */
export const CONTAINER_SDK_CONFIG = new InjectionToken<Observable<ContainerSdkConfig>>('ContainerSdkConfig');

export interface TextsByLanguage {
  readonly da: string;
  readonly en?: string;
}

/** What operational notices say when nobody has written anything for the occasion. */
export interface OpsTogglingConfig {
  readonly defaultTitle: TextsByLanguage;
  /** The container's own; feature applications have theirs in their manifests. */
  readonly toggles: Readonly<Record<string, { readonly message: TextsByLanguage }>>;
}

/** Which of the bank's apps this is. */
export interface AppConfig {
  readonly id: string;
  readonly version: string;
}
export const APP_CONFIG = new InjectionToken<AppConfig>('AppConfig');

/** The container's own feature toggles, gathered from all folders. */
export const TOGGLE_DECLARATIONS = new InjectionToken<NonNullable<Feature['toggles']>>('toggle declarations');

/** The pages that applications open by an id, gathered from all folders. */
export const NAVIGATION_IDS = new InjectionToken<NonNullable<Feature['navigationIds']>>('navigation ids');

/** The container's address of a feature application's page: the application's own address is one segment below the mount path. */
export function featureAddress(mountPath: string, url: string): string {
  if (url === '/') return mountPath;
  return `${mountPath}/${encodeURIComponent(url).replaceAll('(', '%28').replaceAll(')', '%29')}`;
}
