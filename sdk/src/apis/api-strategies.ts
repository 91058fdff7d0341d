import { InjectionToken } from '@angular/core';
import type { ApiIdentifier } from '../host-apis/api-identifier';

/** Registers the APIs of an application. */
export interface ApiRegistrationStrategy {
  registerApi<T extends object>(identifier: ApiIdentifier<T>, implementation: T): void;
}

/** Gets the APIs of other applications. */
export interface ApiAcquisitionStrategy {
  getApi<T extends object>(identifier: ApiIdentifier<T>): Promise<T>;
  getApiSync<T extends object>(identifier: ApiIdentifier<T>): T;
}

export const API_REGISTRATION_STRATEGY = new InjectionToken<ApiRegistrationStrategy>('ApiRegistrationStrategy');
export const API_ACQUISITION_STRATEGY = new InjectionToken<ApiAcquisitionStrategy>('ApiAcquisitionStrategy');
