import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { WINDOW_OPENED, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';

/** How long a customer may read, sign or work in such a window: the app sees nothing of what he does there. */
const LIMIT_MS = 15 * 60_000;

interface Closable {
  /** Windows of a browser tell by this that the customer has closed them. */
  readonly closed?: boolean;
  close(): unknown;
}

/**
 * What the app has opened above or beside itself: documents, signing, pages of partners. It ends with the session. Only a
 * browser's window that knows nothing of the app stays once it shows another site: browsers let no stranger close it.
 */
@Injectable({ providedIn: 'root' })
export class OpenWindows {
  private readonly document = inject(DOCUMENT);
  private readonly isPhone = inject(Platform).is('hybrid');
  /** All open windows, each with the time of its opening. */
  private readonly windows = new Map<Closable, number>();

  constructor() {
    const window = inject(WINDOW_TOKEN);
    window.addEventListener(WINDOW_OPENED, (event) => this.add((event as CustomEvent<Window>).detail));
    // The next page would not know of them, and could not close them when the customer logs out.
    window.addEventListener('pagehide', () => this.closeAll());
  }

  /**
   * For what stands above the app on a phone; a browser's windows come by `openWindow`. Gives what to call once it has
   * closed.
   */
  add(window: Closable): () => void {
    this.windows.set(window, Date.now());
    return () => void this.windows.delete(window);
  }

  closeAll(): void {
    const open = [...this.windows.keys()];
    this.windows.clear();
    open.forEach((window) => window.close());
  }

  /** Whether the customer may be busy there. In a browser he has left the app's own page then. */
  isInUse(): boolean {
    const isOpen = [...this.windows].some(([{ closed }, openedAt]) => !closed && Date.now() - openedAt < LIMIT_MS);
    return isOpen && (this.isPhone || !this.document.hasFocus());
  }
}
