import { HttpErrorResponse } from '@angular/common/http';
import { computed, inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PdfViewerService, PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom, type Observable } from 'rxjs';
import { PictureComponent } from './picture.component';

/** Error texts by the gateway's status. For any other failure, the customer is asked to try again. */
const ERRORS: Readonly<Record<number, string>> = {
  404: 'inbox.shared.error.file-not-found',
  410: 'inbox.shared.error.file-not-found',
  409: 'inbox.shared.error.file-not-ready',
  425: 'inbox.shared.error.file-not-ready',
};

/** Types of pictures by the first characters of their Base64 content, because file names are not reliable. */
const PICTURES = { iVBORw0KGgo: 'image/png', '/9j/': 'image/jpeg', R0lGOD: 'image/gif', UklGR: 'image/webp' };

/** Opens documents in the PDF viewer, and attached pictures in a dialog. */
@Injectable({ providedIn: 'root' })
export class OpenDocumentService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly viewer = inject(PdfViewerService);
  private readonly presses = inject(PressService);
  private readonly newest = signal<{ readonly id: string } | undefined>(undefined);
  /** The id of the document that the customer is waiting for. */
  readonly opening = computed(() => this.newest()?.id);
  readonly isLoading = computed(() => !!this.newest());

  /**
   * `content$` emits the content in Base64. Returns whether the document is shown. If it can't be, the customer gets a
   * message, unless he has opened another document or left the page.
   */
  async open(id: string, title: string, content$: Observable<string>): Promise<boolean> {
    if (this.opening() === id) return false;
    const press = { id };
    const isHere = this.presses.stay();
    const isAwaited = () => this.newest() === press && isHere();
    this.newest.set(press);
    try {
      const content = await firstValueFrom(content$);
      if (!isAwaited()) return false;
      await this.show(title, content);
      return true;
    } catch (error) {
      if (!isAwaited()) return false;
      const key = error instanceof HttpErrorResponse ? ERRORS[error.status] : undefined;
      const message = this.translate.instant(key ?? 'inbox.documents.error.toast') as string;
      this.overlays.showToast({ message, messageType: 'warning' });
      return false;
    } finally {
      if (this.newest() === press) this.newest.set(undefined);
    }
  }

  private show(name: string, content: string): Promise<unknown> {
    const type = Object.entries(PICTURES).find(([start]) => content.startsWith(start))?.[1];
    if (!type) return this.viewer.showPdf(name, content);
    const componentProps = { name, address: `data:${type};base64,${content}` };
    return this.overlays.showModal({ component: PictureComponent, title: name, componentProps }).presented;
  }
}
