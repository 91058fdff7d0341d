import { importProvidersFrom } from '@angular/core';
import type { Feature } from '../feature';
import { WebViewHostModule } from './device/web-view.service';
import { AccountsApiModule } from './host-apis/accounts-api';
import { GeneralApisModule } from './host-apis/general-apis';

export const shared: Feature = {
  providers: [importProvidersFrom(WebViewHostModule, AccountsApiModule, GeneralApisModule)],
};
