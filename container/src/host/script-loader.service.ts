/*
 * Adds a script element to the page for each call and settles when the browser has run the script
 * or failed to load it.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class ScriptLoaderService {
  private readonly document = inject(DOCUMENT);

  /** Loads a script. Rejects with the element's error event. */
  loadScript(address: string): Promise<void> {
    return new Promise((resolve, reject) => {
      const script = this.document.createElement('script');
      script.crossOrigin = 'anonymous';
      script.onload = () => resolve();
      script.onerror = reject;
      script.src = address;
      // The browser starts loading here, after both handlers are set.
      this.document.head.append(script);
    });
  }
}
