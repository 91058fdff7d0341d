import { HttpErrorResponse } from '@angular/common/http';
import { computed, inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PdfViewerService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom, type Observable } from 'rxjs';

/** By the gateway's answer; all else is a failure that may pass. */
const ERRORS: Readonly<Record<number, string>> = {
  404: 'inbox.shared.error.file-not-found',
  410: 'inbox.shared.error.file-not-found',
  409: 'inbox.shared.error.file-not-ready',
  425: 'inbox.shared.error.file-not-ready',
};

/** Shows documents and attachments in the PDF viewer. */
@Injectable({ providedIn: 'root' })
export class OpenDocumentService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly viewer = inject(PdfViewerService);
  private readonly loadingId = signal<string | undefined>(undefined);
  /** What the customer waits for. */
  readonly opening = this.loadingId.asReadonly();
  readonly isLoading = computed(() => this.loadingId() !== undefined);

  /** Takes the content in Base64. Says whether the customer sees it; if not, he is told why. One at a time. */
  async open(id: string, title: string, content$: Observable<string>): Promise<boolean> {
    if (this.isLoading()) return false;
    this.loadingId.set(id);
    try {
      await this.viewer.showPdf(title, await firstValueFrom(content$));
      return true;
    } catch (error) {
      const key = error instanceof HttpErrorResponse ? ERRORS[error.status] : undefined;
      const message = this.translate.instant(key ?? 'inbox.documents.error.toast') as string;
      this.overlays.showToast({ message, messageType: 'warning' });
      return false;
    } finally {
      this.loadingId.set(undefined);
    }
  }
}
