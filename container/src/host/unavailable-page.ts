import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { isNotLoaded } from '@tx-q7700/corvelle-sdk';
import { GlobalErrorHandler } from '../core';
import { showReloadPage } from '../boot/show-reload-page';

const NAME = 'feature-unavailable';

/** Returns the address of the page that replaces one that could not be loaded, inside the same frame. */
export function unavailablePage(url: string): string {
  const frame = /^\/tmq(\/menu|\/for-you)?(?=\/)/.exec(url)?.[0] ?? '';
  return `${frame}/${NAME}`;
}

/**
 * Shows a page with "Try again" instead of one that can't be loaded. If a dialogue with an address can't be loaded, the
 * customer stays on his page, and the error handler tells him. The same happens if the page with "Try again" can't be
 * loaded. If this happens at the start of the app, he can reload it.
 */
export function offerToTryAgain({ error, url }: NavigationError): RedirectCommand | void {
  const router = inject(Router);
  const isStandIn = url.endsWith(NAME);
  const isDialogue = 'modal' in router.parseUrl(url).root.children;
  if (!isNotLoaded(error) || (router.navigated && (isStandIn || isDialogue))) return;
  inject(GlobalErrorHandler).handleError(error, { showNotification: false });
  if (isStandIn) return showReloadPage();
  const browserUrl = router.currentNavigation()?.extras.browserUrl ?? url;
  return new RedirectCommand(router.parseUrl(unavailablePage(url)), { browserUrl });
}
