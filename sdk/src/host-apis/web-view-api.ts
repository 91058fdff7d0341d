import { ApiIdentifier } from './api-identifier';

export interface WebViewOptions {
  title: string;
  openUrl: string;
  /** Reaching an address that begins so ends the web view. */
  targetBaseUrl: string;
  /** The query parameters of that address that the caller wants; empty: none. */
  parameterNames: string[];
}

export interface WebViewApi {
  /** Shows a page of another service; gives the parameters that it ended with. */
  openWebView(options: WebViewOptions): Promise<Record<string, string>>;
}

export const WEB_VIEW_API = new ApiIdentifier<WebViewApi>('web-view-api');
