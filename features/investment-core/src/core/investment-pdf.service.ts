/*
 * Shows a PDF in the way that suits the platform: as Base64 text in the native viewer on iOS and
 * Android, or through a temporary object URL in the browser. Both ways catch a failure to open the
 * document, so callers of `showPdf` don't learn of it from the promise.
 */
import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, PdfViewerService, toBase64 } from '@tx-q7700/corvelle-sdk';
import { EnvironmentService } from './environment.service';
import { openInBrowser } from './open-in-browser';
import { OrientationLockService } from './orientation-lock.service';
import { ToastHelperService } from './toast-helper.service';

/** The browser opens the document in its own time, and may be asked to load it again. */
const ADDRESS_LIFETIME_MS = 60_000;

@Injectable({ providedIn: 'root' })
export class InvestmentPdfService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly environment = inject(EnvironmentService);
  private readonly orientation = inject(OrientationLockService);
  private readonly toasts = inject(ToastHelperService);
  private readonly viewer = inject(PdfViewerService);

  /** In the phone's viewer, else in a window of its own. */
  async showPdf(pdf: Blob, title: string): Promise<void> {
    if (this.environment.isPlatform('ios', 'android')) await this.showOnPhone(pdf, title);
    else await this.showInBrowser(pdf);
  }

  private async showOnPhone(pdf: Blob, title: string): Promise<void> {
    try {
      // The conversion is inside the `try` too, so an unreadable blob also leads to the toast.
      await this.viewer.showPdf(title, await toBase64(pdf));
    } catch {
      this.toasts.showToast();
      return;
    }
    // Reached only after the viewer call has succeeded, because the `catch` returns.
    this.orientation.lockMobileToPortrait();
  }

  private async showInBrowser(pdf: Blob): Promise<void> {
    const address = URL.createObjectURL(pdf);
    try {
      await openInBrowser(address, this.apis);
      // An object URL keeps the blob in memory until it is revoked, but revoking it at once could
      // break a page that is still loading.
      setTimeout(() => URL.revokeObjectURL(address), ADDRESS_LIFETIME_MS);
    } catch {
      URL.revokeObjectURL(address);
    }
  }
}
