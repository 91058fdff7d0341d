/*
 * Sets up the application for component tests and drives the rendered component. A test passes
 * provideInvestmentTesting to TestBed, may then set texts with useTexts, and calls show or
 * openContent, which create the component and wait until it is stable. The readers defined here
 * query the DOM anew at each call, and the actions wait for stability after their event, so a test
 * can assert as soon as it has awaited them. openContent builds on show and adds the injected
 * modal.
 */
import type { Provider, Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { TranslateService, type TranslationObject } from '@ngx-translate/core';
import {
  APP_INFO_API,
  BANK_INFO_API,
  DEVICE_INFO_API,
  NATIVE_BRIDGE_TOKEN,
  SCREEN_ORIENTATION_PLUGIN,
  WINDOW_TOKEN,
} from '@tx-q7700/corvelle-sdk';
import { provideApi, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { INVESTMENT_MODALS } from './contract';
import { features } from './features';
import { investmentModals } from './modals';

export interface InvestmentTestingOptions extends SdkTestingOptions {
  bankNumber?: number;
  role?: 'customer' | 'advisor';
  platform?: 'web' | 'ios' | 'android';
  /** The width of the window, in px. */
  width?: number;
}

/**
 * The providers that components of this application need in tests. `FakeOverlays` and `FakeGateway` replace the real
 * services.
 */
export function provideInvestmentTesting({
  bankNumber = 1,
  role = 'customer',
  platform = 'web',
  width = 1280,
  ...options
}: InvestmentTestingOptions = {}): Provider[] {
  // Both phone platforms count as native: they make the kit 'hybrid' and the bridge report a
  // native platform, so the two can't contradict each other.
  const isPhone = platform !== 'web';
  // The width goes to the kit and to the window alike. The window is an object that inherits from
  // the real one and overrides just innerWidth, so the global window stays unchanged.
  return [
    provideKitTesting({ width, platforms: isPhone ? ['hybrid', platform] : ['desktop'] }),
    provideSdkTesting(options),
    provideApi(APP_INFO_API, { getRole: () => role }),
    provideApi(BANK_INFO_API, { getBankNumber: () => bankNumber, getBankName: () => 'Mirenta' }),
    provideApi(DEVICE_INFO_API, { getDeviceInfoSync: () => ({ platform }) as never }),
    { provide: NATIVE_BRIDGE_TOKEN, useValue: { isNativePlatform: () => isPhone } },
    { provide: SCREEN_ORIENTATION_PLUGIN, useValue: { lock: async () => {}, unlock: async () => {} } },
    { provide: WINDOW_TOKEN, useValue: Object.create(window, { innerWidth: { value: width } }) as Window },
    { provide: INVESTMENT_MODALS, useValue: investmentModals },
    features.providers as Provider[],
  ];
}

/** Sets the language and the texts of a test. */
export function useTexts(texts: TranslationObject, language = 'en'): void {
  // Injecting fixes the configuration of TestBed, so call this after configureTestingModule.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation(language, texts);
  translate.use(language);
}

/**
 * In JavaScript \s also matches the non-breaking space, so amounts read with an ordinary space
 * here.
 */
const textOf = ({ textContent }: Element) => textContent.replace(/\s+/g, ' ').trim();

/** Shows one component, with functions to read and use it like a customer. */
export async function show<T>(component: Type<T>, inputs: object = {}) {
  const fixture = TestBed.createComponent(component);
  const set = async (inputs: object) => {
    // setInput also marks an OnPush component for checking, which assigning to a property would
    // not do.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  // Required inputs need their values before the first rendering, so they are set before anything
  // is awaited.
  await set(inputs);
  const root = fixture.nativeElement as HTMLElement;
  const all = (selector: string) => [...root.querySelectorAll<HTMLElement>(selector)];
  return {
    ...kitHarness(fixture as ComponentFixture<unknown>),
    fixture,
    component: fixture.componentInstance,
    root,
    set,
    all,
    texts: (selector: string) => all(selector).map(textOf),
    /** Simulates that the customer leaves the page and returns. */
    async comeBack() {
      // Leaving comes before entering, as on a real return to the page.
      for (const event of ['ionViewWillLeave', 'ionViewDidEnter']) root.dispatchEvent(new CustomEvent(event));
      await fixture.whenStable();
    },
    read: () => textOf(root),
    /** The rows of the table, as records with the column headings as keys. */
    rows: () => {
      // Cells are matched to headings by position: the headings Name and Price with the cells A
      // and 5 give { Name: 'A', Price: '5' }. If two headings are equal, the later cell wins.
      const headings = all('thead th').map(textOf);
      const cells = (row: HTMLElement) => [...row.children].map((cell, no) => [headings[no], textOf(cell)] as const);
      return all('tbody tr').map((row) => Object.fromEntries(cells(row)));
    },
  };
}

/** Shows the content of a modal. The test must provide the modal. */
export async function openContent<T>(component: Type<T>, inputs: object = {}) {
  // Within this function textOf reads all elements of a selector; it hides the helper above, which
  // reads one element.
  const { all, fixture, root: page, texts: textOf } = await show(component, inputs);
  return {
    page,
    settle: () => fixture.whenStable(),
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    count: (selector: string) => all(selector).length,
    textOf,
    // A name becomes a bubbling event, while an event object is dispatched as it is. The place
    // counts from 0, and a place without an element throws.
    async send(selector: string, event: Event | string, place = 0) {
      all(selector)[place]!.dispatchEvent(typeof event === 'string' ? new Event(event, { bubbles: true }) : event);
      await fixture.whenStable();
    },
  };
}
