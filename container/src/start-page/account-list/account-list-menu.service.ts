/*
 * Carries out the choices in the menu of the account list. An item's id leads to a modal from
 * another part of the app or to a route, and an unknown id does nothing. APIs are loaded only when
 * an item is pressed, and the result may be undefined, so each call on one uses optional chaining.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService, type ApiIdentifier, OpsTogglingService, PressService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNT_APPLICATION_API, EXTERNAL_ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { FeatureKeys, Go } from '../../core/contract';

@Injectable({ providedIn: 'root' })
export class AccountListMenuService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);

  async menuItemClicked(id: string): Promise<void> {
    switch (id) {
      case 'nemkonto-item':
        await (await this.load(ACCOUNT_APPLICATION_API))?.openNemkontoModal();
        break;
      case 'account-settings-item':
        await (await this.load(ACCOUNT_APPLICATION_API))?.openAccountSettings();
        break;
      case 'external-accounts-item':
        await this.openExternalAccounts();
        break;
      case 'qz-create-account-item':
        // Gives /tmq/menu/create-account on a hybrid platform and /tmq/create-account elsewhere.
        this.store.dispatch(Go.withUrl(`${this.isPhone ? '/tmq/menu' : '/tmq'}/create-account`));
    }
  }

  private async openExternalAccounts(): Promise<void> {
    const featureKey = this.isPhone
      ? FeatureKeys.ExternalAccountsEnrollment
      : FeatureKeys.ExternalAccountsEnrollmentWeb;
    // The check comes before the API is loaded, so a blocked feature loads nothing. Only the first
    // answer counts; later changes to the toggle don't affect this press.
    const { blocking } = await firstValueFrom(this.opsToggles.checkWithModal({ featureKey }));
    if (!blocking) await (await this.load(EXTERNAL_ACCOUNTS_API))?.openExternalAccountsEnrollmentModal();
  }

  private load<T extends object>(id: ApiIdentifier<T>): Promise<T | undefined> {
    return this.presses.unlessCustomerLeft(this.apis.getApi(id));
  }
}
