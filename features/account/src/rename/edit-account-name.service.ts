/*
 * Opens a drawer that asks for a name and passes the result to a callback. The method returns
 * without waiting for the customer, and saving the name is left to the callback.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { AccountDetailsEditNameComponent } from './account-details-edit-name.component';

interface EditShadowAccountNameOptions {
  type: 'rename' | 'create-shadow-account';
  /**
   * Also counts as the account's own name in the form, so it isn't rejected as already used, even
   * if currentShadowAccounts contains it.
   */
  prefilledName?: string;
  /** The names that are already used. */
  currentShadowAccounts: readonly string[];
  /** Called with the name, or without one if the customer closes the drawer. */
  onModalCloseCallback: (name?: string) => void;
}

@Injectable({ providedIn: 'root' })
export class EditAccountNameService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  showEditShadowAccountNameModal(options: EditShadowAccountNameOptions): void {
    const { type, prefilledName, currentShadowAccounts, onModalCloseCallback } = options;
    // Translated once, when the drawer opens, so the title doesn't follow a later change of
    // language.
    const title: string = this.translate.instant(
      type === 'rename'
        ? 'account-details.rename-account-modal.title'
        : 'account-details.create-shadow-account-modal.title',
    );
    const { closed } = this.overlays.showModal<string>({
      component: AccountDetailsEditNameComponent,
      componentProps: { title, prefilledName, currentShadowAccounts },
      flavor: 'drawer',
      size: 'small',
    });
    void closed.then(onModalCloseCallback);
  }
}
