import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { PDF_VIEWER_PLUGIN } from '../tokens';
import type { PdfViewerStrategy } from './pdf-viewer.service';
import { ScreenOrientationService } from './screen-orientation.service';

/** Shows documents in the phone's own viewer, one at a time. The phone may be turned meanwhile. */
@Injectable({ providedIn: 'root' })
export class NativePdfViewerStrategy implements PdfViewerStrategy {
  private readonly orientation = inject(ScreenOrientationService);
  private readonly plugin = inject(PDF_VIEWER_PLUGIN);
  private readonly isShown = new BehaviorSubject(false);

  /** Resolves when the customer has closed the document. */
  async showPdf(title: string, base64: string): Promise<void> {
    this.isShown.next(true);
    this.orientation.unlock();
    try {
      await this.plugin.showPDF({ title, src: base64 });
    } finally {
      await this.closePdf();
    }
  }

  async closePdf(): Promise<void> {
    this.orientation.lock();
    this.isShown.next(false); // a page may now unlock the orientation again
    // Rejects if the customer has already closed the viewer.
    this.plugin.closePDF().catch(() => undefined);
  }

  isPdfShown(): Observable<boolean> {
    return this.isShown;
  }

  isPdfShownInstant(): boolean {
    return this.isShown.value;
  }
}
