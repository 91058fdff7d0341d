import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export type BrowserPresentationStyle = 'fullscreen' | 'popover';

export interface BrowserApi {
  /** Opens an address in the browser inside the app; `scope` comes back from `browserClosedByUser$`. */
  open(
    url: string,
    scope: string,
    windowName?: string,
    toolbarColor?: string,
    presentationStyle?: BrowserPresentationStyle,
  ): void;
  /** Closes the browser, except on Android, where only the customer can. */
  close(): void;
  /** The scope of each browser that has closed; nothing when the app closed it itself. */
  readonly browserClosedByUser$: Observable<string | undefined>;
}

export const BROWSER_API = new ApiIdentifier<BrowserApi>('browserApi');
