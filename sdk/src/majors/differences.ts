import { InjectionToken } from '@angular/core';

/** How the majors differ while they run; all else is one source. What a bundle lacks stands in its file beside this. */
export interface SdkDifferences {
  /** Requests pass a chain of the application's own, the container's complete handler, or its plain gateway fetch. */
  requests: 'own-chain' | 'host-handler' | 'host-fetch';
  /** A path whose parameters don't follow a "/" is reported on the console. */
  warnsOfPathParams: boolean;
  /** `timeOrDate` can show months in letters. */
  hasMonthsInLetters: boolean;
  /** The back button of a page also knows the container's page stack. */
  hasBackButtonOverride: boolean;
  /** Which notices were shown is kept for the browser tab, not by each application alone. */
  sharesShownNotices: boolean;
  /** Links cannot be opened without a decorator. */
  needsLinkDecorator: boolean;
}

const major39: SdkDifferences = {
  requests: 'own-chain',
  warnsOfPathParams: true,
  hasMonthsInLetters: true,
  hasBackButtonOverride: true,
  sharesShownNotices: true,
  needsLinkDecorator: false,
};
const major38: SdkDifferences = { ...major39, warnsOfPathParams: false, hasMonthsInLetters: false };
const major37: SdkDifferences = { ...major38, requests: 'host-handler' };
const major35: SdkDifferences = {
  ...major37,
  hasBackButtonOverride: false,
  sharesShownNotices: false,
  needsLinkDecorator: true,
};
/** The SDK from before the majors, which applications have compiled in: the container hands out none. */
const olderCopy: SdkDifferences = { ...major35, requests: 'host-fetch' };

export const majors = { olderCopy, 35: major35, 36: major37, 37: major37, 38: major38, 39: major39 };

/** The major that the application was built for; the container itself has today's. */
export const SDK_DIFFERENCES = new InjectionToken<SdkDifferences>('SdkDifferences', {
  providedIn: 'root',
  factory: () => majors[39],
});
