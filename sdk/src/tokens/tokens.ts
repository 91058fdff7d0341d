import { DOCUMENT, inject, InjectionToken } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { Observable } from 'rxjs';

export const DOCUMENT_TOKEN = new InjectionToken<Document>('Document', {
  providedIn: 'root',
  factory: () => inject(DOCUMENT),
});

export const WINDOW_TOKEN = new InjectionToken<Window & typeof globalThis>('Window', {
  providedIn: 'root',
  factory: () => window,
});

export const SCREEN_TOKEN = new InjectionToken<Screen>('Screen', {
  providedIn: 'root',
  factory: () => inject(WINDOW_TOKEN).screen,
});

export const CONSOLE_TOKEN = new InjectionToken<Console>('Console', { providedIn: 'root', factory: () => console });

/** Connects the web view with the phone. */
export interface NativeBridge {
  isNativePlatform(): boolean;
}

export const NATIVE_BRIDGE_TOKEN = new InjectionToken<NativeBridge>('NativeBridge', {
  providedIn: 'root',
  factory: () => Capacitor,
});

/** Whether the app runs on a phone, not in a browser. */
export function isNativePlatform(): boolean {
  return Capacitor.isNativePlatform();
}

export type EnvironmentId = 'staging' | 'production' | 'mock';

export const ENVIRONMENT_ID = new InjectionToken<EnvironmentId>('EnvironmentId');

export interface I18nConfiguration {
  /** The currency in which amounts are shown to the customer. */
  presentationCurrency?: string;
  locale: string;
}

export const I18N_CONFIGURATION_TOKEN = new InjectionToken<Observable<I18nConfiguration>>('I18nConfiguration');

/** "advisor" for the apps that bank employees use. */
export function appIdToRole(id: string): 'customer' | 'advisor' {
  return id === 'cvx-private' ? 'customer' : 'advisor';
}
