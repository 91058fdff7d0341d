import { HttpErrorResponse } from '@angular/common/http';
import { computed, inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PdfViewerService, PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom, type Observable } from 'rxjs';
import { PictureComponent } from './picture.component';

/** By the gateway's answer; all else is a failure that may pass. */
const ERRORS: Readonly<Record<number, string>> = {
  404: 'inbox.shared.error.file-not-found',
  410: 'inbox.shared.error.file-not-found',
  409: 'inbox.shared.error.file-not-ready',
  425: 'inbox.shared.error.file-not-ready',
};

/** Types of pictures by how their Base64 begins, whatever the file is called. */
const PICTURES = { iVBORw0KGgo: 'image/png', '/9j/': 'image/jpeg', R0lGOD: 'image/gif', UklGR: 'image/webp' };

/** Shows documents in the PDF viewer, and attached pictures above the page. */
@Injectable({ providedIn: 'root' })
export class OpenDocumentService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly viewer = inject(PdfViewerService);
  private readonly presses = inject(PressService);
  private readonly newest = signal<{ readonly id: string } | undefined>(undefined);
  /** What the customer waits for. */
  readonly opening = computed(() => this.newest()?.id);
  readonly isLoading = computed(() => !!this.newest());

  /**
   * Takes the content in Base64. Says whether the customer sees it; if not, he is told why, unless he has opened another
   * one or gone elsewhere.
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
