import type { Router } from '@angular/router';
import { defer, type MonoTypeOperatorFunction, timeout } from 'rxjs';

/** How long the login waits for a consent that it can do without, in milliseconds. */
export const OPTIONAL_CONSENT_TIMEOUT = 10_000;

/** Whether the login shows the page for cookies or marketing. The customer can also answer these in the settings. */
export const isOptionalLoginPage = ({ url }: Router): boolean => /^\/login\/(cookie|marketing)(\?|$)/.test(url);

/** On these pages a request fails if the bank is too slow, so that the customer can continue into the app. */
export const limitOnOptionalLoginPage =
  <T>(router: Router): MonoTypeOperatorFunction<T> =>
  (answer$) =>
    defer(() => (isOptionalLoginPage(router) ? answer$.pipe(timeout(OPTIONAL_CONSENT_TIMEOUT)) : answer$));
