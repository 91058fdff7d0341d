import { ApiIdentifier } from './api-identifier';

export interface WebViewOptions {
  title: string;
  openUrl: string;
  /** The web view closes when it reaches an address that begins with this text. */
  targetBaseUrl: string;
  /** The query parameters of that address to return. Empty if the caller needs none. */
  parameterNames: string[];
}

export interface WebViewApi {
  /** Shows a page of another service, and returns the parameters of its last address. */
  openWebView(options: WebViewOptions): Promise<Record<string, string>>;
}

export const WEB_VIEW_API = new ApiIdentifier<WebViewApi>('web-view-api');
