/*
 * Opens the profiling modal for a flow module, for the id of one, or for the flow of an investment
 * profile. Each way passes its own step for filling the store to one shared opening routine, which
 * runs it while the code of the modal component loads. When the modal closes, the open flag and
 * the store are reset, the caller's callback runs, and a rating may be asked for. A failed opening
 * resets the same state and rejects.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TimingLoadingOverlayService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { AppRatingService } from '../api/app-rating/app-rating.service';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import {
  FlowActions,
  type FlowCloseMessage,
  type FlowModule,
  type ProfilingModalProps,
  type ProfilingModals,
  selectCurrentPage,
} from '../contract';
import { ProfilingFlowService } from './profiling-flow.service';

/**
 * Opens the questions in a modal. Only one flow can be open at a time, because the store holds the answers of one flow.
 */
@Injectable({ providedIn: 'root' })
export class ProfilingModalService implements ProfilingModals {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly loading = inject(TimingLoadingOverlayService);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly flow = inject(ProfilingFlowService);
  private readonly rating = inject(AppRatingService);
  private readonly currentPage = this.store.selectSignal(selectCurrentPage);
  private isOpen = false;

  /**
   * With an id, dispatch returns before the module has arrived. A failed load therefore appears
   * inside the modal and doesn't reject this promise.
   */
  showFlowModuleModal(flowModule: FlowModule | string, props: ProfilingModalProps): Promise<void> {
    return this.open(props, async () =>
      typeof flowModule === 'string'
        ? this.store.dispatch(FlowActions.loadFlowModule({ flowModuleId: flowModule }))
        : this.store.dispatch(FlowActions.setFlowModule({ flowModule })),
    );
  }

  showFlowInModalV2(investmentProfileId: string, props: ProfilingModalProps): Promise<void> {
    return this.open(props, async () => {
      await this.loading.showLoadingOverlay('inp_flow_loading_overlay', 150, true);
      try {
        const navigation = await firstValueFrom(this.gateway.getFlowOfProfile(investmentProfileId));
        this.store.dispatch(FlowActions.setFlowId({ flowId: navigation.flowId }));
        this.flow.handleFlowNavigation(navigation);
      } finally {
        // Also runs when the request fails. The error then reaches `open`, which resets the store
        // and rejects.
        await this.loading.hideLoadingOverlay();
      }
    });
  }

  /** Resolves when the modal is shown. */
  private async open(props: ProfilingModalProps, placeFlow: () => Promise<void>): Promise<void> {
    // Checked and set before the first await, so two calls in a row can't both pass. It throws
    // outside the try, because the reset in the catch would clear the answers of the flow that is
    // open.
    if (this.isOpen) throw new Error('Another flow is open');
    this.isOpen = true;
    try {
      const [{ ProfilingOrchestrationComponent }] = await Promise.all([
        import('./profiling-orchestration.component'),
        placeFlow(),
      ]);
      const modal = this.overlays.showModal<FlowCloseMessage>({
        component: ProfilingOrchestrationComponent,
        componentProps: props,
        size: 'large',
      });
      await modal.presented;
      // Not awaited, because the caller's promise resolves when the modal is shown, not when it is
      // closed.
      void modal.closed.then((message) => this.end(props, message));
    } catch (error) {
      this.reset();
      throw error;
    }
  }

  private end(props: ProfilingModalProps, message?: FlowCloseMessage): void {
    // Read before the reset, which clears the page from the store.
    const pageTag = this.currentPage()?.pageTag ?? undefined;
    // Comes before the callback, so that the callback can open another flow at once.
    this.reset();
    props.callback?.(message);
    if (props.autoProceed && message?.reason === 'COMPLETED' && message.flowId)
      void this.rating.ask(message.flowId, pageTag);
  }

  /** Clears the store, so that unsaved answers don't appear in the next flow. */
  private reset(): void {
    this.isOpen = false;
    this.store.dispatch(FlowActions.resetData());
  }
}
