/*
 * Implements the functions by which other applications open the account screens. Settings,
 * Nemkonto and details go through one private method that shows a full-height modal, while
 * renaming is left to its own service because the caller needs the result. No state is kept
 * between calls.
 */
import { inject, Injectable, type Type } from '@angular/core';
import type { AccountApplicationApi, RenameAccountResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { type ModalConfig, Overlays } from '@tx-q7700/kit';
import { AccountDetailsComponent } from './details/account-details.component';
import { AccountNemkontoComponent } from './nemkonto/account-nemkonto.component';
import { AccountRenameModalService } from './rename/account-rename-modal.service';
import { AccountSettingsComponent } from './settings/account-settings.component';

@Injectable({ providedIn: 'root' })
export class AccountMicroFrontendApiService implements AccountApplicationApi {
  private readonly overlays = inject(Overlays);
  private readonly renaming = inject(AccountRenameModalService);

  openAccountSettings(): Promise<unknown> {
    // The height doesn't change when the list arrives.
    return this.open(AccountSettingsComponent, { customHeight: '100%' });
  }

  openNemkontoModal(): Promise<unknown> {
    return this.open(AccountNemkontoComponent);
  }

  openRenameAccountModal(
    publicId: string,
    name: string,
    shadowAccountNames?: readonly string[],
  ): Promise<RenameAccountResult> {
    return this.renaming.openRenameModal(publicId, name, shadowAccountNames);
  }

  openAccountDetailsModal(publicId: string): Promise<unknown> {
    // The property name must match the component's required publicId input.
    return this.open(AccountDetailsComponent, { componentProps: { publicId } });
  }

  /** Resolves when the modal is visible. */
  private open(component: Type<unknown>, config?: Partial<ModalConfig>): Promise<unknown> {
    // The config is spread last, so a caller can add to or replace the defaults. The promise says
    // nothing about when the modal closes.
    return this.overlays.showModal({ component, size: 'full-height', ...config }).presented;
  }
}
