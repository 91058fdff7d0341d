import type { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { features } from './features';

interface ProfilingTestingOptions extends SdkTestingOptions {
  /** What the store holds at the start, by slice. */
  state?: Record<string, object>;
  /** The width of the window, in px. */
  width?: number;
}

/** What any screen of the application finds around it; `FakeOverlays` and `FakeGateway` stand for the outside. */
export function provideProfilingTesting({ state, width = 1280, ...options }: ProfilingTestingOptions = {}) {
  return [
    provideKitTesting({ width }),
    provideSdkTesting(options),
    provideStore(features.slices, { initialState: state }),
    features.providers as Provider[],
  ];
}

/** One element by itself, as a customer reads and works it. */
export async function show<T>(component: Type<T>, inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const all = (selector: string) => [...element.querySelectorAll<HTMLElement>(selector)];
  const texts = (selector: string) => all(selector).map(({ textContent }) => textContent.trim());
  return { ...kitHarness(fixture), fixture, instance: fixture.componentInstance, all, texts };
}
