import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { loadOwnIcons } from '@tx-q7700/kit';
import type { Background, Guards } from '../core/contract';

/** Starts what works behind the pages, once, when the first page that needs it opens. */
@Injectable({ providedIn: 'root' })
export class BackgroundService {
  private readonly injector = inject(EnvironmentInjector);
  private starting?: Promise<Background>;
  guards: Guards = {};

  async start(): Promise<void> {
    // After a failure the next page tries again.
    this.starting ??= this.load().catch((error: unknown) => {
      this.starting = undefined;
      throw error;
    });
    await this.starting;
  }

  private async load(): Promise<Background> {
    const [{ background }] = await Promise.all([import('./background'), loadOwnIcons()]);
    createEnvironmentInjector([...(background.providers ?? [])], this.injector);
    this.guards = background.guards ?? {};
    return background;
  }
}

/** Stands beside a route's other guards, which ask in the meantime. */
export const withBackground: CanActivateFn = async () => {
  await inject(BackgroundService).start();
  return true;
};
