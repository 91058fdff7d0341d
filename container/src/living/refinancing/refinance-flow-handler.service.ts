/*
 * Puts the questions and messages of a refinancing before the customer and returns the answers as
 * observables. The public methods choose the content, partly from the refinancing state, while
 * `ask` shows modals and `alert` shows alerts. For changed figures and for a guided calculation, a
 * refusal emits nothing, so a step chained to the value doesn't run. The approval differs: closing
 * it without a result is turned into an explicit cancellation.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type ModalConfig, Overlays } from '@tx-q7700/kit';
import { defer, filter, from, map, Observable, of, switchMap, take } from 'rxjs';
import { isUnanswered } from '../base/contract';
import {
  ApproveAgreementResult,
  hasCertainFigures,
  newLoanOf,
  type RecalculationDifference,
  RefinanceFlowHandler,
  type RefinancingState,
  selectRefinancing,
} from './contract';
import { RecalculationDifferencesComponent } from './recalculation-differences.component';
import { type RefinanceAgreement, RefinanceAgreementApprovalComponent } from './refinance-agreement-approval.component';

/** Keys of the title, the text and the button. */
const ALERTS = {
  guidedCalculation: [
    'loanListOptions_guidedCalculation_title',
    'loanListOptions_guidedCalculation_text',
    'loanListOptions_guidedCalculation_button',
  ],
  startError: [
    'loanListOptions_startError_title',
    'loanListOptions_startError_text',
    'loanListOptions_startError_button',
  ],
  signUnknown: [
    'loanListOptions_signUnknown_title',
    'loanListOptions_signUnknown_text',
    'loanListOptions_signUnknown_button',
  ],
  signError: ['loanListOptions_signError_title', 'loanListOptions_signError_text', 'loanListOptions_signError_button'],
  orderUnknown: [
    'loanListOptions_orderUnknown_title',
    'loanListOptions_orderUnknown_text',
    'loanListOptions_orderUnknown_button',
  ],
  orderError: [
    'loanListOptions_orderError_title',
    'loanListOptions_orderError_text',
    'loanListOptions_orderError_button',
  ],
} as const;

/** Shows the modals and alerts of a refinancing. */
@Injectable()
export class RefinanceFlowHandlerService extends RefinanceFlowHandler {
  private readonly overlays = inject(Overlays);
  private readonly refinancing = inject(Store).selectSignal(selectRefinancing);
  private readonly translate = inject(TranslateService);

  approveAgreementHandler(): Observable<ApproveAgreementResult> {
    // Delays reading the state until someone subscribes, so that the modal gets the figures of
    // that moment and not those of the call.
    return defer(() => {
      const state: Partial<RefinancingState> = this.refinancing() ?? {};
      // Either the option's extra details or the list of changes is passed, not both. The status
      // comes last, so that nothing spread in before can replace it.
      const componentProps: RefinanceAgreement = {
        ...newLoanOf(state),
        ...(hasCertainFigures(state)
          ? { extraLoanDetails: state.option?.extraLoanDetails }
          : { changes: state.recalculationDifferences }),
        automationStatus: state.automationStatus,
      };
      // The answer is undefined if the modal was closed without a result; the mapping below makes
      // that `CANCEL_FLOW`.
      return this.ask<ApproveAgreementResult>({ component: RefinanceAgreementApprovalComponent, componentProps });
    }).pipe(map((result) => result ?? ApproveAgreementResult.CANCEL_FLOW));
  }

  recalculationDifferencesHandler(differences?: readonly RecalculationDifference[]): Observable<unknown> {
    // Without differences there is nothing to ask, so the flow goes on at once and no modal
    // appears.
    if (!differences?.length) return of(true);
    return this.ask<boolean>({
      component: RecalculationDifferencesComponent,
      componentProps: { differences },
    }).pipe(filter((goesOn) => !!goesOn));
  }

  guidedCalculationHandler(): Observable<unknown> {
    // The one alert here with a cancel button. The filter lets just a confirmation through.
    return this.alert('guidedCalculation', true).pipe(filter((goesOn) => goesOn));
  }

  refinanceStartErrorHandler(): Observable<unknown> {
    return this.alert('startError');
  }

  /** If the customer may have signed, the alert says so, to keep him from signing twice. */
  greenFlowErrorHandler(): Observable<unknown> {
    return this.alert(this.refinancing()?.isBinding ? 'signUnknown' : 'signError');
  }

  yellowFlowErrorHandler(error: unknown): Observable<unknown> {
    // Without an answer it is open whether the order arrived, so that case has a text of its own.
    return this.alert(isUnanswered(error) ? 'orderUnknown' : 'orderError');
  }

  /** Closes the modal when the refinancing is cancelled, so that it can't be answered on another page. */
  private ask<Answer>(config: ModalConfig): Observable<Answer | undefined> {
    // Each subscription opens its own modal. The observable emits the answer but doesn't complete,
    // so the caller must unsubscribe, for instance by switching to the next step. That runs the
    // teardown, which calls `close` even if the modal has closed already.
    return new Observable((subscriber) => {
      const modal = this.overlays.showModal<Answer>(config);
      void modal.willClose.then((answer) => subscriber.next(answer));
      return () => void modal.close();
    });
  }

  private alert(name: keyof typeof ALERTS, canCancel = false): Observable<boolean> {
    // The order matters: title, text, button, then cancel, as the texts are taken by position
    // below.
    const keys = [...ALERTS[name], 'loanListOptions_cancel_button'];
    return this.translate.get(keys).pipe(
      take(1),
      switchMap((texts: Record<string, string>) => {
        // `get` returns an object for a list of keys, so the texts are put back into the order of
        // `keys`.
        const [title, message, okBtn, cancelBtn] = keys.map((each) => texts[each]);
        // Spreading `false` adds nothing, so without `canCancel` the alert gets no `cancelBtn` at
        // all.
        return from(this.overlays.showAlert({ title, message, okBtn, ...(canCancel && { cancelBtn }) }));
      }),
    );
  }
}
