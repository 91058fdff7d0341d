/*
 * Lets other applications open a module or a flow in a modal, or ask whether an account has a
 * profile. Both modal methods go through `untilClosed`, which turns the modal's callback into a
 * promise.
 */
import { inject, Injectable, Injector } from '@angular/core';
import type { InvestmentProfilingApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { firstValueFrom } from 'rxjs';
import { type FlowModule, PROFILING_MODALS, type ProfilingModalProps, type ProfilingModals } from '../contract';
import { InvestmentProfilingService } from './investment-profiling.service';

/** The API with which other applications use investment profiles. */
@Injectable({ providedIn: 'root' })
export class InvestmentProfilingApiService implements InvestmentProfilingApi {
  /**
   * Kept so that `PROFILING_MODALS` is looked up when a modal is opened, not when this service is
   * created.
   */
  private readonly injector = inject(Injector);
  private readonly gateway = inject(InvestmentProfilingService);

  showModuleInModal(module: object | string, props?: object): Promise<unknown> {
    // `props` is spread first, so callers can't override `autoProceed` or `callback`. Without this
    // callback the promise would stay pending after the modal closes.
    return this.untilClosed((modals, callback) =>
      modals.showFlowModuleModal(module as FlowModule | string, { ...props, autoProceed: false, callback }),
    );
  }

  openFlowInModalV2(investmentProfileId: string, props?: object): Promise<unknown> {
    return this.untilClosed((modals, callback) =>
      modals.showFlowInModalV2(investmentProfileId, { ...props, autoProceed: true, callback }),
    );
  }

  /**
   * Shows nothing itself. It resolves with false if there is no profile, and rejects if the
   * request fails.
   */
  async showInvestmentProfileCard(accountId: string): Promise<boolean> {
    const profile = await firstValueFrom(this.gateway.getProfileInfoFromAccountId(accountId));
    return profile !== null && profile !== undefined;
  }

  /** Resolves with the modal's result when it closes. Rejects if the modal can't be opened. */
  private untilClosed(
    open: (modals: ProfilingModals, callback: ProfilingModalProps['callback']) => Promise<void>,
  ): Promise<unknown> {
    return new Promise((resolve, reject) => {
      // An error thrown by the lookup also rejects the promise, because it happens inside the
      // executor.
      open(this.injector.get(PROFILING_MODALS), resolve).catch(reject);
    });
  }
}
