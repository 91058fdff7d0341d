import type { Router } from '@angular/router';

/**
 * Returns the account's id from an address such as "/tmq/for-you/micro/transactions/ID". During a navigation it is the
 * address that is being opened.
 */
export function shownPublicId(router: Router): string | undefined {
  const navigation = router.getCurrentNavigation();
  const tree = navigation ? (navigation.finalUrl ?? navigation.extractedUrl) : router.parseUrl(router.url);
  const segments = tree.root.children['primary']?.segments ?? [];
  const index = segments.findIndex(({ path }) => path === 'transactions');
  return index < 0 ? undefined : segments[index + 1]?.path;
}
