import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService, DateUtils, isNotLoaded, PressService } from '@tx-q7700/corvelle-sdk';
import { TAX_CONSENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom, lastValueFrom, switchMap, timer } from 'rxjs';
import { type EIncome, IncomeActions } from '../../contract';
import {
  createIncomeFromEIncome,
  LocalStorageService,
  RiskInsuranceDataChecks,
  RiskInsuranceService,
} from '../../data';
import { ETaxErrorModalComponent, type ETaxErrorModalResult } from './e-tax-error-modal.component';

/** How long the data of the tax authority may take to reach the bank after the consent, in milliseconds. */
const TRANSFER_MS = 2000;

/** Updates the customer's income from the tax authority. If that fails, the customer types it. */
@Injectable({ providedIn: 'root' })
export class EIncomeService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly gateway = inject(RiskInsuranceService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);

  /** Resolves when the income is updated or the customer has cancelled. */
  async updateIncome(): Promise<void> {
    const isHere = this.presses.stay();
    let hasConsented: boolean;
    try {
      const api = await this.presses.unlessCustomerLeft(this.apis.getApi(TAX_CONSENT_API));
      if (!api) return;
      hasConsented = await lastValueFrom(api.showStartTaxConsent(false), { defaultValue: false });
    } catch (error) {
      if (isNotLoaded(error)) throw error;
      return this.askForIncome();
    }
    if (!hasConsented) return;
    const eIncome = await this.fetchEIncome();
    if (RiskInsuranceDataChecks.isValidEIncome(eIncome)) {
      // The customer asked for the tax authority's income, so it replaces the one that he typed.
      this.localStorageService.removeIncome();
      this.store.dispatch(IncomeActions.changePrimaryCustomerIncome({ income: createIncomeFromEIncome(eIncome) }));
    } else if (isHere()) {
      await this.askForIncome();
    }
  }

  /** Returns undefined if the request fails. */
  private async fetchEIncome(): Promise<EIncome | undefined> {
    // Doesn't use `eIncomeRequest`: the page behind the modal dispatches it too, and the newer request would cancel
    // this one.
    const answer = this.gateway.getEIncomeResponse(DateUtils.getStartOfToday().toISOString());
    const eIncome = await firstValueFrom(timer(TRANSFER_MS).pipe(switchMap(() => answer))).catch(() => undefined);
    if (eIncome) this.store.dispatch(IncomeActions.eIncomeResponse({ eIncome }));
    return eIncome?.primaryCustomer;
  }

  private async askForIncome(): Promise<void> {
    const modal = this.overlays.showModal<ETaxErrorModalResult>({
      component: ETaxErrorModalComponent,
      flavor: 'compact',
    });
    const income = (await modal.closed)?.income;
    if (income) this.localStorageService.setIncome(income);
  }
}
