import { inject, Injectable } from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';

interface BridgedWindow {
  readonly androidBridge?: unknown;
  readonly webkit?: { readonly messageHandlers?: { readonly bridge?: unknown } };
}

/** Detects the platform by the objects that the native bridge adds to the page. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  private readonly window = inject(WINDOW_TOKEN) as BridgedWindow;

  getPlatform(): 'android' | 'ios' | 'web' {
    if (this.window.androidBridge) return 'android';
    return this.window.webkit?.messageHandlers?.bridge ? 'ios' : 'web';
  }
}
