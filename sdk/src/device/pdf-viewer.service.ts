import { inject, Injectable, InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

/** Shows PDF documents. */
export interface PdfViewerStrategy {
  showPdf(title: string, base64: string): Promise<void>;
  closePdf(): Promise<void>;
  isPdfShown(): Observable<boolean>;
  isPdfShownInstant(): boolean;
}

export const PDF_VIEWER_STRATEGY = new InjectionToken<PdfViewerStrategy>('PdfViewerStrategy');

/** Shows PDF documents: in the phone's viewer, or in a new browser window. */
@Injectable({ providedIn: 'root' })
export class PdfViewerService implements PdfViewerStrategy {
  private readonly strategy = inject(PDF_VIEWER_STRATEGY);

  /** Shows a document given in Base64. */
  showPdf(title: string, base64: string): Promise<void> {
    return this.strategy.showPdf(title, base64);
  }

  /** Closes every document. */
  closePdf(): Promise<void> {
    return this.strategy.closePdf();
  }

  /** Emits whether a document is shown, now and after every change. */
  isPdfShown(): Observable<boolean> {
    return this.strategy.isPdfShown();
  }

  /** Whether a document is shown now. */
  isPdfShownInstant(): boolean {
    return this.strategy.isPdfShownInstant();
  }
}
