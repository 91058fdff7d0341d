import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { WINDOW_OPENED, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';

/** How long such a window counts as activity. The app can't see what the customer does there. */
const LIMIT_MS = 15 * 60_000;

interface Closable {
  /** Set by a browser when the customer has closed the window. */
  readonly closed?: boolean;
  close(): unknown;
}

/**
 * All windows that the app has opened: documents, signing, pages of partners. They are closed when the session ends. A
 * browser only allows this for windows that still show the app or that the app may control.
 */
@Injectable({ providedIn: 'root' })
export class OpenWindows {
  private readonly document = inject(DOCUMENT);
  private readonly isPhone = inject(Platform).is('hybrid');
  /** All open windows, with the time when they were opened. */
  private readonly windows = new Map<Closable, number>();

  constructor() {
    const window = inject(WINDOW_TOKEN);
    window.addEventListener(WINDOW_OPENED, (event) => this.add((event as CustomEvent<Window>).detail));
    // The next page couldn't close them at the log-out.
    window.addEventListener('pagehide', () => this.closeAll());
  }

  /**
   * Registers a window above the app on a phone. Windows in a browser are registered by `openWindow`. Returns a
   * function to call when the window has closed.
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

  /** Whether the customer may be busy in one of the windows. */
  isInUse(): boolean {
    const isOpen = [...this.windows].some(([{ closed }, openedAt]) => !closed && Date.now() - openedAt < LIMIT_MS);
    return isOpen && (this.isPhone || !this.document.hasFocus());
  }
}
