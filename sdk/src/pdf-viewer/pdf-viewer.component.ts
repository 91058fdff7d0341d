/*
 * Decodes a Base64 document when the component starts, loads it with pdf.js and then shows all its
 * pages at once. A failure at any step ends in a toast, unless the viewer was closed first.
 * Closing it also destroys the loading task.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  LOCALE_ID,
  type OnInit,
  signal,
} from '@angular/core';
import { KitTitle, Overlays } from '@tx-q7700/kit';
import type { PDFDocumentLoadingTask, PDFPageProxy } from 'pdfjs-dist';
import { PdfPageComponent } from './pdf-page.component';

/** Shows a PDF document in a modal. */
@Component({
  selector: 'cvx-pdf-viewer',
  imports: [KitTitle, PdfPageComponent],
  template: `
    <kit-title>{{ title() }}</kit-title>
    @for (page of pages(); track page.pageNumber) {
      <cvx-pdf-page [page]="page" />
    }
  `,
  styles: `
    :host {
      align-content: start;
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfViewerComponent implements OnInit {
  readonly title = input('');
  /** The document in Base64. */
  readonly pdfDataStream = input.required<string>();
  readonly showLoadOverlay = input(false);

  protected readonly pages = signal<readonly PDFPageProxy[]>([]);
  private readonly overlays = inject(Overlays);
  private readonly failed = inject(LOCALE_ID).includes('en')
    ? 'Something went wrong. Please try again.'
    : 'Der er sket en fejl, prøv igen.';
  private loading?: PDFDocumentLoadingTask;
  private isClosed = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      // Set before the task is destroyed, because that can reject the pending load, and the catch
      // block must then stay silent.
      this.isClosed = true;
      void this.loading?.destroy();
    });
  }

  async ngOnInit(): Promise<void> {
    if (this.showLoadOverlay()) await this.overlays.showLoadingOverlay();
    try {
      this.pages.set(await this.load());
    } catch {
      if (!this.isClosed) this.overlays.showToast({ message: this.failed, messageType: 'warning' });
    } finally {
      if (this.showLoadOverlay()) await this.overlays.hideLoadingOverlay();
    }
  }

  private async load(): Promise<PDFPageProxy[]> {
    // The library's build for older browsers.
    const { getDocument, GlobalWorkerOptions, version } = await import('pdfjs-dist/legacy/build/pdf.mjs');
    // The worker must have the same version as the library, so an asset with exactly this name has
    // to be deployed with it.
    GlobalWorkerOptions.workerSrc = new URL(`assets/pdf.worker-${version}.mjs`, document.baseURI).href;
    // Each character of the decoded string stands for one byte: "JVBE" becomes 37, 80, 68. Invalid
    // Base64 throws here.
    const data = Uint8Array.from(atob(this.pdfDataStream()), (character) => character.charCodeAt(0));
    this.loading = getDocument({ data });
    const pdf = await this.loading.promise;
    // pdf.js counts pages from 1. The order is kept, and one failing page fails the whole
    // document.
    return Promise.all(Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1)));
  }
}
