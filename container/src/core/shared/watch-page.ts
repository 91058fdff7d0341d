import type { Router } from '@angular/router';

/**
 * Tells later whether the customer is still where he is now. The application behind a button may take a while to load; what
 * it opens must not follow him elsewhere.
 */
export function watchPage(router: Router): () => boolean {
  const page = () => `${router.currentNavigation()?.extractedUrl ?? router.url}`;
  const pressedOn = page();
  return () => page() === pressedOn;
}
