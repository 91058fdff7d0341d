import { inject, Injectable } from '@angular/core';
import type { InvestmentProfilingApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { type FlowModule, PROFILING_MODALS, type ProfilingModalProps } from '../contract';
import { InvestmentProfilingService } from './investment-profiling.service';

/** What other applications can do with investment profiles. */
@Injectable({ providedIn: 'root' })
export class InvestmentProfilingApiService implements InvestmentProfilingApi {
  private readonly modals = inject(PROFILING_MODALS, { optional: true });
  private readonly gateway = inject(InvestmentProfilingService);

  showModuleInModal(module: object | string, props?: object): Promise<unknown> {
    return untilClosed((callback) =>
      this.modals!.showFlowModuleModal(module as FlowModule | string, { ...props, autoProceed: false, callback }),
    );
  }

  openFlowInModalV2(investmentProfileId: string, props?: object): Promise<unknown> {
    return untilClosed((callback) =>
      this.modals!.showFlowInModalV2(investmentProfileId, { ...props, autoProceed: true, callback }),
    );
  }

  async showInvestmentProfileCard(accountId: string): Promise<boolean> {
    const profile = await firstValueFrom(this.gateway.getProfileInfoFromAccountId(accountId));
    return profile !== null && profile !== undefined;
  }
}

/** Settles with what the closed modal hands on; fails when it can't be opened. */
function untilClosed(open: (callback: ProfilingModalProps['callback']) => Promise<unknown>): Promise<unknown> {
  return new Promise((resolve, reject) => {
    open(resolve).catch(reject);
  });
}
