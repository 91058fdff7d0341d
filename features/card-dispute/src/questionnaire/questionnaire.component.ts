import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import {
  DynamicFormInstance,
  type DynamicFormModel,
  DynamicFormModule,
  DynamicFormRegistryService,
  type DynamicFormState,
  shownAnswers,
  type SideEffectHandler,
  type SideEffectResult,
} from '@tx-q7700/forms';
import { KitIcon, KitLoading, KitLoadingOverlay, ModalRef, type Outcome } from '@tx-q7700/kit';
import { catchError, firstValueFrom, of } from 'rxjs';
import { DestinationType } from '../destination';
import { DisputeQuestionnaireService } from '../gateway/dispute-services';
import type { NextDestination } from '../gateway/models';
import { GenericErrorComponent } from '../screens/generic-error.component';
import { disputedTransaction } from '../steps/disputed-transaction';
import { changeView, getAndGoToPreviousDestination } from '../store/actions';
import { DisputeSigningService } from './dispute-signing.service';

const SCREENS: Record<Outcome, DestinationType> = {
  done: DestinationType.DISPUTE_COMPLETED,
  refused: DestinationType.DISPUTE_FAILED,
  unknown: DestinationType.DISPUTE_UNKNOWN,
};

/** The answers in each open dispute. They are kept when the customer goes back to earlier steps. */
const answered = new WeakMap<ModalRef, DynamicFormState>();

export const hasAnswers = (dispute: ModalRef): boolean =>
  Object.values(answered.get(dispute)?.data ?? {}).some((answer) => answer && `${answer as string}`);

/** Shows the bank's questions about the dispute. After the last one, the customer signs. */
@Component({
  selector: 'card-dispute-questionnaire',
  imports: [DynamicFormModule, GenericErrorComponent, KitIcon, KitLoading, KitLoadingOverlay, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @if (viewError()) {
      <card-dispute-generic-error (retry)="load()" />
    } @else {
      @if (hasSendFailed()) {
        <p class="kit-notice warning" role="alert">
          <kit-icon name="warning" />
          {{ 'card-dispute.questionnaire.send-failed' | translate }}
        </p>
      }
      <card-dispute-spinner-wrapper [loading]="viewLoading()">
        @if (dynamicFormInstance(); as form) {
          <kit-loading-overlay [isLoading]="isSending()">
            <cvx-dynamic-form [instance]="form" />
          </kit-loading-overlay>
        }
      </card-dispute-spinner-wrapper>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionnaireComponent implements OnInit {
  private readonly modal = disputedTransaction();
  private readonly modalRef = inject(ModalRef);
  private readonly orders = inject(Orders);
  private readonly questionnaires = inject(DisputeQuestionnaireService);
  private readonly registry = inject(DynamicFormRegistryService);
  private readonly signing = inject(DisputeSigningService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  protected readonly viewLoading = signal(true);
  protected readonly viewError = signal(false);
  protected readonly isSending = signal(false);
  protected readonly dynamicFormInstance = signal<DynamicFormInstance | undefined>(undefined);
  protected readonly hasSendFailed = signal(false);

  ngOnInit(): void {
    void this.load();
  }

  protected async load(): Promise<void> {
    this.viewError.set(false);
    this.viewLoading.set(true);
    const { publicId, transactionId } = this.modal;
    try {
      const model = await firstValueFrom(this.questionnaires.getQuestionnaire(publicId, transactionId));
      const state = answered.get(this.modalRef);
      // If the customer has changed his choices in the earlier steps, the questionnaire may no longer have this page.
      const isThere = model.flows.some(
        ({ flowId, pages }) => flowId === state?.flowId && pages.some(({ pageId }) => pageId === state.pageId),
      );
      const form = new DynamicFormInstance({
        model: withSteps(model),
        state: isThere && state?.formId === model.questionnaireId ? state : undefined,
        registry: this.registry,
        sideEffects: { send: this.send, leave: this.leave, back: async () => ({ action: 'continue' }) },
        // Covers only the form. An overlay over the whole screen would stop the customer from closing the modal.
        loadingOverlayService: {
          showLoadingOverlay: async () => this.isSending.set(true),
          hideLoadingOverlay: async () => this.isSending.set(false),
        },
      });
      form.state$.subscribe((state) => answered.set(this.modalRef, state));
      this.dynamicFormInstance.set(form);
    } catch {
      this.viewError.set(true);
    }
    this.viewLoading.set(false);
  }

  /**
   * Sends the answers of a page. The bank may return another view to continue with. After the last page, the customer
   * signs.
   */
  private readonly send: SideEffectHandler = async (data, model, flowId, pageId) => {
    const { publicId, transactionId } = this.modal;
    const isLast = model.flows.find((flow) => flow.flowId === flowId)?.pages.at(-1)?.pageId === pageId;
    const text = (key: string) => this.translate.instant(key) as string;
    let next: Partial<NextDestination> = {};
    let isToSign = isLast;
    this.hasSendFailed.set(false);
    const isDisputed$ = this.signing.isDisputed();
    const { outcome, wasBinding, wasShownElsewhere } = await this.orders.place(
      { name: text('signing.order'), about: `dispute ${transactionId}`, checkIfDone: () => isDisputed$ },
      async ({ prepare, need, sign }) => {
        const answers = shownAnswers(data, model);
        next = await prepare(
          this.questionnaires.submitAnswers(publicId, transactionId, model.questionnaireId, answers, pageId),
        );
        const isCompleted = elsewhere(next) === DestinationType.DISPUTE_COMPLETED;
        // The bank may return "completed" before the signature. Skip the signature only if the bank already has the
        // dispute.
        if (isCompleted && (await prepare(isDisputed$.pipe(catchError(() => of(false)))))) return;
        isToSign = isCompleted || (isLast && !elsewhere(next));
        await need(isToSign);
        const { signId } = await prepare(this.signing.getSignId(publicId, transactionId));
        await sign({ title: text('signing.sign-title'), signId });
      },
    );
    if (wasShownElsewhere) return { action: 'finish' };
    const destination = elsewhere(next);
    if (destination && !isToSign) return this.goTo(destination);
    if (outcome === 'cancelled' && !isToSign) return { action: 'continue' };
    if (outcome === 'done' || (outcome !== 'cancelled' && wasBinding)) return this.goTo(SCREENS[outcome]);
    this.hasSendFailed.set(outcome === 'refused');
    return { action: 'transition', flowId, pageId };
  };

  private goTo(nextView: DestinationType): SideEffectResult {
    this.store.dispatch(changeView({ nextView }));
    return { action: 'finish' };
  }

  private readonly leave: SideEffectHandler = async () => {
    const { publicId, transactionId } = this.modal;
    const req = { publicId, transactionId, currentDestination: DestinationType.QUESTION };
    this.store.dispatch(getAndGoToPreviousDestination({ req }));
    return { action: 'finish' };
  };
}

const elsewhere = ({ nextDestination }: Partial<NextDestination>) =>
  nextDestination !== DestinationType.QUESTION && nextDestination;

/**
 * Adds side effects to the pages: "next" sends the answers, and "back" on the first page leaves the questionnaire. On
 * other pages "back" has an empty side effect, so that it waits while answers are being sent.
 */
function withSteps(model: DynamicFormModel): DynamicFormModel {
  const [first] = model.flows[0].pages;
  const flows = model.flows.map((flow) => ({
    ...flow,
    pages: flow.pages.map((page) => ({
      ...page,
      sideEffects: [
        { key: 'send', trigger: 'forward' as const },
        { key: page === first ? 'leave' : 'back', trigger: 'back' as const },
      ],
    })),
  }));
  return { ...model, flows };
}
