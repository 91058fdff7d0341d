import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { AccountDetailsEditNameComponent } from './account-details-edit-name.component';

interface EditShadowAccountNameOptions {
  type: 'rename' | 'create-shadow-account';
  prefilledName?: string;
  /** The names in use. */
  currentShadowAccounts: readonly string[];
  /** Gets the name, or nothing when the customer leaves without one. */
  onModalCloseCallback: (name?: string) => void;
}

@Injectable({ providedIn: 'root' })
export class EditAccountNameService {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  showEditShadowAccountNameModal(options: EditShadowAccountNameOptions): void {
    const { type, prefilledName, currentShadowAccounts, onModalCloseCallback } = options;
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
