import { importProvidersFrom, provideEnvironmentInitializer } from '@angular/core';
import type { Background } from '../feature';
import { askForBlockedWindows } from './device/blocked-windows';
import { WebViewHostModule } from './device/web-view.service';
import { AccountsApiModule } from './host-apis/accounts-api';
import { GeneralApisModule } from './host-apis/general-apis';

export const shared: Background = {
  providers: [
    importProvidersFrom(WebViewHostModule, AccountsApiModule, GeneralApisModule),
    provideEnvironmentInitializer(askForBlockedWindows),
  ],
};
