/*
 * Prepares TestBed for the tests of this feature: fakes of the kit and the SDK, a short gateway
 * address and the real English texts. It returns the fake gateway, on which a test sets its
 * answers before it creates a component.
 */
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { FakeGateway, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BASE_PATH } from '@tx-q7700/mortgage';
import entry from './entry/texts/en.json';
import errors from './errors/texts/en.json';
import information from './information/texts/en.json';
import options from './options/texts/en.json';
import outcome from './outcome/texts/en.json';
import scenario from './scenario/texts/en.json';
import share from './share/texts/en.json';
import start from './start/texts/en.json';

/**
 * If two areas use the same key, the text of the later one wins.
 */
const texts = { ...entry, ...errors, ...information, ...options, ...outcome, ...scenario, ...share, ...start };

/** Sets up the application without the container. The address of the partner's gateway is "bff". */
export function setUpApplication(providers: Provider[] = [], sdk: SdkTestingOptions = {}): FakeGateway {
  // The caller's providers come last and so replace the defaults. In the same way a locale in
  // sdk.staticProps replaces 'en', though the texts below stay English.
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting({ ...sdk, staticProps: { locale: 'en', ...sdk.staticProps } }),
      { provide: BASE_PATH, useValue: 'bff' },
      ...providers,
    ],
  });
  // The first inject creates the test module, so further providers must be passed in as arguments
  // and can't be configured afterwards.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
  return TestBed.inject(FakeGateway);
}
