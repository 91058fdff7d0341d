/*
 * Keeps texts by key, in the secure storage plugin on a hybrid platform and otherwise in a map in
 * memory. The choice is made once, when the service is created, and `isLasting` tells others which
 * it was.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { SECURE_STORAGE_PLUGIN } from '@tx-q7700/corvelle-sdk';

/** Stores unfinished answers. A phone keeps them after the app is closed, a browser only until the page is closed. */
@Injectable({ providedIn: 'root' })
export class PurposeAndExtentStorageService {
  private readonly plugin = inject(Platform).is('hybrid') ? inject(SECURE_STORAGE_PLUGIN) : undefined;
  readonly isLasting = !!this.plugin;
  private readonly memory = new Map<string, string>();

  async getItem(key: string): Promise<string | undefined> {
    if (!this.plugin) return this.memory.get(key);
    // A failed read looks like a missing value, so callers need no error handling.
    return this.plugin.get({ keyName: key }).then(
      ({ data }) => data,
      () => undefined,
    );
  }

  async setItem(key: string, value: string): Promise<void> {
    // Unlike reading and deleting, a failed write rejects.
    if (this.plugin) await this.plugin.store({ keyName: key, data: value });
    else this.memory.set(key, value);
  }

  async deleteItem(key: string): Promise<void> {
    if (this.plugin) await this.plugin.delete({ keyName: key }).catch(() => undefined);
    else this.memory.delete(key);
  }
}
