import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export type BrowserPresentationStyle = 'fullscreen' | 'popover';

export interface BrowserApi {
  /** Opens an address in the browser inside the app. `browserClosedByUser$` later emits `scope`. */
  open(
    url: string,
    scope: string,
    windowName?: string,
    toolbarColor?: string,
    presentationStyle?: BrowserPresentationStyle,
  ): void;
  /** Closes the browser. On Android only the customer can close it. */
  close(): void;
  /** Emits the scope of each browser that closes, or undefined if the app has closed it. */
  readonly browserClosedByUser$: Observable<string | undefined>;
}

export const BROWSER_API = new ApiIdentifier<BrowserApi>('browserApi');
