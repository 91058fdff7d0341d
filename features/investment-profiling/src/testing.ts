import type { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { features } from './features';

interface ProfilingTestingOptions extends SdkTestingOptions {
  /** The initial state of the store, by slice. */
  state?: Record<string, object>;
  /** In px. */
  width?: number;
}

/** Providers for tests of any screen. `FakeOverlays` and `FakeGateway` replace the real overlays and the bank. */
export function provideProfilingTesting({ state, width = 1280, ...options }: ProfilingTestingOptions = {}) {
  return [
    provideKitTesting({ width }),
    provideSdkTesting(options),
    provideStore(features.slices, { initialState: state }),
    features.providers as Provider[],
  ];
}

/** Creates a single component. Returns functions to read and use it. */
export async function show<T>(component: Type<T>, inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const all = (selector: string) => [...element.querySelectorAll<HTMLElement>(selector)];
  const texts = (selector: string) => all(selector).map(({ textContent }) => textContent.trim());
  return { ...kitHarness(fixture), fixture, instance: fixture.componentInstance, all, texts };
}
