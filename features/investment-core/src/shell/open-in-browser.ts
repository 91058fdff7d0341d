import type { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { themeValue } from '@tx-q7700/kit';

/** Opens an address outside the app's own pages; rejects when there is nothing to open it with. */
export async function openInBrowser(url: string, apiAcquisition: ApiAcquisitionService): Promise<void> {
  const browser = await apiAcquisition.getApi(BROWSER_API);
  browser.open(url, '', '_blank', themeValue(document, 'black-contrast'), 'fullscreen');
}
