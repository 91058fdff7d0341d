import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { PDF_VIEWER_PLUGIN } from '../tokens';
import type { PdfViewerStrategy } from './pdf-viewer.service';
import { ScreenOrientationService } from './screen-orientation.service';

/** Shows documents in the phone's own viewer, one at a time; meanwhile the phone may be turned. */
@Injectable({ providedIn: 'root' })
export class NativePdfViewerStrategy implements PdfViewerStrategy {
  private readonly orientation = inject(ScreenOrientationService);
  private readonly plugin = inject(PDF_VIEWER_PLUGIN);
  private readonly isShown = new BehaviorSubject(false);

  /** Settles when the customer has closed the document. */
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
    this.isShown.next(false);
    this.orientation.lock();
    // Rejects when the customer has closed the viewer already.
    this.plugin.closePDF().catch(() => undefined);
  }

  isPdfShown(): Observable<boolean> {
    return this.isShown;
  }

  isPdfShownInstant(): boolean {
    return this.isShown.value;
  }
}
