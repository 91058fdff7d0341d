import { inject } from '@angular/core';
import { type NavigationError, RedirectCommand, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { isNotLoaded } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { GlobalErrorHandler, NewReleaseService } from '../core';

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
  const browserUrl = router.currentNavigation()?.extras.browserUrl ?? url;
  if (!url.endsWith(NAME)) return new RedirectCommand(router.parseUrl(unavailablePage(url)), { browserUrl });
  askToTryAgain(browserUrl.toString());
}

/** For when the page that stands in, or the frame around it, is missing as well. */
function askToTryAgain(url: string): void {
  const [overlays, releases, router, translate] = [
    inject(Overlays),
    inject(NewReleaseService),
    inject(Router),
    inject(TranslateService),
  ];
  const text = (name: string) => translate.instant(`feature-unavailable.${name}`) as string;
  const question = { title: text('title'), message: text('subtitle'), okBtn: text('retry') };
  void releases.load().then(async (isLoading) => {
    if (!isLoading) await overlays.showAlert(question);
    void router.navigateByUrl(url, { replaceUrl: true });
  });
}
