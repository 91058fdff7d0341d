/*
 * Converts a PDF to base64 and shows it in the viewer, or shows a toast if either step fails.
 */
import { inject, Injectable } from '@angular/core';
import { PdfViewerService, toBase64 } from '@tx-q7700/corvelle-sdk';
import { OrientationLockService } from './orientation-lock.service';
import { ToastHelperService } from './toast-helper.service';

@Injectable({ providedIn: 'root' })
export class InvestmentPdfService {
  private readonly orientation = inject(OrientationLockService);
  private readonly toasts = inject(ToastHelperService);
  private readonly viewer = inject(PdfViewerService);

  async showPdf(pdf: Blob, title: string): Promise<void> {
    try {
      await this.viewer.showPdf(title, await toBase64(pdf));
    } catch {
      this.toasts.showToast();
      return;
    }
    // Reached only when the viewer's promise has resolved. After a failure, the orientation stays
    // as it was.
    this.orientation.lockMobileToPortrait();
  }
}
