/*
 * Opens a bank's login in the host's web view and works out the address to which the login
 * returns. The effects first send the result of getClientRedirectUrl with the address request,
 * then pass the answer's two addresses to openWebView.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, record, TelemetryService, text, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { WEB_VIEW_API } from '@tx-q7700/corvelle-sdk/host-apis';

/** The addresses of a login at another bank. */
export interface WebViewRequest {
  readonly enrollmentUrl: string;
  /** The address to which the login returns. */
  readonly redirectUrl: string;
}
/**
 * Shared by the services for new logins and for renewals, so both answers are read by one
 * definition. A field added to WebViewRequest belongs here too.
 */
export const webViewRequest = record<WebViewRequest>({ enrollmentUrl: text, redirectUrl: text });
interface WebViewResult {
  /** Missing or empty if the customer has cancelled the login. */
  readonly code?: string;
}

const REDIRECT_PAGE = 'assets/js/initialise_nag.html';
const DEVELOPMENT_HOST = 'dev.corvelle.example';
/** The folder of the builds on the development host. */
const BUILDS = '/staging/';

@Injectable({ providedIn: 'root' })
export class WebViewService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly telemetry = inject(TelemetryService);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WINDOW_TOKEN);

  async openWebView({ enrollmentUrl, redirectUrl }: WebViewRequest): Promise<WebViewResult> {
    this.telemetry.trackUserAction({ type: 'cx2_external_accounts_open_web_view' });
    const webView = await this.apis.getApi(WEB_VIEW_API);
    const result: WebViewResult = await webView.openWebView({
      title: this.translate.instant('external-accounts-enroll.title') as string,
      openUrl: enrollmentUrl,
      targetBaseUrl: redirectUrl,
      parameterNames: ['code'],
    });
    // A missing code is tracked as an error but not thrown. The caller gets the result and can end
    // the flow quietly, whereas a rejected promise would show a failure toast.
    if (!result.code) {
      const error = Object.assign(new Error('The login gave no code'), { name: 'WEB_VIEW_MISSING_CODE_OR_EMPTY' });
      this.telemetry.trackError(error, { response: JSON.stringify(result) });
    }
    return result;
  }

  /**
   * Outside the development host, the page lies directly under the origin. On that host it lies in
   * the builds folder, so the address is cut after the first '/staging/': a path
   * '/app/staging/one/index.html' gives '/app/staging/assets/js/initialise_nag.html'. If the
   * folder isn't found, the current address is returned unchanged.
   */
  getClientRedirectUrl(): string {
    const { origin, href } = this.window.location;
    if (!origin.includes(DEVELOPMENT_HOST)) return `${origin}/${REDIRECT_PAGE}`;
    const end = href.indexOf(BUILDS);
    // Adding BUILDS.length keeps the folder name and its closing slash in the result.
    if (end >= 0) return href.slice(0, end + BUILDS.length) + REDIRECT_PAGE;
    console.error('Window href did not contain expected staging substring on development branch.');
    return href;
  }
}
