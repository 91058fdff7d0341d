import { DOCUMENT, inject, Injectable, NgZone, type OnDestroy } from '@angular/core';
import { Platform } from '@ionic/angular';
import { openWindowOrAsk, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import type { BrowserApi, BrowserPresentationStyle } from '@tx-q7700/corvelle-sdk/host-apis';
import { themeValue } from '@tx-q7700/kit';
import { Subject } from 'rxjs';
import { GeneralErrorHandlerService } from '../../errors';
import { ContainerTelemetryStrategy } from '../../telemetry/contract';
import { OpenWindows, SHARED_PLUGINS } from '../plugins';

/**
 * Opens pages of other sites in a browser above the app, also for feature applications. On the web it opens a new
 * window without access to the app.
 */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService implements BrowserApi, OnDestroy {
  private readonly browser = inject(SHARED_PLUGINS).Browser;
  private readonly document = inject(DOCUMENT);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly platform = inject(Platform);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private readonly window = inject(WINDOW_TOKEN);
  private readonly windows = inject(OpenWindows);
  private readonly zone = inject(NgZone);

  private currentScope?: string;
  private hasClosed?: () => void;
  private readonly closed = new Subject<string | undefined>();
  readonly browserClosedByUser$ = this.closed.asObservable();

  constructor() {
    void this.browser.addListener('browserFinished', () => this.zone.run(() => this.finish()));
  }

  ngOnDestroy(): void {
    void this.browser.removeAllListeners();
  }

  open(
    url: string,
    scope: string,
    windowName?: string,
    toolbarColor = themeValue(this.document, 'black-contrast'),
    presentationStyle: BrowserPresentationStyle = 'popover',
  ): void {
    // iPhones only accept addresses in which blanks and letters such as "å" are encoded.
    const { protocol, href } = new URL(url, this.document.baseURI);
    // A script would run as a part of this page.
    if (!/^https?:$/.test(protocol)) throw new Error(`No web address: ${url}`);
    this.currentScope = scope;
    setTimeout(() => {
      if (!this.platform.is('hybrid'))
        return void openWindowOrAsk(this.window, (opened) => opened?.location.replace(href));
      this.hasClosed?.();
      this.hasClosed = this.windows.add({ close: () => this.closeBrowser() });
      this.browser.open({ url: href, windowName, presentationStyle, toolbarColor }).catch((error: unknown) => {
        this.errors.showGeneralToast(error);
        this.finish();
      });
    });
  }

  close(): void {
    if (this.platform.is('hybrid') && !this.platform.is('android')) void this.closeBrowser();
    // The phone sends no event if the app closes the browser.
    this.hasClosed?.();
    this.takeScope();
  }

  private finish(): void {
    this.hasClosed?.();
    this.closed.next(this.takeScope());
  }

  private async closeBrowser(): Promise<void> {
    try {
      await this.browser.close();
    } catch (error) {
      this.telemetry.trackMessage(`Error closing browser: ${JSON.stringify(error)}`);
    }
  }

  private takeScope(): string | undefined {
    const scope = this.currentScope;
    this.currentScope = undefined;
    return scope;
  }
}
