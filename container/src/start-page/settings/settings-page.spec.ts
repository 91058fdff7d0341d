/*
 * Tests the settings page through its rendered rows, with fakes for its services. setUp registers
 * the providers and returns the spies; open renders a component and returns helpers that read and
 * press its rows. setUp has to run first, because it configures the TestBed that open uses. The
 * fake overlays record the modals, and the tests then render a recorded component themselves or
 * close its modal with a result.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideState, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { API_ACQUISITION_STRATEGY, FEATURE_TOGGLING_STRATEGY, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER, of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { FrontpageService, GeneralErrorHandlerService, LanguageService } from '../../core';
import {
  APP_VERSION,
  ENVIRONMENT,
  type FrontpageDefinition,
  MICRO_FRONTENDS,
  settingsKey,
  settingsLoaded,
} from '../../core/contract';
import { CONTAINER_SDK_CONFIG, ContainerFeatureTogglingService, ContainerOpsToggleStrategy } from '../../host';
import { BiometricsSecuredStorage } from '../../session';
import { FeatureHintsTestModalComponent } from '../feature-hints/feature-hints-test-modal.component';
import { LanguageSelectorComponent } from './language-selector.component';
import { SettingsPageComponent } from './settings-page.component';

/**
 * Depends on the order of the real list: the first entry must be the one with the id for-you. The
 * static method still works although setUp replaces the injected service.
 */
const [overview, investment] = FrontpageService.getAvailableFrontpages();

interface Options {
  readonly platforms?: string[];
  readonly features?: string[];
  /**
   * True unless a test says otherwise, so in the browser cases the row for biometric login is
   * missing because of the platform alone.
   */
  readonly hasBiometrics?: boolean;
  /** The start page that the bank has stored after the customer's choice. */
  readonly kept?: FrontpageDefinition;
}

function setUp({ platforms = [], features = [], hasBiometrics = true, kept }: Options = {}) {
  // One shared object: setEnabled writes to it and getLoginSettings hands it out, so reading again
  // after a change gives the new value.
  const biometrics = { isAvailable: hasBiometrics, isEnabled: false, biometricsTypeTranslation: 'Face ID' };
  // These spies are spread over several fakes: storage, error handler, language service and the
  // location of the window. Each fake uses the ones it needs and ignores the rest.
  const calls = {
    reload: vi.fn(),
    setEnabled: vi.fn((isEnabled: boolean) => Promise.resolve(void Object.assign(biometrics, { isEnabled }))),
    showGeneralToast: vi.fn(),
    updateLanguage: vi.fn(() => of('da')),
  };
  const isFeatureEnabled = (key: string) => of(features.includes(key));
  // A minimal reducer: settingsLoaded replaces the whole state with its payload, and other actions
  // leave it alone. That is how a start page dispatched by the page gets into its rows.
  const settings = (
    state = { language: 'en', frontpage: overview },
    action: Partial<ReturnType<typeof settingsLoaded>>,
  ) => (action.type === settingsLoaded.type ? action.payload : state);
  // The toggle lists never receive data, so they stay empty when the tools for testers are shown.
  const never = () => NEVER;
  const toggling = { getFeatureToggles: never, getTogglableFeatures: never, hasDeviceToggles: never };
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms }),
      provideRouter([]),
      provideTranslateService(),
      provideStore(),
      provideState(settingsKey, settings as never),
      { provide: API_ACQUISITION_STRATEGY, useValue: {} },
      { provide: APP_VERSION, useValue: { app: '7.1.0' } },
      { provide: BiometricsSecuredStorage, useValue: { ...calls, getLoginSettings: () => of(biometrics) } },
      { provide: CONTAINER_SDK_CONFIG, useValue: NEVER },
      { provide: ContainerFeatureTogglingService, useValue: toggling },
      { provide: ContainerOpsToggleStrategy, useValue: { getManifestToggleConfiguration: never } },
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: FEATURE_TOGGLING_STRATEGY, useValue: { isFeatureEnabled } },
      { provide: FrontpageService, useValue: { updateSelectedFrontpage: of, getSelectedFrontpage: () => of(kept) } },
      { provide: GeneralErrorHandlerService, useValue: calls },
      {
        provide: LanguageService,
        useValue: {
          ...calls,
          // The order decides the rows of the selector: da is row 0 and en, the current language,
          // is row 1.
          getAvailableLanguages: () => ['da', 'en'],
          getSelectedLanguage: () => 'en',
          migrateLanguage: {
            to: (code: string) => ({ da: 'dk', en: 'gb' })[code],
            from: (code: string) => ({ dk: 'da', gb: 'en' })[code],
          },
        },
      },
      { provide: MICRO_FRONTENDS, useValue: ['c', 'A', 'b'].map((packageName) => ({ packageName, version: '1' })) },
      { provide: WINDOW_TOKEN, useValue: { location: calls } },
    ],
  });
  // The fakes hold these same functions, so a test can still change how a spy behaves after setUp.
  return calls;
}

async function open(component: Type<unknown>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first rendering, because reading a required input without a value
  // throws.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Queried anew on each call, as rendering may add or replace rows.
  const rows = () => [...page.querySelectorAll<HTMLElement>('kit-item')];
  return {
    page,
    settle: () => fixture.whenStable(),
    // Reduces line breaks and indentation from the template to single spaces, so a row reads as
    // its title, a space and its text.
    texts: () => rows().map((row) => row.textContent.trim().replace(/\s+/g, ' ')),
    press: async (index: number) => {
      rows()[index].click();
      await fixture.whenStable();
    },
  };
}

/**
 * No translations are loaded, so the translate pipe returns the keys themselves and the expected
 * texts consist of keys. Face ID comes from the fake biometrics.
 */
const language = 'settings.menu.language.title settings.menu.language.gb';
const startPage = (id: string) => `settings.menu.frontpage.title frontpage-picker-drawer.items.${id}`;
const notifications = 'settings.menu.notifications.title';
const faceId = 'settings.menu.bio-use Face ID settings.menu.bio-description';

// Comparing the complete list also checks the order and that no other row appears. The biometric
// row needs both the native platform and available biometrics: the first case lacks the one, the
// last case the other.
test.each<[Options, string[]]>([
  [{}, []],
  [{ features: ['settings.notifications'] }, [notifications]],
  [{ platforms: ['hybrid'] }, [faceId]],
  [{ platforms: ['hybrid'], hasBiometrics: false }, []],
])('with %j the page also shows %j', async (options, more) => {
  setUp(options);
  const { texts } = await open(SettingsPageComponent);
  expect(texts()).toEqual([language, startPage('for-you'), ...more]);
});

test('choosing another language reloads the page', async () => {
  const { reload, updateLanguage } = setUp();
  const settings = await open(SettingsPageComponent);
  await settings.press(0);
  const { config } = (TestBed.inject(Overlays) as FakeOverlays).modals[0];
  // Renders the selector with the very props that the page passed, including its callback, so a
  // press here runs the page's own code.
  const selector = await open(config.component, config.componentProps as Record<string, unknown>);
  expect(config.component).toBe(LanguageSelectorComponent);

  // Row 1 is gb, the current language, so nothing may be saved. Row 0 is dk, which has to arrive
  // at the service as da.
  await selector.press(1);
  expect(updateLanguage).not.toHaveBeenCalled();
  await selector.press(0);
  expect(updateLanguage.mock.calls).toEqual([['da']]);
  expect(reload).toHaveBeenCalledOnce();
  // The overlay has to stay after the update, since it blocks the page until the reload, which is
  // only a spy here.
  expect((TestBed.inject(Overlays) as FakeOverlays).loading).toBe(true);
});

test.each([
  [investment, 0],
  [overview, 1], // the bank did not accept the choice
])('shows the start page that the bank has stored', async (kept, toasts) => {
  const { showGeneralToast } = setUp({ kept });
  const { press, texts } = await open(SettingsPageComponent);
  await press(1);
  // The customer chooses investment in both cases; what differs is the start page that the fake
  // service reads back.
  await (TestBed.inject(Overlays) as FakeOverlays).modals[0].ref.close(investment);
  // Closing the modal doesn't wait for the saving that follows it, so the outcome is polled.
  await vi.waitFor(() => expect(showGeneralToast).toHaveBeenCalledTimes(toasts));
  await vi.waitFor(() => expect(texts()[1]).toBe(startPage(kept.id)));
});

test.each([
  ['keeps the choice', true, 0],
  ['cannot keep it', false, 1],
])('the switch for biometric login shows what is stored when the phone %s', async (_, isKept, toasts) => {
  const { setEnabled, showGeneralToast } = setUp({ platforms: ['hybrid'] });
  // Replaces the implementation that writes to the shared object, so the stored value remains
  // false.
  if (!isKept) setEnabled.mockRejectedValue(new Error());
  const { page } = await open(SettingsPageComponent);
  const toggle = page.querySelector('ion-toggle')!;
  // The property is set as well as the event, because the page reads the state from the switch and
  // not from the event's detail.
  toggle.checked = true;
  toggle.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  await vi.waitFor(() => expect(showGeneralToast).toHaveBeenCalledTimes(toasts));
  expect(setEnabled).toHaveBeenCalledExactlyOnceWith(true);
  await vi.waitFor(() => expect(toggle.checked).toBe(isKept));
});

test.each([
  [['feature-toggling.device-override'], ['A', 'b', 'c']],
  [[], []],
])(
  'four clicks on the version show the tools for testers: with the toggles %j the versions %j',
  async (features, versions) => {
    setUp({ features });
    const { page, settle } = await open(SettingsPageComponent);
    const shown = () => [...page.querySelectorAll('tmq-micro-frontend-versions h3')].map((name) => name.textContent);
    // In a click event detail is the number of clicks in quick succession, so four presses arrive
    // as events with 1, 2, 3 and 4.
    const press = async (detail: number) => {
      page.querySelector('.version')!.dispatchEvent(new MouseEvent('click', { detail, bubbles: true }));
      await settle();
    };
    for (const count of [1, 2, 3]) await press(count);
    expect(shown()).toEqual([]);
    await press(4);
    // With the feature on, the packages given as c, A, b must appear as A, b, c. With it off, the
    // fourth click shows nothing either.
    expect(shown()).toEqual(versions);
    const [opener] = [...page.querySelectorAll('button')].filter(({ textContent }) => textContent.includes('Show'));
    // Without the tools there is no such button, so the click is skipped and the list of modals
    // has to stay empty.
    opener?.click();
    const modals = (TestBed.inject(Overlays) as FakeOverlays).modals.map(({ config }) => config.component);
    expect(modals).toEqual(versions.length ? [FeatureHintsTestModalComponent] : []);
  },
);
