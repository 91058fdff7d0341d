import { inject, Injectable } from '@angular/core';
import type { RenameAccountResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { AccountRenameComponent } from './account-rename.component';

@Injectable({ providedIn: 'root' })
export class AccountRenameModalService {
  private readonly overlays = inject(Overlays);

  /**
   * Resolves when the bank has accepted or refused the new name. Never resolves if the customer closes the drawer
   * without saving, or if the outcome is unknown.
   */
  openRenameModal(
    publicId: string,
    currentName: string,
    shadowAccountNames?: readonly string[],
  ): Promise<RenameAccountResult> {
    return new Promise((onSaveCallback, reject) => {
      const { presented } = this.overlays.showModal({
        component: AccountRenameComponent,
        componentProps: { publicId, currentName, shadowAccountNames, onSaveCallback },
        flavor: 'drawer',
        size: 'small',
      });
      presented.catch(reject);
    });
  }
}
