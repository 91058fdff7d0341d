import { Go } from '../core/contract';

/** Opens an address of the app. The address can contain a modal, "/tmq/living(modal:tmq/consent)", or a query. */
export function navigateToUrl(url: string, replaceUrl: boolean): Go {
  if (url.toLowerCase().includes('modal:')) {
    const modal = url.slice(url.lastIndexOf(':') + 1, url.lastIndexOf(')'));
    return Go.withCommands([url.split('(')[0], { outlets: { modal } }]);
  }
  const [path, query] = url.split(/\?(.*)/s);
  const queryParams = query === undefined ? null : Object.fromEntries(new URLSearchParams(query));
  return Go.withUrl(path, replaceUrl ? { replaceUrl, queryParams } : { queryParams });
}
