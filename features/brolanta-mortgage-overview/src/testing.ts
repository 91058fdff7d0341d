/*
 * Configures the test bed with fakes for the kit and the SDK, loads the English texts and returns
 * the gateway for further answers.
 */
import type { EnvironmentProviders, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { FakeGateway, provideSdkTesting, type SdkTestingOptions } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BASE_PATH } from '@tx-q7700/mortgage';
import loan from './loan/texts/en.json';
import overview from './overview/texts/en.json';
import shared from './shared/texts/en.json';
import surveillance from './surveillance/texts/en.json';

/**
 * Sets up the application without the container. The address of the partner's gateway is "bff", and the customer's id
 * there is "c1".
 */
export function setUpApplication(
  providers: (Provider | EnvironmentProviders)[] = [],
  sdk: SdkTestingOptions = {},
): FakeGateway {
  // Must run before the first inject, which closes the configuration. The caller's providers come
  // last and so win over the ones here.
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting({ ...sdk, staticProps: { locale: 'en', ...sdk.staticProps } }),
      { provide: BASE_PATH, useValue: 'bff' },
      ...providers,
    ],
  });
  const translate = TestBed.inject(TranslateService);
  // The merge is shallow: a top-level key in a later file replaces the same key of an earlier one.
  translate.setTranslation('en', { ...loan, ...overview, ...shared, ...surveillance });
  translate.use('en');
  const gateway = TestBed.inject(FakeGateway);
  // A default answer, which a test can replace on the returned gateway.
  gateway.answers['GET bff/bq-customers'] = { bqCustomerId: 'c1' };
  return gateway;
}
