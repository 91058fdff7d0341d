import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { isNotLoaded } from '@tx-q7700/corvelle-sdk';
import { GlobalErrorHandler } from '../core';

const NAME = 'feature-unavailable';

/** What stands in for a page that could not be loaded, in the frame that this would have had. */
export function unavailablePage(url: string): string {
  const frame = /^\/tmq(\/menu|\/for-you)?(?=\/)/.exec(url)?.[0] ?? '';
  return `${frame}/${NAME}`;
}

/** A page that can't be loaded keeps its address, and the customer can try again; other errors go on to the error handler. */
export function offerToTryAgain({ error, url }: NavigationError): RedirectCommand | void {
  const router = inject(Router);
  // A dialogue with an address belongs to a page that stands.
  const isDialogue = router.navigated && 'modal' in router.parseUrl(url).root.children;
  if (!isNotLoaded(error) || isDialogue) return;
  inject(GlobalErrorHandler).handleError(error, { showNotification: false });
  // The frame itself may be what is missing.
  const page = url.endsWith(NAME) ? `/${NAME}` : unavailablePage(url);
  const browserUrl = router.currentNavigation()?.extras.browserUrl ?? url;
  return new RedirectCommand(router.parseUrl(page), { browserUrl });
}
