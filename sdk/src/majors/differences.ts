import { InjectionToken } from '@angular/core';

/**
 * How the majors behave differently. All else is the same code. Exports that a major lacks are listed in its own file
 * beside this one.
 */
export interface SdkDifferences {
  /**
   * Whether requests pass through the application's own chain, the container's complete handler, or the container's
   * plain fetch to the gateway.
   */
  requests: 'own-chain' | 'host-handler' | 'host-fetch';
  /** Warns on the console if a parameter of a path doesn't follow a "/". */
  warnsOfPathParams: boolean;
  /** `timeOrDate` can write the name of the month. */
  hasMonthsInLetters: boolean;
  /** The back button of a page can also use the container's page stack. */
  hasBackButtonOverride: boolean;
  /** Remembers in the tab which notices were shown, instead of in each application. */
  sharesShownNotices: boolean;
  /** Links can't be opened without a decorator. */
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
/** The SDK from before the majors. Applications have it in their own bundle, so the container provides none. */
const legacySdk: SdkDifferences = { ...major35, requests: 'host-fetch' };

export const majors = { legacySdk, 35: major35, 36: major37, 37: major37, 38: major38, 39: major39 };

/** The differences of the major that the application was built for. The container uses the newest. */
export const SDK_DIFFERENCES = new InjectionToken<SdkDifferences>('SdkDifferences', {
  providedIn: 'root',
  factory: () => majors[39],
});
