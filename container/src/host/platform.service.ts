import { inject, Injectable } from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';

interface BridgedWindow {
  readonly androidBridge?: unknown;
  readonly webkit?: { readonly messageHandlers?: { readonly bridge?: unknown } };
}

/** Tells by the native bridge's own objects which platform the page runs on. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  private readonly window = inject(WINDOW_TOKEN) as BridgedWindow;

  getPlatform(): 'android' | 'ios' | 'web' {
    if (this.window.androidBridge) return 'android';
    return this.window.webkit?.messageHandlers?.bridge ? 'ios' : 'web';
  }
}
