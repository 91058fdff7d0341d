import type { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { themeValue } from '@tx-q7700/kit';

/** Opens an external address. Rejects if no browser is available. */
export async function openInBrowser(url: string, apiAcquisition: ApiAcquisitionService): Promise<void> {
  const browser = await apiAcquisition.getApi(BROWSER_API);
  browser.open(url, '', '_blank', themeValue(document, 'black-contrast'), 'fullscreen');
}
