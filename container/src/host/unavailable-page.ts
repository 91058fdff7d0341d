import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { isNotLoaded } from '@tx-q7700/corvelle-sdk';
import { GlobalErrorHandler } from '../core';
import { offerNewStart } from '../boot/offer-new-start';

const NAME = 'feature-unavailable';

/** What stands in for a page that could not be loaded, in the frame that this would have had. */
export function unavailablePage(url: string): string {
  const frame = /^\/tmq(\/menu|\/for-you)?(?=\/)/.exec(url)?.[0] ?? '';
  return `${frame}/${NAME}`;
}

/**
 * Puts a page to try again at the address of one that can't be loaded. A dialogue with an address has none: its customer
 * stays where he is, and the error handler tells him. The same happens when the page to try again can't be loaded either;
 * at the app's start, where there is nothing to stay at, he may start it anew.
 */
export function offerToTryAgain({ error, url }: NavigationError): RedirectCommand | void {
  const router = inject(Router);
  const isStandIn = url.endsWith(NAME);
  const isDialogue = 'modal' in router.parseUrl(url).root.children;
  if (!isNotLoaded(error) || (router.navigated && (isStandIn || isDialogue))) return;
  inject(GlobalErrorHandler).handleError(error, { showNotification: false });
  if (isStandIn) return offerNewStart();
  const browserUrl = router.currentNavigation()?.extras.browserUrl ?? url;
  return new RedirectCommand(router.parseUrl(unavailablePage(url)), { browserUrl });
}
