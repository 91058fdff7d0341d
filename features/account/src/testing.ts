/*
 * Builds the test environment that the specs of this feature share. The store and the effects of
 * the settings are real, while the gateway, the overlays and the accounts API of the host are
 * fakes. The returned objects come from the same injector as those of the components, so a test
 * can prepare answers and read requests and toasts through them.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { vi } from 'vitest';
import details from './details/texts/en.json';
import nemkonto from './nemkonto/texts/en.json';
import rename from './rename/texts/en.json';
import settings from './settings/texts/en.json';
import { AccountSettingsEffects } from './settings/account-settings.effects';
import { accountSettingsReducer } from './settings/account-settings.store';

/** Provides the application with English texts, for a component in a modal. */
export function setUp() {
  const emitAccountsChangedEvent = vi.fn();
  // Has to come before the first inject, which creates the module and fixes its providers. The key
  // accountSettings must match the one in selectAccountSettingsState.
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting(),
      provideModal(),
      provideApi(ACCOUNTS_API, { emitAccountsChangedEvent }),
      provideStore({ accountSettings: accountSettingsReducer }),
      provideEffects(AccountSettingsEffects),
    ],
  });
  const translate = TestBed.inject(TranslateService);
  // The texts of all four folders form one object. If a key occurs twice, the later folder wins.
  translate.setTranslation('en', { ...details, ...nemkonto, ...rename, ...settings });
  translate.use('en');
  return { emitAccountsChangedEvent, gateway: TestBed.inject(FakeGateway), overlays: TestBed.inject(FakeOverlays) };
}
