/*
 * Decides what happens when a module ends: the server is asked for the next module, or the modal
 * closes with a message for its opener. The page component reports the end, and the flow service
 * puts the next module in the store, where the page component picks it up. A failed request or a
 * refused close makes the last page usable again. Since the store outlives this component, the
 * code checks after waiting whether the component still exists.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, ErrorHandler, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { OPTIONAL_ANSWER_MS } from '@tx-q7700/corvelle-sdk';
import { type DismissAnswer, ModalRef } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import {
  type EndReason,
  FlowActions,
  type FlowCloseMessage,
  ProfileActions,
  type ProfilingModalProps,
  selectCurrentPage,
  selectFlowState,
} from '../contract';
import { ProfilingFlowService } from './profiling-flow.service';
import { ProfilingPageComponent } from './profiling-page.component';

/** Shows the modules of a flow one after the other, and closes the modal at the end. */
@Component({
  selector: 'tmq-oip-orchestration',
  imports: [ProfilingPageComponent],
  template: '<tmq-oip-profiling (flowCompleted)="onCompleted($event)" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilingOrchestrationComponent {
  /** Opens the next module when one is completed. */
  readonly autoProceed = input(false);
  readonly canClose = input<ProfilingModalProps['canClose']>();

  private readonly modal = inject<ModalRef<FlowCloseMessage>>(ModalRef);
  private readonly store = inject(Store);
  private readonly gateway = inject(InvestmentProfilingService);
  private readonly flow = inject(ProfilingFlowService);
  private readonly errors = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private readonly state = this.store.selectSignal(selectFlowState);
  private readonly currentPage = this.store.selectSignal(selectCurrentPage);
  private closeMessage?: FlowCloseMessage;
  private completedAt = 0;

  constructor() {
    // Replaces the modal's own check, so that each attempt to dismiss it is answered from the
    // current page.
    this.modal.canDismiss = () => this.askBeforeClosing();
  }

  protected async onCompleted(reason: EndReason): Promise<void> {
    const { flowId, flowModule } = this.state();
    this.completedAt = Date.now();
    // Built now, while the store still holds the ids of the module that ended. `closeModal` sends
    // it later, when the flow id may have been replaced.
    this.closeMessage = this.flow.flowModuleEndBuilder(reason, flowId, flowModule?.id);
    // CLOSE and ABORT close the modal even with `autoProceed`. Only a completed module leads on to
    // the next one.
    if (this.autoProceed() && !this.closeFlow(reason)) await this.proceedToNextModule();
    else await this.closeModal();
  }

  private closeFlow(reason: EndReason): boolean {
    return reason === 'CLOSE' || reason === 'ABORT';
  }

  private async proceedToNextModule(): Promise<void> {
    const { flowId } = this.state();
    try {
      const navigation = await firstValueFrom(this.gateway.continueFlow(flowId!));
      // The modal may have closed during the request. Its store data is then reset, and writing
      // here could disturb a flow opened since.
      if (this.destroyRef.destroyed) return;
      this.store.dispatch(FlowActions.setFlowId({ flowId: navigation.flowId }));
      // The modal stays open here and shows the next module. Only the end of the profiling goes on
      // to the close below.
      if (!navigation.endProfiling) return this.flow.handleFlowNavigation(navigation);
    } catch (error) {
      if (this.destroyRef.destroyed) return;
      this.letTryAgain();
      this.store.dispatch(
        ProfileActions.showToast({ theme: 'warning', translationKey: 'investmentProfiling.flow.notContinued' }),
      );
      this.errors.handleError(error);
      return;
    }
    // The profiling has ended, so a dismissal from now on needs no question.
    this.modal.canDismiss = () => true;
    await this.closeModal();
  }

  private async closeModal(): Promise<void> {
    const canClose = this.canClose();
    // Without a `canClose` from the opener the modal closes directly. The check can take time, so
    // both branches look again whether the component is still there.
    if (canClose && !(await canClose())) {
      if (!this.destroyRef.destroyed) this.letTryAgain();
    } else if (!this.destroyRef.destroyed) await this.modal.close(this.closeMessage);
  }

  /** Makes the last page usable again, so that the customer can retry. */
  private letTryAgain(): void {
    const { flowModule } = this.state();
    if (flowModule) this.store.dispatch(FlowActions.setFlowModule({ flowModule, resetCurrentPage: false }));
  }

  /**
   * `false` keeps the modal open, `true` lets it go, and an object asks the customer with the
   * texts of the page. The refusal after a completed module is limited in time, so that a slow
   * request can't lock the customer in.
   */
  private async askBeforeClosing(): Promise<DismissAnswer> {
    // The next module usually opens at once, or the modal closes by itself.
    if (this.state().flowModuleComplete && Date.now() - this.completedAt < OPTIONAL_ANSWER_MS) return false;
    const alert = this.currentPage()?.closeAlert;
    if (!alert) return true;
    return {
      title: alert.title,
      message: alert.description,
      icon: { name: 'information', themeColor: 'semi-light' },
      okBtn: alert.continueBtnText,
      cancelBtn: alert.closeBtnText,
    };
  }
}
