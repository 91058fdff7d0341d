import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { isSignOutcomeUnknown } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  DynamicFormInstance,
  type DynamicFormModel,
  DynamicFormModule,
  DynamicFormRegistryService,
  shownAnswers,
  type SideEffectHandler,
  type SideEffectResult,
} from '@tx-q7700/forms';
import { KitIcon, KitLoading, Overlays } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { DestinationType } from '../destination';
import { DisputeQuestionnaireService } from '../gateway/dispute-services';
import { GenericErrorComponent } from '../screens/generic-error.component';
import { disputedTransaction } from '../steps/disputed-transaction';
import { changeView, getAndGoToPreviousDestination } from '../store/actions';
import { DisputeSigningService } from './dispute-signing.service';

/** The bank's questions about the dispute; after the last one the customer signs. */
@Component({
  selector: 'card-dispute-questionnaire',
  imports: [DynamicFormModule, GenericErrorComponent, KitIcon, KitLoading, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @if (viewError()) {
      <card-dispute-generic-error />
    } @else {
      @if (hasSendFailed()) {
        <p class="kit-notice warning" role="alert">
          <kit-icon name="warning" />
          {{ 'card-dispute.questionnaire.send-failed' | translate }}
        </p>
      }
      <card-dispute-spinner-wrapper [loading]="viewLoading()">
        @if (dynamicFormInstance(); as form) {
          <cvx-dynamic-form [instance]="form" />
        }
      </card-dispute-spinner-wrapper>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionnaireComponent implements OnInit {
  private readonly modal = disputedTransaction();
  private readonly overlays = inject(Overlays);
  private readonly questionnaires = inject(DisputeQuestionnaireService);
  private readonly registry = inject(DynamicFormRegistryService);
  private readonly signing = inject(DisputeSigningService);
  private readonly store = inject(Store);

  protected readonly viewLoading = signal(true);
  protected readonly viewError = signal(false);
  protected readonly dynamicFormInstance = signal<DynamicFormInstance | undefined>(undefined);
  protected readonly hasSendFailed = signal(false);

  ngOnInit(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    const { publicId, transactionId } = this.modal;
    try {
      const model = await firstValueFrom(this.questionnaires.getQuestionnaire(publicId, transactionId));
      this.dynamicFormInstance.set(
        new DynamicFormInstance({
          model: withSteps(model),
          registry: this.registry,
          sideEffects: { send: this.send, leave: this.leave },
          loadingOverlayService: this.overlays,
        }),
      );
    } catch {
      this.viewError.set(true);
    }
    this.viewLoading.set(false);
  }

  /** The bank gets the answers page by page, and may lead elsewhere. */
  private readonly send: SideEffectHandler = async (data, model, flowId, pageId) => {
    const { publicId, transactionId } = this.modal;
    const stay: SideEffectResult = { action: 'transition', flowId, pageId };
    this.hasSendFailed.set(false);
    try {
      const answers = shownAnswers(data, model);
      const next = await firstValueFrom(
        this.questionnaires.submitAnswers(publicId, transactionId, model.questionnaireId, answers, pageId),
      );
      if (next?.nextDestination && next.nextDestination !== DestinationType.QUESTION)
        return this.goTo(next.nextDestination);
      const pages = model.flows.find((flow) => flow.flowId === flowId)?.pages;
      if (pages?.at(-1)?.pageId !== pageId) return { action: 'continue' };
      return (await this.sign()) ?? stay;
    } catch {
      this.hasSendFailed.set(true);
      return stay;
    }
  };

  /** Nothing when the customer has changed his mind. */
  private async sign(): Promise<SideEffectResult | undefined> {
    const { publicId, transactionId } = this.modal;
    const { signId } = await firstValueFrom(this.signing.getSignId(publicId, transactionId));
    await this.overlays.hideLoadingOverlay(); // the signing page needs the screen
    const result = await this.signing.startSigning(signId);
    if (result.type === 'canceled') return undefined;
    if (result.type === 'completed') return this.goTo(DestinationType.DISPUTE_COMPLETED);
    return this.goTo(isSignOutcomeUnknown(result) ? DestinationType.DISPUTE_UNKNOWN : DestinationType.DISPUTE_FAILED);
  }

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

/** Every way on sends the answers; the way back from the first page leads out of the questionnaire. */
function withSteps(model: DynamicFormModel): DynamicFormModel {
  const [first] = model.flows[0].pages;
  const flows = model.flows.map((flow) => ({
    ...flow,
    pages: flow.pages.map((page) => ({
      ...page,
      sideEffects: [
        { key: 'send', trigger: 'forward' as const },
        ...(page === first ? [{ key: 'leave', trigger: 'back' as const }] : []),
      ],
    })),
  }));
  return { ...model, flows };
}
